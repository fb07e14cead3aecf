import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { PressArea } from '@/ui/controls/PressArea'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/Header'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Body, Meta, Title } from '@/ui/text/typography'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

// What the screens before and after the editor are made of.

export function LightScreen({ children }: { children: ReactNode }) {
  useScreenStatusBar(Tints.neutralLight, 'dark')
  return <ModalFrame>{children}</ModalFrame>
}

/** A header that only says where back leads. */
export const BackHeader = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Header light style={styles.header}>
    <PressArea onPress={onPress} style={styles.back}>
      <Image source={icons.arrowLeft} style={styles.arrow} />
      <Body style={styles.backText}>{text}</Body>
    </PressArea>
  </Header>
)

interface MessageProps {
  picture: ImageSourcePropType
  title: string
  text?: string
  children?: ReactNode
}

/** Stands in the middle of the screen, and scrolls where that is too low for it. */
export const Message = ({ picture, title, text, children }: MessageProps) => (
  <ScrollView contentContainerStyle={styles.message}>
    <Image source={picture} resizeMode="contain" style={styles.picture} />
    <Title role="heading" numberOfLines={3} style={styles.title}>
      {title}
    </Title>
    {text ? (
      <Meta numberOfLines={10} style={styles.text}>
        {text}
      </Meta>
    ) : null}
    {children}
  </ScrollView>
)

export const MessageButton = (props: { text: string; onPress: () => void }) => (
  <SecondaryButtonDark {...props} style={styles.messageButton} />
)

interface Action {
  text: string
  icon: ImageSourcePropType
  onPress: () => void
}

/** An outlined and a filled button of equal width. One that stands alone has all of it. */
export function Footer({ outlined, filled }: { outlined?: Action | false; filled?: Action | false }) {
  useToastClearance(BUTTON_HEIGHT + 2 * gridSize)
  return (
    <View style={[styles.footer, useTabletMode() && centred]}>
      {outlined ? <SecondaryButtonDark {...outlined} style={[styles.button, styles.outlined]} /> : null}
      {filled ? <PrimaryButton {...filled} style={styles.button} /> : null}
    </View>
  )
}

const { gridSize } = Metrics
const BUTTON_HEIGHT = 48

const styles = StyleSheet.create({
  header: { paddingTop: 2, alignItems: 'flex-start' },
  back: {
    maxWidth: '100%',
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 2 * gridSize,
  },
  arrow: { width: 24, height: 24, marginRight: gridSize, tintColor: Tints.tealDarkest },
  backText: { flexShrink: 1 },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 3 * gridSize },
  picture: { width: 120, height: 120 },
  title: { marginTop: 2 * gridSize, marginBottom: 12, fontSize: 18, lineHeight: 24, textAlign: 'center' },
  text: { maxWidth: Metrics.feedCardMaxWidth, marginBottom: 2 * gridSize, textAlign: 'center' },
  messageButton: { minHeight: 44, marginBottom: gridSize, backgroundColor: Tints.neutralLightest },
  footer: { flexDirection: 'row', gap: gridSize, paddingHorizontal: gridSize, paddingVertical: 2 * gridSize },
  button: { flex: 1, minHeight: BUTTON_HEIGHT, paddingHorizontal: gridSize },
  outlined: { backgroundColor: Tints.neutralLightest },
})
