import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators } from '@/records/departments/actions'
import type { Department } from '@/records/types/account'

export function* watchDepartmentFlow(): Flow {
  yield* onLatest(actionCreators.fetchDepartment.request, handleFetchDepartment)
  yield* onLatest(actionCreators.fetchDepartments.request, handleFetchDepartmentList)
  yield* onLatest(actionCreators.fetchInitialDepartmentsData, handleFetchInitialDepartmentDataFlow)
}

export function* handleFetchDepartment({ payload: id }: Payload<string>): Flow {
  try {
    const { data } = yield* call(api.departments.info, { id })
    yield* put(actionCreators.fetchDepartment.success(data))
  } catch (error) {
    yield* put(actionCreators.fetchDepartment.failure(error))
  }
}

export function* handleFetchDepartmentList({ payload }: Partial<Request<object | void>> = {}): Flow<
  Result<{ departments: ReadonlyMap<string, Department> }>
> {
  try {
    const { departments = new Map<string, Department>() } = yield* call(api.departments.list, payload ?? {}, {
      plugins: { response: [normalize] },
    })
    yield* put(actionCreators.fetchDepartments.success(departments))
    return { departments }
  } catch (error) {
    yield* put(actionCreators.fetchDepartments.failure(error))
    return { error }
  }
}

/** All departments, and everything about the main one. */
export function* handleFetchInitialDepartmentDataFlow(): Flow {
  const result = yield* handleFetchDepartmentList()
  if ('error' in result) return
  const [mainId] = result.departments.keys()
  if (mainId !== undefined) yield* put(actionCreators.fetchDepartment.request(mainId))
}
