/*
 * Builds the one table that tells, for each section of a draft, how its value is handled. Sections
 * with rules of their own come from their feature folders, while the plain ones are written out
 * here as small pure functions.
 */
import { customFieldsPart } from '@/features/workorders/customFields/fields'
import type { Parts } from '@/features/workorders/draft/types'
import { customerPart, departmentPart, locationPart, phasePart } from '@/features/workorders/header/parts'
import { hoursPart } from '@/features/workorders/hours/entries'
import { picturesPart } from '@/features/workorders/images/pictures'
import { productsPart } from '@/features/workorders/products/lines'

/**
 * Blank counts as empty: '', '  ', null and undefined all give null, and ' Roof ' has the same
 * gist as 'Roof'.
 */
const sayText = (text: string | null | undefined) => text?.trim() || null

/** All that a draft is made of. Each section says how its own value is read, written and compared. */
export const parts: Parts = {
  title: {
    label: 'work_orders.work_order_title',
    read: ({ title }) => title,
    // A missing title is written as '', whereas a missing description or distance is written as
    // null.
    write: (title) => ({ title: title ?? '' }),
    gist: sayText,
    say: (title) => [title],
  },
  customer: customerPart,
  location: locationPart,
  department_id: departmentPart,
  phase: phasePart,
  description: {
    label: 'work_orders.comments',
    read: ({ description }) => description,
    write: (description) => ({ description: description ?? null }),
    gist: sayText,
    say: (description) => [description],
  },
  distance: {
    label: 'work_orders.distance',
    read: ({ distance }) => distance,
    write: (distance) => ({ distance: distance ?? null }),
    // The unit plays no part in the comparison. A distance of '12' and one of 12 both give 12, and
    // a distance of 0 gives 0, not null, because the object itself is tested.
    gist: (distance) => (distance ? Number(distance.value) : null),
    say: (distance) => [distance && `${distance.value} ${distance.unit}`],
  },
  time: hoursPart,
  materials: productsPart,
  custom_fields: customFieldsPart,
  images: picturesPart,
  document_template_id: {
    label: 'work_orders.document_layout',
    write: (id) => ({ document_template_id: id }),
    gist: (id) => id,
  },
}
