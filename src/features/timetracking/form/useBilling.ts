import { useSelector } from 'react-redux'
import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { selectUserInvoicablePreference } from '@/core/users/selectors'
import { selectById as selectMilestonesById } from '@/records/projects/milestones/selectors'
import { isNeverBilled, type TimeValues } from './values'

export type Billing = ReturnType<typeof selectBilling>

/**
 * The rule for "Billable": a milestone that can't be billed goes before the switch, and the switch before the user's
 * preference. A stored record takes the preference only with a new subject, so that saving it unchanged changes nothing.
 */
export const selectBilling = createSelector(
  [selectUserInvoicablePreference, selectMilestonesById, (_state, isStored: boolean) => isStored],
  (preference, milestones, isStored) => {
    const isDisabled = ({ milestone }: TimeValues) =>
      isNeverBilled(milestone && (milestones.get(milestone.id) ?? milestone))

    /** Nothing where there is nobody to bill. */
    function toSend(values: TimeValues): boolean | undefined {
      if (!values.milestone && !values.customer) return undefined
      if (isDisabled(values)) return false
      return values.invoiceable ?? (isStored && !values.hasPicked ? undefined : (preference ?? undefined))
    }

    return { isDisabled, toSend }
  },
)

export const useBilling = ({ isStored = false } = {}) =>
  useSelector((state: RootState) => selectBilling(state, isStored))
