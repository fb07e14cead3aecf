/*
 * Renders a record's state as a coloured pill. The type picks one entry from a table built once at
 * load, and that entry supplies the text colour plus either a solid fill or a translucent,
 * bordered one. Size and shape come from the shared style sheet, so a new type needs only its name
 * and three colours.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Meta } from '@/ui/text/typography'
import { fontFamily } from '@/ui/tokens/fonts'
import { colorString, Tints } from '@/ui/tokens/tints'

export type StatusLabelType = 'aqua' | 'mint' | 'gold' | 'ruby' | 'violet' | 'neutral'

interface StatusLabelProps {
  text: string
  type?: StatusLabelType
  /** A translucent fill with a border. */
  light?: boolean
  small?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** The state of a record: "Done", "Overdue", a deal's phase. */
export function StatusLabel({ text, type = 'mint', light, small, containerStyle }: StatusLabelProps) {
  // The cast admits that a value outside the type may arrive at run time; the pill then keeps its
  // shape and text but takes no colours from the table, instead of throwing.
  const look = looks[type] as Look | undefined
  return (
    <View style={[styles.pill, light ? look?.light : look?.plain, containerStyle]}>
      <Meta style={[styles.text, small && styles.smallText, look?.text]}>{text}</Meta>
    </View>
  )
}

const createLook = (text: string, fill: string, border: string) => ({
  text: { color: text },
  plain: { backgroundColor: fill },
  light: {
    backgroundColor: colorString(fill, { alpha: 0.48 }),
    borderWidth: 1,
    borderColor: colorString(border, { alpha: 0.48 }),
  },
})

type Look = ReturnType<typeof createLook>

const looks: Record<StatusLabelType, Look> = {
  aqua: createLook(Tints.aquaDarkest, Tints.aquaLight, Tints.aqua),
  mint: createLook(Tints.mintDarkest, Tints.mintLight, Tints.mint),
  gold: createLook(Tints.goldDarkest, Tints.goldLight, Tints.gold),
  ruby: createLook(Tints.rubyDarkest, Tints.rubyLight, Tints.ruby),
  violet: createLook(Tints.violetDarkest, Tints.violetLight, Tints.violet),
  neutral: createLook(Tints.tealDarkest, Tints.neutral, Tints.neutralDark),
}

/**
 * One line of text is 18 points high, or 14 when small, so the minimum of 24 decides the pill's
 * height in both cases.
 */
const styles = StyleSheet.create({
  pill: {
    maxWidth: '100%',
    minHeight: 24,
    paddingHorizontal: 8,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {
    fontFamily: fontFamily.MEDIUM,
    fontSize: 14,
    fontWeight: '500',
    lineHeight: 18,
    textAlign: 'center',
    textTransform: 'capitalize',
  },
  smallText: { fontSize: 12, lineHeight: 14 },
})
