/*
 * Lays out the quick actions that it is given as children: one alone becomes a wide button, and
 * more stand side by side with lines between them. What doesn't fit is moved to a bottom sheet,
 * whose open state is held here. The "More" entry opens it; a choice in it, a cancel or a press
 * outside closes it.
 */
import { Children, Fragment, isValidElement, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { centred } from '@/ui/layout/centred'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { BottomSheetOption, Option } from './Option'
import { type OptionProps, splitOptions, types } from './options'

/**
 * The row of actions under the header of a detail screen. Its children are `Option`s, of which the missing ones are
 * skipped: `{canCall && <QuickOptions.Option … />}`.
 */
export function QuickOptions({ children }: { children?: ReactNode }) {
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const closeSheet = () => setIsSheetOpen(false)

  // `Children.toArray` flattens arrays and drops null, undefined and booleans. Of the elements
  // only the props are kept, and they are drawn anew in the form that fits, so a component wrapped
  // around an `Option` would have its own props read instead.
  const options = Children.toArray(children)
    .filter((child) => isValidElement<OptionProps>(child))
    .map(({ props }) => props)
  // Four options give a row of two and a sheet of two, and "More" becomes the third in the row.
  // With three the sheet is empty and "More" is left out.
  const { row, sheet } = splitOptions(options)
  // Without options `only` is undefined, and the band is drawn with nothing in its row.
  const [only, ...others] = row
  const more: OptionProps = {
    type: types.MORE,
    title: translate('communication.more'),
    onPress: () => setIsSheetOpen(true),
  }

  return (
    <View style={styles.band}>
      {only && others.length === 0 ? (
        <WideOption {...only} />
      ) : (
        [...row, ...(sheet.length > 0 ? [more] : [])].map((option, index) => (
          <Fragment key={index}>
            {index > 0 && <Separator />}
            <Option {...option} />
          </Fragment>
        ))
      )}
      <BottomSheet isOpen={isSheetOpen} title={more.title} onCancel={closeSheet} onPressOutside={closeSheet}>
        {sheet.map((option, index) => (
          <Fragment key={index}>
            {index > 0 && <Divider />}
            <BottomSheetOption {...option} onCloseBottomSheet={closeSheet} />
          </Fragment>
        ))}
      </BottomSheet>
    </View>
  )
}

QuickOptions.Option = Option

/**
 * The single option gets no picture, so its `type` goes unused. `disabledStylingOnly` changes just
 * the colour of the text, and the press still arrives.
 */
const WideOption = ({ title, onPress, disabled = false, disabledStylingOnly = false }: OptionProps) => (
  <PrimaryButton
    text={title}
    onPress={() => onPress()}
    disabled={disabled}
    backgroundColor={Tints.neutralLightest}
    textColor={disabled || disabledStylingOnly ? Tints.neutralDark : Tints.tealDarkest}
    style={styles.wide}
  />
)

const Separator = () => <View style={styles.separator} />

const styles = StyleSheet.create({
  band: { ...centred, flexDirection: 'row', justifyContent: 'center', paddingVertical: 12 },
  wide: { flex: 1, marginHorizontal: 2 * Metrics.gridSize, borderWidth: 1, borderColor: Tints.neutralDark },
  separator: { width: 1, backgroundColor: Tints.neutralDark },
})
