import { createContext, type ReactNode, use } from 'react'
import { Image, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { errorLines, hideRefusals } from '@/core/errors'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface BoxProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/**
 * The red box in which forms and detail screens say what went wrong. It hides the language's own `Error` in a module
 * that imports it; `ErrorMessages` draws the whole box for a failure.
 */
export const Error = ({ children, style }: BoxProps) => (
  <View role="alert" style={[styles.box, style]}>
    {children}
  </View>
)

const Container = ({ children, style }: BoxProps) => <View style={[styles.container, style]}>{children}</View>

const Icon = () => (
  <View style={styles.iconContainer}>
    <Image source={icons.warningBadged} style={styles.icon} />
  </View>
)

const Message = ({ children, style }: { children?: ReactNode; style?: StyleProp<TextStyle> }) => (
  <Meta numberOfLines={3} style={[styles.message, style]}>
    {children}
  </Meta>
)

Error.Container = Container
Error.Icon = Icon
Error.Message = Message

/** Around a screen that says of a missing right only that nothing was saved. */
export const HidesRefusals = createContext(false)

/** The box with one line for each thing that the service said, or with one for a failure that says nothing. */
export const ErrorMessages = ({ error, style }: { error: unknown; style?: StyleProp<ViewStyle> }) =>
  error ? (
    <Error style={style}>
      {errorLines(use(HidesRefusals) ? hideRefusals(error) : error).map((line, index) => (
        <Container key={index}>
          <Icon />
          <Message>{line}</Message>
        </Container>
      ))}
    </Error>
  ) : null

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    marginHorizontal: 2 * Metrics.gridSize,
    padding: Metrics.gridSize,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: Tints.rubyDark,
    backgroundColor: Tints.rubyLightest,
  },
  container: { flexDirection: 'row' },
  iconContainer: { paddingTop: 2, paddingHorizontal: Metrics.gridSize },
  icon: { width: Metrics.iconSize.small, height: Metrics.iconSize.small, tintColor: Tints.rubyDarkest },
  message: { flex: 1, paddingRight: Metrics.gridSize, color: Tints.rubyDarkest },
})
