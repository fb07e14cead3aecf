/*
 * Shows customers in a searchable, paged list and answers a new work order with the one that is
 * pressed, or with a cancel when the user goes back. A search term goes out as a fetch request,
 * and the rows and the term to highlight come back from the store, so the search field and the
 * list hand each other nothing directly. The press on a row and the way back are the two answers,
 * and both are dispatched as work order actions.
 */
import { memo, useCallback, useState } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { createQuery } from '@/core/kit/pagedList'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import { personLook } from '@/pickers/people'
import { actionCreators as customers } from '@/records/customers/actions'
import { customerList, selectSearchTerm } from '@/records/customers/selectors'
import type { Customer } from '@/records/types/people'
import { actionCreators } from '@/records/workOrders/actions'
import { EmptyView } from '@/ui/feedback/EmptyView'
import { HighlightedText } from '@/ui/feedback/HighlightedText'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { usePagedList } from '@/ui/pagedList/usePagedList'
import { TableCell } from '@/ui/rows/TableCell'
import { RisingSearch } from '@/ui/search/RisingSearch'

const NOBODY_FOUND = 'Unfortunately we could not find any customers with that term'

/** The first screen of a new work order. The flow that opened it waits for one answer, and hears no second. */
export function CustomerPicker() {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  // Kept here and not in the search field, because the title bar needs it too: the back button is
  // gone while the search is risen.
  const [isSearching, setIsSearching] = useState(false)
  // Serves the button in the title bar and the back handling of the hook below, so both ways out
  // send the cancel. Closing alone would leave the flow that opened the screen without its answer.
  function handleBackPress() {
    dispatch(actionCreators.cancelSelectWorkOrderCustomer())
    close()
  }
  useBackInFront(handleBackPress)

  const question = translate('work_orders.who_are_you_working_for')
  return (
    <ModalFrame>
      <TitleBar light left={!isSearching && <Header.BackButton onPress={handleBackPress} />} title={question} />
      <RisingSearch
        question={question}
        placeholder={translate('work_orders.search_customer')}
        isRisen={isSearching}
        onRisenChange={setIsSearching}
        onSearch={(term) => dispatch(customers.fetchCustomers.request(createQuery(term)))}
      >
        <Customers />
      </RisingSearch>
    </ModalFrame>
  )
}

function Customers() {
  const dispatch = useDispatch()
  const list = usePagedList(customerList)
  const searchTerm = useSelector(selectSearchTerm)
  // Keeps its identity between renders, without which the memo on the rows would compare a new
  // function each time and spare nothing.
  const handlePressCustomer = useCallback(
    ({ id, type }: Customer) => {
      Keyboard.dismiss()
      // Only the reference goes along, not the record of the row. Unlike the way back, this path
      // does not close the screen itself.
      dispatch(actionCreators.selectWorkOrderCustomer({ customer: { id, type } }))
    },
    [dispatch],
  )
  // The key joins type and id, so a company 7 and a contact 7 stay two rows, "company 7" and
  // "contact 7".
  return (
    <PagedSectionList
      {...list}
      keyOf={({ type, id }) => `${type} ${id}`}
      renderRow={(item, place) => (
        <CustomerPickerItem item={item} searchTerm={searchTerm} onPressCustomer={handlePressCustomer} {...place} />
      )}
      empty={<EmptyView image={emptystates.emptySearch} subTitle={NOBODY_FOUND} />}
    />
  )
}

/**
 * The place of the row is spread into single props, so that the memo compares its fields one by
 * one and not a fresh object.
 */
interface ItemProps extends RowPlace {
  item: Customer
  searchTerm: string
  onPressCustomer: (customer: Customer) => void
}

const CustomerPickerItem = memo(function CustomerPickerItem(props: ItemProps) {
  const { item, searchTerm, onPressCustomer, ...place } = props
  return (
    <SectionRow {...place}>
      <TableCell accessibilityLabel={getEntityName(item)} onPress={() => onPressCustomer(item)} style={styles.row}>
        {item.type === 'company' ? <TableCell.Avatar type="company" id={item.id} /> : personLook(item).avatar}
        <TableCell.TitleGroup>
          <TableCell.Title>
            <HighlightedText text={getEntityName(item)} textToHighlight={searchTerm} />
          </TableCell.Title>
        </TableCell.TitleGroup>
      </TableCell>
    </SectionRow>
  )
})

const styles = StyleSheet.create({ row: { minHeight: 64 } })
