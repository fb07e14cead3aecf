/*
 * Builds a row of up to four round buttons from the contact data given. The data only decides
 * which buttons appear; the number that remain then selects their common width, and a press calls
 * the owner's handler without arguments, so the owner must know the numbers or addresses itself.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import type { AddressEntry, Email } from '@/records/types/common'
import { RoundButtonSolid } from '@/ui/buttons/RoundButton'
import { isEmpty } from '@/ui/checks/emptiness'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * Callers may hand over a single value, a list or null, since here it matters only whether there
 * is anything at all.
 */
type OneOrMore<T> = T | readonly T[] | null

export interface ContactButtonsProps {
  phoneNumbers?: OneOrMore<string>
  mobileNumbers?: OneOrMore<string>
  email?: OneOrMore<Email>
  addresses?: OneOrMore<AddressEntry> | readonly string[]
  onPhoneCallPressed?: () => void
  onTextMessagePressed?: () => void
  onMailPressed?: () => void
  onNavigatePressed?: () => void
  style?: StyleProp<ViewStyle>
}

/** In points, by how many buttons share the row: together they always take the same room. */
const widths = [0, 33, 15, 9, 6].map((units) => units * Metrics.gridSize)

/** A round button for each way to reach someone. What a press does is the owner's affair. */
export function ContactButtons(props: ContactButtonsProps) {
  const { phoneNumbers, mobileNumbers, email, addresses, style } = props
  // Either kind of number brings up the call button, but only a mobile number brings up the text
  // button: a landline alone gives one button, a mobile alone gives two. A button whose handler is
  // missing still shows, and pressing it does nothing.
  const buttons = [
    {
      icon: icons.phone,
      name: translate('contact.call'),
      isShown: !isEmpty(phoneNumbers) || !isEmpty(mobileNumbers),
      press: props.onPhoneCallPressed,
    },
    {
      icon: icons.message,
      name: translate('contact.text'),
      isShown: !isEmpty(mobileNumbers),
      press: props.onTextMessagePressed,
    },
    { icon: icons.mail, name: translate('contact.mail'), isShown: !isEmpty(email), press: props.onMailPressed },
    {
      icon: icons.marker,
      name: translate('contact.location'),
      isShown: !isEmpty(addresses),
      press: props.onNavigatePressed,
    },
  ].filter(({ isShown }) => isShown)
  // With no buttons the row stays as an empty strip, 20 points high from its padding.
  return (
    <View style={style}>
      <View style={[styles.row, buttons.length === 0 && styles.empty]}>
        {buttons.map(({ icon, name, press }) => (
          <RoundButtonSolid
            key={name}
            dark
            icon={icon}
            accessibilityLabel={name}
            onPress={() => press?.()}
            style={[styles.button, { width: widths[buttons.length] }]}
          />
        ))}
      </View>
    </View>
  )
}

/**
 * The horizontal margin and the width table belong together. With a grid unit of 8, one button
 * takes 33 × 8 + 24 = 288 points and four take 4 × (6 × 8 + 24) = 288; changing either alone makes
 * the total vary with the count.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  empty: { paddingVertical: 10 },
  button: { marginHorizontal: 12, marginVertical: 24, backgroundColor: Tints.tealDark },
})
