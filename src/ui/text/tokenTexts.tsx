import { Text, type TextProps, type TextStyle } from 'react-native'
import { FontStyles } from '@/ui/tokens/fonts'

/**
 * Texts that bring face, size, weight and line height and nothing else: they take the colour they are given and wrap
 * over as many lines as they need. `typography` has the texts of rows and headers, some under the same names.
 */
export const createTextComponent = (textStyle: TextStyle) =>
  function TokenText({ style, ...rest }: TextProps) {
    return <Text ellipsizeMode="tail" {...rest} style={[textStyle, style]} />
  }

export const LargeTitle = createTextComponent(FontStyles.largeTitle)
export const Title = createTextComponent(FontStyles.title)
export const SectionTitle = createTextComponent(FontStyles.sectionTitle)
export const Body = createTextComponent(FontStyles.body)
export const Small = createTextComponent(FontStyles.small)
export const SmallBold = createTextComponent(FontStyles.smallBold)
export const XtraSmall = createTextComponent(FontStyles.xtraSmall)
export const XtraSmallBold = createTextComponent(FontStyles.xtraSmallBold)
export const XxtraSmall = createTextComponent(FontStyles.xxtraSmall)
