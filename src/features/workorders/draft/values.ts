import type { WorkOrderChanges } from '@/core/api/fields'
import { type Flow, put, select } from '@/core/kit/flow'
import { hasAnswer } from '@/features/workorders/customFields/answers'
import { selectWorkOrderDefinitions } from '@/features/workorders/customFields/selectors'
import { actionCreators } from '@/features/workorders/draft/actions'
import { getDraft } from '@/features/workorders/draft/drafts'
import { sectionOfField } from '@/features/workorders/draft/sections'
import type { DraftValues } from '@/features/workorders/draft/types'
import { formatLocation } from '@/features/workorders/header/location'
import { toTimeFields } from '@/features/workorders/hours/entries'
import { mapProductLines, toMaterialInput } from '@/features/workorders/products/lines'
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

/** The other way round: the update that leaves the service with just these values. */
export const toUpdateFields = ({ project_id: _project, ...values }: DraftValues): WorkOrderChanges => ({
  ...values,
  ...toTimeFields(values.time ?? []),
  title: values.title ?? '',
  description: values.description ?? null,
  distance: values.distance ?? null,
  milestone_id: values.milestone_id ?? null,
  location: values.location ? formatLocation(values.location) : null,
  materials: (values.materials ?? []).map(toMaterialInput),
  custom_fields: (values.custom_fields ?? []).map(({ id, value }) => ({ id, value })),
})

/** Makes this work order the open draft. */
export function* initializeWorkOrderValues(workOrder: StoredWorkOrder): Flow {
  const values = mapWorkOrderValues(workOrder)
  const definitions = yield* select(selectWorkOrderDefinitions)
  const customSections = (values.custom_fields ?? []).flatMap(({ id }) =>
    definitions.filter((definition) => definition.id === id).map(sectionOfField),
  )
  const draft = getDraft(workOrder.id)
  draft.saved = values
  draft.fieldsInDoubt.clear()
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
