/*
 * Draws coloured chips, all through `Label`, which sets a background and a text colour. Three
 * factories bind fixed colours to it and differ in what a caller may still pass: text and style,
 * text alone, or style alone with a translated text of their own. Each exported label is one call
 * of a factory, so a new state of a record needs only a new line.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { XtraSmallBold } from '@/ui/text/tokenTexts'
import { Tints } from '@/ui/tokens/tints'

interface LabelProps {
  children: string
  /**
   * The background. It comes after `style` in the chip's list, so a `backgroundColor` passed there
   * has no effect.
   */
  color?: string
  textColor?: string
  style?: StyleProp<ViewStyle>
}

/** The coloured chip of the controls kit. Screens show the state of a record with `StatusLabel`. */
export const Label = ({ children, color = Tints.mint, textColor = Tints.neutralDarkest, style }: LabelProps) => (
  <View style={[styles.chip, style, { backgroundColor: color }]}>
    <XtraSmallBold style={{ color: textColor }}>{children}</XtraSmallBold>
  </View>
)

/**
 * The fixed colours follow the props, so a `color` or `textColor` from the caller is accepted by
 * the type but overruled. A `style` does come through.
 */
const labelIn = (color: string, textColor: string) => (props: LabelProps) => (
  <Label {...props} color={color} textColor={textColor} />
)

/**
 * Hands on nothing but the children, so these labels cannot be given a margin or other style from
 * outside.
 */
const textOnlyLabelIn = (color: string, textColor: string) =>
  function TextOnlyLabel({ children }: Pick<LabelProps, 'children'>) {
    return (
      <Label color={color} textColor={textColor}>
        {children}
      </Label>
    )
  }

/** Labels that bring their own words, in capitals. */
const labelWithText =
  (key: TranslationKey, color: string, textColor: string) => (props: Omit<LabelProps, 'children'>) => (
    <Label {...props} color={color} textColor={textColor}>
      {translate(key).toUpperCase()}
    </Label>
  )

export const LabelNow = labelIn(Tints.mintLight, Tints.mintDarkest)
export const LabelPhase = labelIn(Tints.violetLight, Tints.violetDarkest)

export const LabelError = textOnlyLabelIn(Tints.rubyLightest, Tints.rubyDarkest)
export const LabelSuccess = textOnlyLabelIn(Tints.mintLightest, Tints.mintDarkest)
export const LabelWarning = textOnlyLabelIn(Tints.goldLightest, Tints.goldDarkest)
export const LabelCasual = textOnlyLabelIn(Tints.aquaLightest, Tints.aquaDarkest)
export const LabelOngoing = textOnlyLabelIn(Tints.violetLightest, Tints.violetDarkest)

/**
 * The key is translated at each drawing and only then put in capitals, so the catalogue can hold
 * the words in normal case.
 */
export const LabelWon = labelWithText('deal.status.won', Tints.mintLight, Tints.mintDarkest)
export const LabelLost = labelWithText('deal.status.lost', Tints.rubyLight, Tints.rubyDarkest)
export const LabelDraft = labelWithText('invoices.status.draft', Tints.violetLight, Tints.violetDarkest)
export const LabelNotPaid = labelWithText('invoices.status.not_paid', Tints.rubyLight, Tints.rubyDarkest)
export const LabelPartiallyPaid = labelWithText('invoices.status.partially_paid', Tints.rubyLight, Tints.rubyDarkest)
export const LabelPaid = labelWithText('invoices.status.paid', Tints.mintLight, Tints.mintDarkest)

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 12,
  },
})
