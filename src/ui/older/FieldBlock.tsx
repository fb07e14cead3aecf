import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Divider } from '@/ui/older/KitDivider'
import { Small } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export interface FieldBlockProps {
  children?: ReactNode
  label?: string
  required?: boolean
  error?: string | null
  /** Only an error draws a line under the field. */
  hideDivider?: boolean
  style?: StyleProp<ViewStyle>
}

/** The frame of the older fields: a label, what is filled in, a line that turns red, and what is wrong. */
export const FieldBlock = ({ children, label, required, error, hideDivider, style }: FieldBlockProps) => (
  <View style={[styles.block, style]}>
    {label !== undefined && <Small style={styles.label}>{required ? `${label}*` : label}</Small>}
    {children}
    {(error || !hideDivider) && <Divider wide color={error ? Tints.error : Tints.neutral} />}
    {error ? <Small style={styles.error}>{error}</Small> : null}
  </View>
)

const styles = StyleSheet.create({
  block: { padding: 2 * Metrics.gridSize, backgroundColor: Tints.neutralLightest },
  label: { color: Tints.neutralDarkest },
  error: { marginTop: Metrics.gridSize, color: Tints.error },
})
