/*
 * Frames a group of samples: a small caption above a box that holds the children. The other
 * sections use it to keep their variants apart.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { XtraSmall } from '@/ui/text/tokenTexts'
import { Tints } from '@/ui/tokens/tints'

interface ExampleProps {
  name: string
  children: ReactNode
  /** Puts the parts side by side. */
  row?: boolean
  /**
   * Its style comes last in the array, so its background replaces the light one from `parts`; it
   * can be combined with `row`.
   */
  dark?: boolean
}

/** A named group of variants. */
export const Example = ({ name, children, row, dark }: ExampleProps) => (
  <View style={styles.example}>
    <XtraSmall style={styles.name}>{name}</XtraSmall>
    <View style={[styles.parts, row && styles.row, dark && styles.dark]}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  example: { marginTop: 16 },
  name: { marginHorizontal: 16, marginBottom: 4, color: Tints.neutralDarkest },
  parts: { backgroundColor: Tints.neutralLightest },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, padding: 16 },
  dark: { backgroundColor: Tints.tealDarkest },
})
