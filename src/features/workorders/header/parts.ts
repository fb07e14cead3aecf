/*
 * Lays down for location, customer, department and phase how each is read from a work order,
 * written into an update, and reduced to a gist, a short form in which values that mean the same
 * come out equal. Reading and writing are not mirror images: the customer takes the location
 * along, and the phase leaves its project out.
 */
import type { WorkOrderChanges } from '@/core/api/fields'
import type { Parts } from '@/features/workorders/draft/types'
import type { Address } from '@/records/types/common'
import { getFullAddressText, NO_COUNTRY } from '@/ui/addresses/addressTexts'

/** The service takes an empty text for what is empty, and a name of its own for no country. */
const writeLocation = (location: Address | null | undefined): Pick<WorkOrderChanges, 'location'> => ({
  location: location
    ? Object.fromEntries(
        Object.entries(location).map(([field, value]) => [field, value || (field === 'country' ? NO_COUNTRY : '')]),
      )
    : null,
})

export const locationPart: Parts['location'] = {
  label: 'work_orders.location',
  read: ({ location }) => location ?? null,
  write: writeLocation,
  gist(location) {
    // Undefined and null are passed on as they are, so a location that is not known yet stays
    // distinct from none.
    if (!location) return location
    // Evens out what writing changes: a null city and an empty country give the same text as the
    // '' and NO_COUNTRY that are sent for them.
    const { line_1, postal_code, city, country, addressee, area_level_two: area } = location
    const texts = [line_1, postal_code, city, country === NO_COUNTRY ? '' : country, addressee, area && area.id]
    return texts.some(Boolean) ? texts.map((text) => text || '').join('\n') : null
  },
  say: (location) => [getFullAddressText(location)],
}

export const customerPart: Parts['customer'] = {
  label: 'work_orders.client',
  read: ({ customer }) => customer ?? undefined,
  // The service takes it only together with a location.
  write: (customer, { location }) => ({ customer, ...writeLocation(location) }),
  gist: (customer) => (customer ? `${customer.type} ${customer.id}` : null),
}

export const departmentPart: Parts['department_id'] = {
  label: 'invoices.department',
  read: ({ department }) => department?.id,
  write: (department_id) => ({ department_id }),
  gist: (id) => id,
}

export const phasePart: Parts['phase'] = {
  label: 'timetracking.project',
  // The id of the nested project goes before the loose `project_id`.
  read: ({ project, project_id, milestone }) => ({
    project_id: project?.id ?? project_id,
    milestone_id: milestone?.id ?? null,
  }),
  write: (phase) => ({ milestone_id: phase?.milestone_id ?? null }),
  // Only the phase counts, as it is all that is written.
  gist: (phase) => phase?.milestone_id,
}
