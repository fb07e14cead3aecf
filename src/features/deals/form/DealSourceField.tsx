/*
 * Lets the user choose the source of a deal from the list in the store. The form holds only an id,
 * and the name in the row is looked up by it. A press opens the single-select screen, whose answer
 * comes back through `onChange`. Until the list has come, a notice takes the place of the row.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dealSourceByIdSelectorFactory, dealSourceList, selectDealSources } from '@/features/deals/sources/selectors'
import { type SelectProps, SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import { PickerRow } from '@/pickers/generic/rows'
import type { SingleSelectProps } from '@/pickers/types'
import type { Identified } from '@/records/types/common'
import type { DealSource } from '@/records/types/deals'
import { ListMissing } from '@/ui/feedback/ListMissing'

/** Where a deal came from. */
export function DealSourceField(props: SelectProps<Identified, Identified>) {
  const { value, onChange } = props
  const sources = useSelector(selectDealSources)
  const hasCome = useSelector(dealSourceList.selectHasCome)
  // Stays above the early return, since React needs the same hooks at every render. Without a
  // source found the row gets neither a text nor an `onRemove`.
  const source = useSelector(dealSourceByIdSelectorFactory(value?.id))
  // A picker opened now would stay empty.
  if (!hasCome) return <ListMissing list={dealSourceList} />

  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_SINGLE_SELECT,
      params: {
        title: translate('deal.choose_source'),
        tabs: { dealSources: { data: sources, renderItem: ({ name }) => <PickerRow title={name} /> } },
        // The form gets the id alone, not the whole source. An empty answer is passed on as it is.
        onSelect: (picked) => onChange(picked && { id: picked.id }),
      } satisfies SingleSelectProps<DealSource>,
    })
  return <SelectRow {...props} text={source?.name} onPress={open} onRemove={source && (() => onChange(null))} />
}
