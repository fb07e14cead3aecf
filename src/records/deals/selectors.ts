/*
 * Reads deals from the store by id, by customer, and as a detail with the customer and the phase
 * joined in. The detail selector finds the deal first, follows its references to the stored
 * contact or company and to the phase, and merges the three. The factories that memoise start with
 * an empty cache on each call, so a caller has to keep the selector it got to benefit.
 */
import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import { apiDateToDate } from '@/localisation/dates'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { DealDetail } from '@/records/deals/types'
import { mapImmutableEmails, mapImmutableTelephones } from '@/records/kit/communication'
import type { Customer } from '@/records/types/people'

const selectDeals = (state: RootState) => state.deals

export const selectById = (state: RootState) => selectDeals(state).get('byId')
export const selectIsLoading = (state: RootState) => selectDeals(state).get('isFetching')

export const dealByIdSelectorFactory = (id: string) => (state: RootState) => selectById(state).get(id)

/** Customers of both kinds: only the id is compared. */
export const dealsByCustomerIdSelectorFactory = (customerId: string) =>
  createListSelector([selectById], (byId) =>
    [...byId.values()].filter((deal) => deal.lead?.customer?.id === customerId),
  )

/**
 * Shared and frozen, so that a missing deal gives the same object each time and looks unchanged to
 * code that compares by identity.
 */
const noDeal: Partial<DealDetail> = Object.freeze({})

/** An empty record while the deal isn't there. */
export function dealDetailSelectorFactory(id: string) {
  const selectDeal = dealByIdSelectorFactory(id)

  // The inner selector is made anew on each call, but it returns the stored record itself, so the
  // memoised detail holds until that record changes.
  const selectCustomer = (state: RootState) =>
    customerByIdAndTypeSelectorFactory(selectDeal(state)?.lead?.customer)(state)

  // Undefined until the phases have been fetched.
  const selectPhaseName = (state: RootState) => {
    const phaseId = selectDeal(state)?.current_phase?.id
    return state.dealPhases.get('dealPhases').find((phase) => phase.id === phaseId)?.name
  }

  return createSelector(
    [selectDeal, selectCustomer, selectPhaseName],
    (deal, customer, dealPhaseName): Partial<DealDetail> => {
      if (!deal) return noDeal
      // Taken out of the other fields because it is stored as text while the detail holds a Date.
      // Without a closing day the key is absent.
      const { estimated_closing_date: closingDay, ...fields } = deal
      return {
        ...fields,
        ...(closingDay && { estimated_closing_date: apiDateToDate(closingDay) }),
        ...describeCustomer(customer),
        dealPhaseName,
      }
    },
  )
}

/**
 * Empty parts of a contact's name are dropped before joining, so a first name alone gives "Ann"
 * without a trailing space.
 */
function describeCustomer(customer: Customer | undefined) {
  if (!customer) return { customerName: '' }
  const { phone, mobile } = mapImmutableTelephones(customer.telephones)
  const isContact = customer.type === 'contact'
  return {
    customerName: isContact ? [customer.first_name, customer.last_name].filter(Boolean).join(' ') : customer.name,
    customerPhoneNumber: phone,
    customerMobileNumber: isContact ? mobile : undefined,
    customerEmail: mapImmutableEmails(customer.emails).primary_email,
  }
}
