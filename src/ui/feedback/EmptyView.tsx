import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { Small, Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export interface EmptyViewProps {
  style?: StyleProp<ViewStyle>
  image?: ImageSourcePropType | null
  title?: string | null
  subTitle?: string | null
  /** The button shows only when it has a text and something to do. */
  buttonTitle?: string | null
  onButtonPress?: (() => void) | null
  buttonStyle?: StyleProp<ViewStyle>
}

/** What a screen shows in place of a list that has nothing in it. `emptyViews` has one for each kind of record. */
export const EmptyView = (props: EmptyViewProps) => {
  const { style, image, title, subTitle, buttonTitle, onButtonPress, buttonStyle } = props
  return (
    <View style={[styles.container, style]}>
      {image ? <Image source={image} resizeMode="contain" style={styles.image} /> : null}
      {title ? <Title style={styles.title}>{title}</Title> : null}
      {subTitle ? <Small style={styles.subTitle}>{subTitle}</Small> : null}
      {buttonTitle && onButtonPress ? (
        <SecondaryButtonDark text={buttonTitle} onPress={() => onButtonPress()} style={[buttonStyle, styles.button]} />
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Tints.neutralLight },
  image: { flexShrink: 1, height: 120, alignSelf: 'center', marginVertical: Metrics.gridSize },
  title: { marginBottom: Metrics.gridSize, color: Tints.tealDarkest },
  subTitle: { marginHorizontal: 28, marginBottom: 12, textAlign: 'center', color: Tints.neutralDarkest },
  button: { minHeight: 34, marginVertical: Metrics.gridSize, backgroundColor: Tints.neutralLightest },
})
