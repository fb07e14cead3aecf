/*
 * Shows in a bar which activity filter is on, and offers the options in a bottom sheet. The chosen
 * filter belongs to the parent: it comes in as `activeFilter` and a choice goes out through
 * `onChange`, so the bar changes only once the parent passes the new value back. The one thing
 * kept here is whether the sheet is open. Options run through `inOrder` before they are drawn as
 * `TypeFilterOption` rows, whose press comes back to `choose`.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { sortBy } from '@/core/kit/sortBy'
import type { FilterOption } from '@/extensions/activity/kinds'
import { colorsByCode, filterIcon } from '@/extensions/activity/look'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { PressArea } from '@/ui/controls/PressArea'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { TableCell } from '@/ui/rows/TableCell'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Body } from '@/ui/text/typography'
import { BaseStyles } from '@/ui/tokens/baseStyles'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface TypeFilterProps {
  /**
   * `labelKey` serves as the React key of a row, so no two options may share one.
   */
  options: readonly FilterOption[]
  /**
   * Undefined means no filter: the bar keeps its neutral colours and has no clear button.
   */
  activeFilter: FilterOption | undefined
  /** Gets nothing when the filter is cleared. */
  onChange: (option?: FilterOption) => void
}

/** The bar above the timeline, and the sheet that it opens. */
export function TypeFilter({ options, activeFilter, onChange }: TypeFilterProps) {
  const { hasReachedMaxWidth } = useDimensionInfo()
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  // Gets the whole option back from the row, not a key, so nothing has to be looked up.
  const choose = (option: FilterOption) => {
    close()
    onChange(option)
  }
  // `false` below the maximum width, which React Native skips in a style array.
  const wide = hasReachedMaxWidth && [BaseStyles.borderRadiusStyle, BaseStyles.marginTopStyle]

  // The options are sorted anew at every drawing, also while the sheet is closed. Two names are
  // compared by character codes: "Call" against "Email" gives 0 - 1 = -1, so "Call" comes first,
  // and capitals precede small letters.
  return (
    <>
      <View style={[styles.bar, activeFilter && styles.activeBar, wide]}>
        <PressArea onPress={() => setIsOpen(true)} style={styles.opener}>
          <View style={[styles.box, activeFilter && styles.activeBox]}>
            <Image
              source={activeFilter ? icons.filterFilled : icons.filter}
              style={activeFilter ? styles.activeIcon : styles.icon}
            />
          </View>
          <Body style={[styles.label, activeFilter && styles.activeLabel]}>
            {translate(activeFilter?.labelKey ?? 'activity_feed.no_active_filter')}
          </Body>
        </PressArea>
        {activeFilter && (
          <PressArea accessibilityLabel={translate('communication.clear')} onPress={onChange} style={styles.clear}>
            <Image source={icons.close} style={styles.clearIcon} />
          </PressArea>
        )}
      </View>
      <BottomSheet
        isOpen={isOpen}
        title={translate('activity_feed.filter_on_activity')}
        onCancel={close}
        onPressOutside={close}
      >
        {inOrder(options).map((option, place) => (
          <View key={option.labelKey}>
            {place > 0 && <Divider />}
            <TypeFilterOption option={option} onPress={choose} />
          </View>
        ))}
      </BottomSheet>
    </>
  )
}

/** The groups as they come, then the single kinds by their names. */
const inOrder = (options: readonly FilterOption[]) => [
  ...options.filter((option) => 'group' in option),
  ...sortBy(
    options.filter((option) => 'iconType' in option),
    ({ labelKey }) => translate(labelKey),
    (first, second) => Number(first > second) - Number(first < second),
  ),
]

/**
 * The `in` test tells the two forms of an option apart. The group `CONVERSATION` gets a mint dot,
 * the single kind `call` the icon `phoneFilledSmall`.
 */
const TypeFilterOption = ({ option, onPress }: { option: FilterOption; onPress: (option: FilterOption) => void }) => (
  <TableCell id={option} onPress={onPress}>
    <View style={styles.mark}>
      {'group' in option ? (
        <View style={[styles.dot, { backgroundColor: colorsByCode[option.group] }]} />
      ) : (
        <Image source={icons[filterIcon(option.iconType)]} style={styles.optionIcon} />
      )}
    </View>
    <Body style={styles.label}>{translate(option.labelKey)}</Body>
  </TableCell>
)

const padding = 2 * Metrics.gridSize

/**
 * `activeBar`, `activeBox` and `activeLabel` follow their base style in an array, so they name
 * only the colours that differ; `activeIcon` replaces `icon` instead.
 */
const styles = StyleSheet.create({
  bar: {
    ...centred,
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: Tints.neutral,
    backgroundColor: Tints.neutralLight,
  },
  activeBar: { borderColor: Tints.mint, backgroundColor: Tints.mintLightest },
  opener: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: padding, paddingVertical: 10 },
  box: {
    width: 36,
    height: 36,
    marginRight: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Tints.neutralDark,
  },
  activeBox: { borderColor: Tints.mint, backgroundColor: Tints.mint },
  icon: { tintColor: Tints.teal },
  activeIcon: { tintColor: Tints.neutralLightest },
  label: { flex: 1 },
  activeLabel: { color: Tints.mintDark },
  clear: { justifyContent: 'center', padding },
  clearIcon: { tintColor: Tints.mint },
  mark: { width: Metrics.iconSize.small, marginLeft: Metrics.gridSize, marginRight: padding, alignItems: 'center' },
  dot: { width: 8, height: 8, borderRadius: 4 },
  optionIcon: { tintColor: Tints.tealDarkest },
})
