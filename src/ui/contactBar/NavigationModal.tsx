/*
 * Shows a bottom sheet with a row for each address, whose button hands that address to
 * `contactPerson` as a location. The sheet keeps no state: the parent decides through `isOpen`
 * whether it shows, and cancelling or pressing outside only calls `onClose`.
 */
import { Fragment } from 'react'
import { StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { RoundButtonOutline } from '@/ui/buttons/RoundButton'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { TableCell } from '@/ui/rows/TableCell'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Body, Meta } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'

export interface Destination {
  /** One line, as maps apps search for it. */
  readonly fullAddress: string
  /**
   * Shown as it is below the address; nothing here depends on its value.
   */
  readonly type: string
}

interface NavigationModalProps {
  isOpen: boolean
  /**
   * Shown in the order given. Blank addresses aren't left out here, so the caller filters them, as
   * `ContactBar` does.
   */
  addresses: readonly Destination[]
  onClose: () => void
}

/** Lets the user choose which address to go to. It stays open, for the next address. */
export const NavigationModal = ({ isOpen, addresses, onClose }: NavigationModalProps) => (
  <BottomSheet isOpen={isOpen} title={translate('addresses.navigate_with')} onCancel={onClose} onPressOutside={onClose}>
    <NavigateAddressesSelection addresses={addresses} />
  </BottomSheet>
)

const navigateToAddress = (fullAddress: string) => contactPerson(fullAddress, ContactType.Location)

/**
 * The index is the key because nothing makes `fullAddress` unique, and equal keys would confuse
 * React. A divider goes before each row but the first, so three addresses get two dividers.
 */
const NavigateAddressesSelection = ({ addresses }: Pick<NavigationModalProps, 'addresses'>) =>
  addresses.map(({ fullAddress, type }, index) => (
    <Fragment key={index}>
      {index > 0 && <Divider backgroundStyle={styles.divider} />}
      <TableCell>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body>{fullAddress}</Body>
          </TableCell.Title>
          <TableCell.Subtitle>
            <Meta>{type}</Meta>
          </TableCell.Subtitle>
        </TableCell.TitleGroup>
        <RoundButtonOutline
          icon={icons.marker}
          accessibilityLabel={`${translate('contact.location')}: ${fullAddress}`}
          onPress={() => navigateToAddress(fullAddress)}
        />
      </TableCell>
    </Fragment>
  ))

const styles = StyleSheet.create({
  divider: { backgroundColor: Tints.neutral },
})
