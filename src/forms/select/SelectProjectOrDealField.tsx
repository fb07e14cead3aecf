/*
 * Shows the title of a chosen project or deal and passes the caller's filters on to one picker for
 * both kinds. A choice is reported through `reportTo`, a removal as null straight through
 * `onChange`.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { ProjectOrDeal, SelectProjectOrDealParams as Params } from '@/pickers/params'
import { captionOf } from '../kit/FieldFrame'
import { reportTo, type SelectProps, SelectRow } from './SelectRow'

type Props = SelectProps<NonNullable<Params['selectedProjectOrDeal']>, ProjectOrDeal> &
  Pick<Params, 'type' | 'customer' | 'filterProjects' | 'filterDeals'>

/** A project or a deal; with a `customer`, one of theirs. */
export function SelectProjectOrDealField({ label, required, ...props }: Props) {
  // `clearable` has no default here: left out, it gives no remove button.
  const { value, onChange, clearable, type, customer, filterProjects, filterDeals } = props
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_PROJECT_OR_DEAL_SELECT,
      params: {
        type,
        clearable,
        customer,
        filterProjects,
        filterDeals,
        selectedProjectOrDeal: value,
        onSelectProjectOrDeal: reportTo(props),
      },
    })
  // The title comes from the value itself, with no lookup in the store. Without a value `onRemove`
  // is falsy, and the row draws no button.
  return (
    <SelectRow
      {...props}
      label={captionOf(label, required)}
      text={value?.title}
      onPress={open}
      onRemove={clearable && value && (() => onChange(null))}
    />
  )
}
