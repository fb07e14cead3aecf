/*
 * Lists the companies linked to a contact and opens one when its row is pressed. The links come
 * from the store, and a request by id is made when a name is missing. Until that is settled, the
 * named companies are followed by a spinner, or by a failure line that offers a retry.
 */
import { StyleSheet } from 'react-native'
import { SOURCES } from '@/core/analytics/sources'
import { toIds } from '@/core/kit/records'
import { openCustomer } from '@/extensions/customers/kinds'
import type { Editable } from '@/extensions/customers/sections'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/companies/actions'
import { companiesByContactIdSelectorFactory } from '@/records/contacts/selectors'
import { DetailSection } from '@/ui/detail/DetailSection'
import { RecordRow } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { Spinner } from '@/ui/feedback/Spinner'
import { useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { TableCell } from '@/ui/rows/TableCell'
import { Tints } from '@/ui/tokens/tints'

/** Where a contact works, and as what. A link holds only the company's id: names that are missing are asked for. */
export function LinkedCompanies({ contactId, onEditPress }: Editable & { contactId: string }) {
  const companies = useSelectorFor(companiesByContactIdSelectorFactory, contactId)
  // An empty list counts as complete, so a contact without companies causes no request and no
  // spinner.
  const hasAllNames = companies.every(({ name }) => name !== undefined)
  // The filter holds the ids of all the linked companies, not just of those without a name.
  const load = useLoad(actionCreators.fetchCompanies, { filter: { ids: toIds(companies) } }, { skip: hasAllNames })
  // Take three links of which one has no name. While loading, two rows and the spinner show; after
  // a failure, all three rows and the failure line; once loaded, all three rows, even if the name
  // is still missing.
  const isWaiting = !hasAllNames && !load.hasLoaded
  return (
    <DetailSection title={translate('communication.linked_companies')} onEditPress={onEditPress}>
      {companies
        .filter(({ name }) => name !== undefined || !isWaiting || load.error)
        .map(({ id, name, position }, place) => (
          <RecordRow
            // A contact may have several functions in one company.
            key={place}
            avatar={<TableCell.Avatar type="company" id={id} />}
            isTitle
            name={name}
            note={position}
            onPress={() => openCustomer({ type: 'company', id }, SOURCES.CONTACT.DETAIL)}
          />
        ))}
      {isWaiting &&
        (load.error ? (
          <LoadFailedLine error={load.error} onRetry={load.retry} />
        ) : (
          <TableCell style={styles.waiting}>
            <Spinner color={Tints.mint} />
          </TableCell>
        ))}
    </DetailSection>
  )
}

const styles = StyleSheet.create({
  waiting: { justifyContent: 'center' },
})
