import type { Flow } from '@/core/kit/flow'
import { put, select } from '@/core/kit/flow'
import { hasAnswer } from '@/features/workorders/customFields/answers'
import { selectWorkOrderDefinitions } from '@/features/workorders/customFields/selectors'
import { actionCreators } from '@/features/workorders/draft/actions'
import { getDraft } from '@/features/workorders/draft/drafts'
import { sectionOfField } from '@/features/workorders/draft/sections'
import type { DraftValues } from '@/features/workorders/draft/types'
import { mapProductLines } from '@/features/workorders/products/lines'
import type { StoredWorkOrder } from '@/records/workOrders/types'
import { isEmpty } from '@/ui/checks/emptiness'

const LOADED_ORDER = ['time', 'materials', 'images', 'distance', 'description'] as const

/** A list without entries is left out: an empty one stands for a section that the user has just emptied. */
const unlessEmpty = <T>(list: readonly T[] | undefined) => (list?.length ? list : undefined)

export const mapWorkOrderValues = (workOrder: StoredWorkOrder): DraftValues => ({
  title: workOrder.title,
  customer: workOrder.customer ?? undefined,
  location: workOrder.location,
  distance: workOrder.distance,
  description: workOrder.description,
  department_id: workOrder.department?.id,
  project_id: workOrder.project?.id ?? workOrder.project_id,
  milestone_id: workOrder.milestone?.id,
  time: unlessEmpty(
    workOrder.time?.map(({ started_at, duration, description, users }) => ({
      started_at,
      duration,
      ...(description && { description }),
      user_ids: (users ?? []).map(({ id }) => id),
    })),
  ),
  materials: unlessEmpty(mapProductLines(workOrder.materials)),
  custom_fields: (workOrder.custom_fields ?? [])
    .filter(({ value }) => hasAnswer(value))
    .map(({ definition, value }) => ({ id: definition.id, value })),
})

/** Makes this work order the open draft. */
export function* initializeWorkOrderValues(workOrder: StoredWorkOrder): Flow {
  const values = mapWorkOrderValues(workOrder)
  const definitions = yield* select(selectWorkOrderDefinitions)
  const customSections = (values.custom_fields ?? []).flatMap(({ id }) =>
    definitions.filter((definition) => definition.id === id).map(sectionOfField),
  )
  getDraft(workOrder.id).saved = values
  yield* put(
    actionCreators.initializeValues({
      ...values,
      workOrderId: workOrder.id,
      singleUseMaterials: values.materials
        ?.filter(({ id }) => !id)
        .map(({ key, name, unit_price }) => ({ key, name, unit_price })),
      feedSections: [...LOADED_ORDER.filter((section) => !isEmpty(workOrder[section])), ...new Set(customSections)],
    }),
  )
}
