import type { WorkOrderChanges } from '@/core/api/fields'
import { valueKey } from '@/core/kit/byValue'
import { type Flow, put, select } from '@/core/kit/flow'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { hasAnswer } from '@/features/workorders/customFields/answers'
import { selectWorkOrderDefinitions } from '@/features/workorders/customFields/selectors'
import { actionCreators } from '@/features/workorders/draft/actions'
import { type Draft, getDraft } from '@/features/workorders/draft/drafts'
import { withdrawOffer } from '@/features/workorders/draft/offers'
import { sectionOfField } from '@/features/workorders/draft/sections'
import type { DraftValues } from '@/features/workorders/draft/types'
import { formatLocation } from '@/features/workorders/header/location'
import { toTimeFields } from '@/features/workorders/hours/entries'
import { hasQuantity, mapProductLines, toMaterialInput } from '@/features/workorders/products/lines'
import { translate } from '@/localisation/translate'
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

/** The other way round: the update that gives the service these values, and leaves the others alone. */
export function toUpdateFields(values: DraftValues): WorkOrderChanges {
  const {
    project_id: _project,
    title,
    description,
    distance,
    location,
    time,
    materials,
    custom_fields,
    ...ids
  } = values
  return {
    ...ids,
    ...('title' in values && { title: title ?? '' }),
    ...('description' in values && { description: description ?? null }),
    ...('distance' in values && { distance: distance ?? null }),
    ...('location' in values && { location: location ? formatLocation(location) : null }),
    ...('time' in values && toTimeFields(time ?? [])),
    // A line at zero is one that the user still has to decide about.
    ...('materials' in values && { materials: (materials ?? []).filter(hasQuantity).map(toMaterialInput) }),
    ...(custom_fields && { custom_fields: custom_fields.map(({ id, value }) => ({ id, value })) }),
  }
}

/** What values say, however they are spelled: the service fills in, and writes times and numbers its own way. */
function gistOf({ location, time = [], materials = [], custom_fields = [], ...values }: DraftValues) {
  const { line_1, postal_code, city, country, area_level_two: area } = location ?? {}
  const texts = [values.title, values.description, line_1, postal_code, city, country, area && area.id]
  return valueKey([
    [...texts, values.customer?.id, values.department_id, values.milestone_id].map((text) => text || ''),
    values.distance ? Number(values.distance.value) : null,
    time.map((entry) => [Date.parse(entry.started_at), entry.duration, entry.description || '', entry.user_ids]),
    materials.map(({ id, name, unit_price, quantity }) => [id ?? [name, unit_price], quantity]),
    custom_fields.map(({ id, value }) => [id, typeof value === 'number' ? String(value) : value]),
  ])
}

export const saysTheSame = (one: DraftValues, other: DraftValues) => gistOf(one) === gistOf(other)

const billOf = ({ customer, time, materials, distance }: DraftValues) => ({ customer, time, materials, distance })

/** Who pays, and for what: a signature stands for that. A colleague's change to anything else leaves it good. */
export const billsTheSame = (one: DraftValues, other: DraftValues) => saysTheSame(billOf(one), billOf(other))

/** Takes in a draft that was just read. What the service doesn't have yet stays on top of it. */
export function* loadDraft(workOrder: StoredWorkOrder): Flow<Draft> {
  const draft = getDraft(workOrder.id)
  const before = draft.values
  draft.loaded = mapWorkOrderValues(workOrder)
  draft.loadedFiles = (workOrder.images ?? []).map(({ id }) => id)
  for (const { name, isStored } of draft.wishes.values()) {
    // The service doesn't tell a draft's layout.
    if (isStored && name !== 'document_template_id') draft.wishes.delete(name)
  }
  if (draft.offers.has('finalizing') && !billsTheSame(before, draft.values)) {
    yield* withdrawOffer(draft, 'finalizing')
    yield* put(toasts.showToast({ title: translate('work_orders.changed_elsewhere') }))
  }
  return draft
}

/** Makes this the open draft. */
export function* initializeWorkOrderValues(draft: Draft): Flow {
  const { time, materials, ...others } = draft.values
  const values = { ...others, time: unlessEmpty(time), materials: unlessEmpty(materials) }
  const definitions = yield* select(selectWorkOrderDefinitions)
  const customSections = (values.custom_fields ?? []).flatMap(({ id }) =>
    definitions.filter((definition) => definition.id === id).map(sectionOfField),
  )
  const images = [...draft.pictures].flatMap(({ id, uri, isWanted }) => (isWanted && uri ? [{ id, uri }] : []))
  const contents = { ...values, images: [...draft.loadedFiles, ...images] }
  yield* put(
    actionCreators.initializeValues({
      ...values,
      workOrderId: draft.id,
      images: unlessEmpty(images),
      singleUseMaterials: values.materials
        ?.filter(({ id }) => !id)
        .map(({ key, name, unit_price }) => ({ key, name, unit_price })),
      feedSections: [...LOADED_ORDER.filter((section) => !isEmpty(contents[section])), ...new Set(customSections)],
    }),
  )
}
