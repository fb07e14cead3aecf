/*
 * Fills the space left to it and centres whatever the caller puts inside. The picture and the
 * sentence hang on the component itself, so one import brings all three, and the caller decides
 * which of them appear and in what order.
 */
import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** The simpler empty state of search results and files: a picture, a sentence, and what the screen adds to them. */
export const EmptyView = ({ children }: { children?: ReactNode }) => <View style={styles.container}>{children}</View>

const Icon = ({ source }: { source: ImageSourcePropType }) => <Image source={source} />

/**
 * A line count of 0 means no limit in React Native, so a long sentence wraps instead of being cut
 * off.
 */
const Message = ({ children }: { children?: ReactNode }) => (
  <Body numberOfLines={0} style={styles.message}>
    {children}
  </Body>
)

EmptyView.Icon = Icon
EmptyView.Message = Message

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Tints.neutralLight },
  message: {
    marginVertical: Metrics.gridSize,
    marginHorizontal: 2 * Metrics.gridSize,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
    color: Tints.neutralDarkest,
  },
})
