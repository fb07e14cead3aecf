/*
 * Stacks a picture, a heading, an optional text and the caller's children in the middle of a
 * scroll view. `MessageButton` is a button with fitting measures, which a caller can pass among
 * those children.
 */
import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export interface MessageProps {
  picture: ImageSourcePropType
  title: string
  /**
   * False, undefined and an empty string all leave the text out, so a caller can write a condition
   * followed by `&&` and the string.
   */
  text?: string | false
  /** What may follow. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Says one thing in the middle of a screen, and scrolls where that is too low for it. */
export const Message = ({ picture, title, text, children, style }: MessageProps) => (
  <ScrollView contentContainerStyle={[styles.message, style]}>
    <Image source={picture} resizeMode="contain" style={styles.picture} />
    <Title role="heading" numberOfLines={0} style={styles.title}>
      {title}
    </Title>
    {text ? (
      <Meta numberOfLines={0} style={styles.text}>
        {text}
      </Meta>
    ) : null}
    {children}
  </ScrollView>
)

/**
 * The style comes after the spread props, so the measures and the ground set here hold whatever is
 * passed.
 */
export const MessageButton = (props: { text: string; onPress: () => void }) => (
  <SecondaryButtonDark {...props} style={styles.button} />
)

/**
 * The content has `flexGrow` and not a fixed height: it fills the window when it is short, which
 * gives the centring room to work, and grows past the window when it is tall, which makes it
 * scroll.
 */
const styles = StyleSheet.create({
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 3 * Metrics.gridSize },
  picture: { width: 120, height: 120 },
  title: { marginTop: 2 * Metrics.gridSize, marginBottom: 12, fontSize: 18, lineHeight: 24, textAlign: 'center' },
  text: { maxWidth: Metrics.feedCardMaxWidth, marginBottom: 2 * Metrics.gridSize, textAlign: 'center' },
  button: { minHeight: 44, marginBottom: Metrics.gridSize, backgroundColor: Tints.neutralLightest },
})
