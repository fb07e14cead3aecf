/*
 * Draws the blocks of a customer's detail page: locations, tags, billing and remarks. Each takes
 * plain values and passes `onEditPress` on to its `DetailSection`, while its rows depend on which
 * values are there. Only the locations read from the store, to look up the area of an address.
 * Pressing a location's button hands the address, formatted for other apps, to `contactPerson`.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { isTranslationKey, translate } from '@/localisation/translate'
import { selectAreaLevelTwosById } from '@/records/areas/selectors'
import { areaIdOf } from '@/records/kit/addresses'
import type { AddressEntry } from '@/records/types/common'
import type { Customer } from '@/records/types/people'
import { addressTitleBasedOnType, getFullAddressText } from '@/ui/addresses/addressTexts'
import { firstOfType } from '@/ui/addresses/linkedAddresses'
import { contactPerson, ContactType, formatAddressForExternalApps } from '@/ui/contactActions/contactPerson'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow, RowButton } from '@/ui/detail/rows'
import { TableCell } from '@/ui/rows/TableCell'
import { LongText } from '@/ui/text/LongText'
import { Metrics } from '@/ui/tokens/metrics'

// The sections that the details of contacts and of companies both have. One without a value isn't drawn.

export interface Editable {
  /**
   * Optional, so a caller that has no editor to offer can leave it undefined.
   */
  onEditPress?: () => void
}

/**
 * The order here is the order on screen, and other types are left out. With a delivery, a primary
 * and a second delivery address, the rows are the primary and then the first delivery; `flatMap`
 * drops the types that gave nothing.
 */
const SHOWN_ADDRESS_TYPES = ['primary', 'delivery', 'visiting', 'invoicing']

/** The first address of each type. */
export function LocationSection({ addresses, onEditPress }: Editable & { addresses: readonly AddressEntry[] }) {
  const areas = useSelector(selectAreaLevelTwosById)
  return (
    <DetailSection title={translate('communication.location')} onEditPress={onEditPress}>
      {SHOWN_ADDRESS_TYPES.flatMap((type) => firstOfType(addresses, type) ?? []).map(({ type, address }) => {
        const label = addressTitleBasedOnType(type)
        // An area that isn't in the store gives undefined, and the text is then made from the
        // address alone.
        const area = areas.get(areaIdOf(address) ?? '')
        return (
          <DetailRow key={type} label={label} value={getFullAddressText(address, area)} numberOfLines={5}>
            <RowButton
              icon={icons.directions}
              label={`${translate('contact.location')}: ${label}`}
              onPress={() => contactPerson(formatAddressForExternalApps(address), ContactType.Location)}
            />
          </DetailRow>
        )
      })}
    </DetailSection>
  )
}

/**
 * The ternary matters: with `&&` an empty list would give the number 0, which React Native can't
 * draw outside a text. The place is the key, so that two equal tags don't clash.
 */
export const TagSection = ({ tags, onEditPress }: Editable & Pick<Customer, 'tags'>) => (
  <DetailSection title={translate('communication.tags')} onEditPress={onEditPress}>
    {tags?.length ? (
      <TableCell style={styles.tags}>
        {tags.map((tag, place) => (
          <TableCell.Label key={place}>{tag}</TableCell.Label>
        ))}
      </TableCell>
    ) : null}
  </DetailSection>
)

interface BillingSectionProps extends Editable {
  /**
   * Only the parts that are read here, so contacts and companies both fit.
   */
  customer: Pick<Customer, 'bic' | 'iban' | 'national_identification_number' | 'addresses'>
  /** The country that gives the identification number its name. Without one the number isn't shown. */
  identificationCountry: string | false
  /** The rows that only companies have. */
  vat?: string | null
  /**
   * A finished row instead of a value, drawn between the identification number and the invoicing
   * address.
   */
  invoiceMail?: ReactNode
}

export function BillingSection(props: BillingSectionProps) {
  const { customer, identificationCountry, vat, invoiceMail, onEditPress } = props
  const { bic, iban, national_identification_number: number } = customer
  // The country is the last part of the key, so `be` gives a key ending in `.be`. The row needs
  // both a number and a key that exists; a `false` country gives a key without a translation.
  const numberName = `communication.national_identification_number.${identificationCountry}`
  // The same address can also stand under the locations, as `invoicing` is one of the types shown
  // there. Here it's a row without a directions button, and its text is made without an area.
  const invoicing = firstOfType(customer.addresses, 'invoicing')
  return (
    <DetailSection title={translate('communication.billing_information')} onEditPress={onEditPress}>
      {bic && <DetailRow label={translate('communication.bic')} value={bic} />}
      {iban && <DetailRow label={translate('communication.iban')} value={iban} />}
      {vat && <DetailRow label={translate('communication.vat')} value={vat} />}
      {number && isTranslationKey(numberName) && <DetailRow label={translate(numberName)} value={number} />}
      {invoiceMail}
      {invoicing && (
        <DetailRow
          label={translate('communication.invoicing_address')}
          value={getFullAddressText(invoicing.address)}
          numberOfLines={2}
        />
      )}
    </DetailSection>
  )
}

/**
 * The remarks are drawn as markdown, so signs such as asterisks in them can turn into formatting.
 */
export const RemarkSection = ({ remarks, onEditPress }: Editable & Pick<Customer, 'remarks'>) => (
  <DetailSection title={translate('communication.remarks')} onEditPress={onEditPress}>
    {remarks && (
      <View style={styles.remarks}>
        <LongText markdown style={styles.remarksText}>
          {remarks}
        </LongText>
      </View>
    )}
  </DetailSection>
)

const styles = StyleSheet.create({
  tags: { flexWrap: 'wrap' },
  remarks: { paddingHorizontal: 2 * Metrics.gridSize, paddingBottom: Metrics.gridSize },
  remarksText: { fontSize: 14 },
})
