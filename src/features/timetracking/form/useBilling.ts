import { useSelector } from 'react-redux'
import { createSelector } from 'reselect'
import { selectUserInvoicablePreference } from '@/core/users/selectors'
import { selectById as selectMilestonesById } from '@/records/projects/milestones/selectors'
import { isNeverBilled, type TimeValues } from './values'

export type Billing = ReturnType<typeof selectBilling>

/**
 * The rule for "Billable": a milestone that can't be billed goes before the switch, and the switch before the user's
 * preference.
 */
export const selectBilling = createSelector(
  [selectUserInvoicablePreference, selectMilestonesById],
  (preference, milestones) => {
    const isDisabled = ({ milestone }: TimeValues) =>
      isNeverBilled(milestone && (milestones.get(milestone.id) ?? milestone))

    /** Nothing where there is nobody to bill. */
    function toSend(values: TimeValues): boolean | undefined {
      if (!values.milestone && !values.customer) return undefined
      if (isDisabled(values)) return false
      return values.invoiceable ?? preference ?? undefined
    }

    return { isDisabled, toSend }
  },
)

export const useBilling = () => useSelector(selectBilling)
