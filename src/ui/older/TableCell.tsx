/*
 * Lays out one list row: left accessory, label with facts, right accessory and chevron, with an
 * optional divider below. `TableCell` takes the padding from `verticalPadding`, which looks at the
 * same props, and leaves the facts to `Facts`, which shortens the list. The whole row lies in one
 * `PressArea`, so a press on the label or chevron belongs to `onPress`.
 */
import type { ReactNode } from 'react'
import { Image, type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/older/KitDivider'
import { PressArea } from '@/ui/controls/PressArea'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { Body, Small } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { entriesOf, type ExtraInfoEntries, ExtraInfoList } from './ExtraInfoList'

export interface TableCellProps {
  label?: string
  numberOfLines?: number
  /**
   * Applied after the light or dark label colour, so a colour given here wins.
   */
  labelStyle?: StyleProp<TextStyle>
  small?: boolean
  /** For dark backgrounds. */
  dark?: boolean
  /** Facts under the label; of a list the first three, and how many more there are. */
  extraInfo?: ExtraInfoEntries
  leftAccessory?: ReactNode
  leftAccessoryStyle?: StyleProp<ViewStyle>
  /**
   * Placed between the texts and the chevron without a wrapper, so it brings its own margins.
   */
  rightAccessory?: ReactNode
  chevron?: boolean
  chevronStyle?: StyleProp<ImageStyle>
  /** Lies over the right end of the label. */
  statusComponent?: ReactNode
  divider?: boolean
  dividerColor?: string
  /**
   * Has no effect on a `small` row, which keeps its own padding.
   */
  noVerticalPadding?: boolean
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  /**
   * Goes on the column that holds the row and its divider, while `style` goes on the press area
   * around it and can replace the light background.
   */
  innerStyle?: StyleProp<ViewStyle>
}

/**
 * Both the cut of the list and the number behind the plus sign come from this, so they stay in
 * step.
 */
const SHOWN_FACTS = 3

/** The older row: a label with facts under it. Most lists are made of the `TableCell` in `rows`. */
export function TableCell(props: TableCellProps) {
  const { label, numberOfLines = 1, labelStyle, small, dark, extraInfo, leftAccessory, rightAccessory } = props
  const { chevron, statusComponent, divider, dividerColor = Tints.tealLight, onPress } = props
  const Label = small ? Small : Body
  return (
    <PressArea onPress={onPress} style={[!dark && styles.light, props.style]}>
      <View style={[styles.column, props.innerStyle]}>
        <View style={[styles.row, { paddingVertical: verticalPadding(props) }]}>
          {leftAccessory && <View style={[styles.leftAccessory, props.leftAccessoryStyle]}>{leftAccessory}</View>}
          <View style={styles.texts}>
            <Label numberOfLines={numberOfLines} style={[dark ? styles.labelOnDark : styles.label, labelStyle]}>
              {label}
            </Label>
            <Facts extraInfo={extraInfo} />
            {statusComponent && <View style={styles.status}>{statusComponent}</View>}
          </View>
          {rightAccessory}
          {chevron && <Image source={icons.chevronRight} style={[styles.chevron, props.chevronStyle]} />}
        </View>
        {divider && <Divider wide color={dividerColor} />}
      </View>
    </PressArea>
  )
}

/**
 * The order of the checks decides. In units of `gridSize`, a small row gets 1.5, one without
 * padding 0, one with facts and no left accessory 1, and any other 2. Facts make the row taller,
 * so it needs less space around them, but a left accessory keeps the full padding.
 */
function verticalPadding({ small, noVerticalPadding, extraInfo, leftAccessory }: TableCellProps) {
  if (small) return 1.5 * Metrics.gridSize
  if (noVerticalPadding) return 0
  return extraInfo && !leftAccessory ? Metrics.gridSize : 2 * Metrics.gridSize
}

/**
 * Five facts give three and a "+ 2" behind them. With three, `more` is 0, and with two it is -1,
 * so nothing is added.
 */
function Facts({ extraInfo }: Pick<TableCellProps, 'extraInfo'>) {
  const facts = entriesOf(extraInfo)
  const more = facts.length - SHOWN_FACTS
  // Without facts there is no view at all, so its top margin doesn't push the label up.
  if (facts.length === 0) return null
  return (
    <View style={styles.facts}>
      <ExtraInfoList extraInfo={facts.slice(0, SHOWN_FACTS)} style={styles.factList} />
      {more > 0 && <ExtraInfo text={`+ ${more} ${translate('header.more')}`} />}
    </View>
  )
}

/**
 * `texts` takes the width that is left, which moves the right accessory and chevron to the end.
 * `status` is taken out of the flow, so it doesn't narrow the label but covers its end.
 */
const styles = StyleSheet.create({
  light: { backgroundColor: Tints.neutralLightest },
  column: { minHeight: 48, paddingHorizontal: 2 * Metrics.gridSize },
  row: { flexDirection: 'row', alignItems: 'center' },
  leftAccessory: { alignItems: 'flex-start', justifyContent: 'flex-start', marginRight: 2 * Metrics.gridSize },
  texts: { flex: 1 },
  label: { color: Tints.tealDarkest },
  labelOnDark: { color: Tints.neutralLightest },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginTop: 4 },
  factList: { flexDirection: 'row', flexWrap: 'wrap', maxWidth: '100%', flexShrink: 1, alignItems: 'center' },
  status: { position: 'absolute', top: 0, right: 0, bottom: 0, justifyContent: 'center', paddingLeft: 60 },
  chevron: {
    width: Metrics.iconSize.large,
    height: Metrics.iconSize.large,
    marginLeft: 2 * Metrics.gridSize,
    tintColor: Tints.neutralDark,
  },
})
