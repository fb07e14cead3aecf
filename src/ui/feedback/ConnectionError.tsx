/*
 * Shows a failed request as a centred column of picture, title, optional explanation and retry
 * button. The small components each lay a caller's style over their own, and `RequestFailed` puts
 * them together with fixed texts. It holds no state: a press calls `onRetry`, and the caller
 * replaces this view once it has something else to show.
 */
import type { ReactNode } from 'react'
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { emptystates } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { PrimaryButtonDark } from '@/ui/buttons/PrimaryButton'
import { Small, Title as TitleText } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface ConnectionErrorProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A request that failed, built from its parts; `RequestFailed` is the form that screens show. */
const ConnectionError = ({ children, style }: ConnectionErrorProps) => (
  <View style={[styles.container, style]}>{children}</View>
)

/**
 * `contain` keeps the proportions when the picture gets less than its full height.
 */
const Picture = ({ source, style }: { source: ImageSourcePropType; style?: StyleProp<ImageStyle> }) => (
  <Image source={source} resizeMode="contain" style={[styles.image, style]} />
)

/**
 * Shared by the title and the line below it. `style` comes after the part's own, so a caller can
 * change one margin and keep the rest.
 */
interface TextProps {
  children?: ReactNode
  style?: StyleProp<TextStyle>
}

const Title = ({ children, style }: TextProps) => <TitleText style={[styles.title, style]}>{children}</TitleText>

const SubTitle = ({ children, style }: TextProps) => <Small style={[styles.subTitle, style]}>{children}</Small>

ConnectionError.Image = Picture
ConnectionError.Title = Title
ConnectionError.SubTitle = SubTitle
ConnectionError.RefreshButton = PrimaryButtonDark

interface RequestFailedProps {
  /** What went wrong, where that is known. */
  message?: string
  /**
   * Called without arguments, so a function that takes optional ones can be passed without getting
   * the press event as the first.
   */
  onRetry: () => void
  /**
   * Lands on the outer container, for instance to replace its full height.
   */
  style?: StyleProp<ViewStyle>
}

/** "Something went wrong", and a button that asks again. */
export const RequestFailed = ({ message, onRetry, style }: RequestFailedProps) => (
  <ConnectionError style={style}>
    <Picture source={emptystates.emptyBlueprint} />
    <Title>{translate('communication.something_went_wrong')}</Title>
    {message ? <SubTitle style={styles.message}>{message}</SubTitle> : null}
    <PrimaryButtonDark text={translate('alert.retry')} onPress={() => onRetry()} />
  </ConnectionError>
)

/**
 * The margins of `message` keep the distance to the button the same with and without it. The title
 * leaves 4 grid units below itself; −2 above the message makes that 2, and its own 4 below lead to
 * the button. They win over the `marginVertical` of `subTitle`, as a single edge counts before a
 * pair. On a low screen the picture is what shrinks, from its height of 120.
 */
const styles = StyleSheet.create({
  container: { height: '100%', alignItems: 'center', justifyContent: 'center', backgroundColor: Tints.neutralLight },
  image: { flexShrink: 1, height: 120, alignSelf: 'center' },
  title: { marginVertical: 4 * Metrics.gridSize, color: Tints.tealDarkest },
  message: { marginTop: -2 * Metrics.gridSize, marginBottom: 4 * Metrics.gridSize },
  subTitle: {
    marginVertical: 2 * Metrics.gridSize,
    marginHorizontal: 4 * Metrics.gridSize,
    textAlign: 'center',
    color: Tints.tealDarkest,
  },
})
