import { useDispatch, useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators } from '@/features/deals/sources/actions'
import {
  dealSourceByIdSelectorFactory,
  selectDealSources,
  selectErrors,
  selectIsFetching,
} from '@/features/deals/sources/selectors'
import { type SelectProps, SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import { PickerRow } from '@/pickers/generic/rows'
import type { SingleSelectProps } from '@/pickers/types'
import type { Identified } from '@/records/types/common'
import type { DealSource } from '@/records/types/deals'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'

/** Where a deal came from. The sources are loaded at start-up; when that has failed, the field says so. */
export function DealSourceField(props: SelectProps<Identified, Identified>) {
  const { value, onChange } = props
  const dispatch = useDispatch()
  const sources = useSelector(selectDealSources)
  const isFetching = useSelector(selectIsFetching)
  const error = useSelector(selectErrors)
  const source = useSelector(dealSourceByIdSelectorFactory(value?.id))
  // A picker opened now would stay empty.
  if (isFetching && sources.length === 0) return <SpinnerRow />
  if (error && sources.length === 0)
    return <LoadFailedLine error={error} onRetry={() => dispatch(actionCreators.fetchDealSources.request())} />

  const open = () =>
    navigationService.DEPRECATED_navigate({
      routeName: ROUTES.MODALS_SINGLE_SELECT,
      params: {
        title: translate('deal.choose_source'),
        tabs: { dealSources: { data: sources, renderItem: ({ name }) => <PickerRow title={name} /> } },
        onSelect: (picked) => onChange(picked && { id: picked.id }),
      } satisfies SingleSelectProps<DealSource>,
    })
  return <SelectRow {...props} text={source?.name} onPress={open} onRemove={source && (() => onChange(null))} />
}
