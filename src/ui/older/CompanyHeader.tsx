/*
 * Turns a company record into a detail header with its name, a building icon, the primary address
 * and contact buttons. The buttons report only that they were pressed; the closures here add the
 * company's numbers, emails or addresses, so the owner receives the whole list and decides what to
 * do with it.
 */
import { StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import type { AddressEntry, Email } from '@/records/types/common'
import type { Company } from '@/records/types/people'
import { getFullAddressText } from '@/ui/addresses/addressTexts'
import { getPrimaryAddress } from '@/ui/addresses/linkedAddresses'
import { Icon } from '@/ui/older/Icon'
import { ContactButtons } from './ContactButtons'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { Tints } from '@/ui/tokens/tints'
import { type DetailHeaderProps, Header } from './Header'

/**
 * Everything is optional because title, avatar and the rest are derived from the company; what a
 * caller does pass is spread last and takes precedence.
 */
interface CompanyHeaderProps extends Partial<DetailHeaderProps> {
  company: Company
  onPhoneCallPressed?: (numbers: readonly string[]) => void
  onMailPressed?: (emails: readonly Email[]) => void
  onNavigatePressed?: (addresses: readonly AddressEntry[]) => void
}

export function CompanyHeader(props: CompanyHeaderProps) {
  const { company, onPhoneCallPressed, onMailPressed, onNavigatePressed, ...header } = props
  const { name, addresses, emails } = company
  // Fax numbers can't be called, so they neither count towards showing the call button nor reach
  // its handler.
  const numbers = company.telephones.filter(({ type }) => type !== 'fax').map(({ number }) => number)
  // Line breaks become spaces so the address reads as one line: "Street 1\nTown" gives "Street 1
  // Town". Without an address text the extra line is omitted.
  const address = getFullAddressText(getPrimaryAddress(addresses)?.address)?.replaceAll('\n', ' ')
  return (
    <Header
      title={name}
      avatar={<Icon source={icons.building} backgroundColor={null} />}
      extraInfo={
        address && (
          <ExtraInfo
            text={address}
            icon={icons.markerSmall}
            iconStyle={styles.icon}
            textColor={Tints.tealLight}
            textStyle={styles.text}
          />
        )
      }
      dockedView={
        <ContactButtons
          phoneNumbers={numbers}
          email={emails}
          addresses={addresses}
          onPhoneCallPressed={() => onPhoneCallPressed?.(numbers)}
          onMailPressed={() => onMailPressed?.(emails)}
          onNavigatePressed={() => onNavigatePressed?.(addresses)}
        />
      }
      {...header}
    />
  )
}

const styles = StyleSheet.create({
  icon: { tintColor: Tints.tealLight },
  text: { textAlign: 'center' },
})
