/*
 * Lists a record's addresses and keeps, in local state, whether the list is cut short. The toggle
 * row beneath it exists only when something would be hidden, so two addresses show no toggle and
 * three do. Each mount starts collapsed.
 */
import { useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/older/KitDivider'
import { Tints } from '@/ui/tokens/tints'
import { DetailItemAddress } from './detailItems'
import { TableCell } from '@/ui/older/TableCell'

interface AddressesProps {
  addresses: readonly { readonly type: string; readonly fullAddress?: string }[]
  /**
   * Null and undefined both mean no navigation; null is turned into undefined before it reaches
   * the address item.
   */
  onNavigatePressed?: ((fullAddress: string) => void) | null
  style?: StyleProp<ViewStyle>
}

const SHOWN_WHEN_COLLAPSED = 2

/** The addresses of a record: two of them, and the others on demand. */
export function Addresses({ addresses, onNavigatePressed, style }: AddressesProps) {
  // Expanding only appends rows, so the first two keep their index keys and aren't mounted anew.
  const [collapsed, setCollapsed] = useState(true)
  return (
    <View style={[styles.list, style]}>
      {(collapsed ? addresses.slice(0, SHOWN_WHEN_COLLAPSED) : addresses).map(({ type, fullAddress }, index) => (
        <DetailItemAddress
          key={index}
          type={type}
          address={fullAddress}
          onAddressPress={onNavigatePressed ?? undefined}
        />
      ))}
      {addresses.length > SHOWN_WHEN_COLLAPSED && (
        <>
          <TableCell
            label={translate(collapsed ? 'addresses.more_addresses' : 'addresses.less_addresses')}
            labelStyle={styles.toggle}
            onPress={() => setCollapsed(!collapsed)}
          />
          <Divider color={Tints.neutral} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { backgroundColor: Tints.neutralLightest },
  toggle: { color: Tints.aquaDark },
})
