/*
 * Stacks extra info in one column, giving each entry a box of its own; `entriesOf` first turns a
 * single entry or none into a list.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { Tints } from '@/ui/tokens/tints'

/** Texts, which are drawn as extra info, and elements, which are drawn as they are. */
export type ExtraInfoEntries = ReactNode | readonly ReactNode[]

/**
 * A single falsy entry, such as null or an empty text, gives an empty list. An array is passed on
 * unfiltered, so ['a', null] draws two boxes, the second with nothing in it.
 */
export const entriesOf = (entries: ExtraInfoEntries): readonly ReactNode[] =>
  Array.isArray(entries) ? entries : entries ? [entries as ReactNode] : []

interface ExtraInfoListProps {
  extraInfo?: ExtraInfoEntries
  textColor?: string
  style?: StyleProp<ViewStyle>
}

export const ExtraInfoList = ({ extraInfo, textColor = Tints.neutralDarkest, style }: ExtraInfoListProps) => (
  <View style={style}>
    {entriesOf(extraInfo).map((entry, index) => (
      <View key={index} style={styles.entry}>
        {typeof entry === 'string' ? <ExtraInfo text={entry} textColor={textColor} /> : entry}
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  entry: { flexShrink: 1, maxWidth: '100%', justifyContent: 'center', paddingRight: 10 },
})
