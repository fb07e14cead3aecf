import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import { onLoad, perform } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import { actionCreators } from '@/records/departments/actions'
import type { Department } from '@/records/types/account'

export function* watchDepartmentFlow(): Flow {
  yield* onLoad(actionCreators.fetchDepartment, function* (id) {
    return (yield* call(api.departments.info, { id })).data
  })
  yield* onLoad(actionCreators.fetchDepartments, listDepartments)
  yield* onLatest(actionCreators.fetchInitialDepartmentsData, handleFetchInitialDepartmentDataFlow)
}

function* listDepartments(asked: object | void): Flow<ReadonlyMap<string, Department>> {
  const reply = yield* call(api.departments.list, asked ?? {}, { plugins: { response: [normalize] } })
  return reply.departments ?? new Map()
}

/** All departments, and everything about the main one. */
function* handleFetchInitialDepartmentDataFlow(): Flow {
  const all = yield* perform(actionCreators.fetchDepartments, undefined, listDepartments())
  const mainId = 'value' in all ? toIds(all.value)[0] : undefined
  if (mainId !== undefined) yield* put(actionCreators.fetchDepartment.request(mainId))
}
