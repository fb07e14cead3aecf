/*
 * Holds a picked value back in a panel of wheels until it is confirmed. Turning the wheels changes
 * only local state; "Done" and "Clear" pass their result to `onChangeDate` and then close, while a
 * press outside the panel closes without reporting anything. A `date` that changes from outside
 * meanwhile replaces what was picked.
 */
import { type ComponentType, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { getCurrentLocale, languageOf } from '@/localisation/locale'
import { translate } from '@/localisation/translate'
import type { DateSpinnerProps, PickerMode } from '@/platform/datePicker.types'
import { useViewChange } from '@/ui/kit/useViewChange'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { dateOf } from './days'
import type { DatePickerModalProps } from './types'

interface SpinnerPanelProps<Value extends Date | string> extends DatePickerModalProps<Value> {
  pickerMode: PickerMode
  Spinner: ComponentType<DateSpinnerProps>
}

/** The wheels of iOS at the foot of the screen. What they show counts only after "Done". */
export function SpinnerPanel<Value extends Date | string>(props: SpinnerPanelProps<Value>) {
  const { date, pickerMode, title, isClearable = true, onChangeDate, handleClosePicker, Spinner } = props
  // Fixed at the first render, so that an empty `date` falls back to one and the same moment, at
  // the start and also when the value is emptied later.
  const [opened] = useState(() => new Date())
  const [selected, setSelected] = useState<Value | Date>(date ?? opened)
  // Another value from outside takes the place of what the wheels show; the same one in a new object doesn't.
  const given = date instanceof Date ? date.getTime() : date
  const [shown, setShown] = useState(given)
  // `Object.is` and not `!==`: an unreadable Date gives NaN, which is unequal to itself and would
  // set state at each render without end.
  if (!Object.is(given, shown)) {
    // State set while rendering makes React start this component over before it draws the
    // children, so the wheels don't first get the old value.
    setShown(given)
    setSelected(date ?? opened)
  }
  useViewChange()
  // With the wheels untouched, `selected` is still the given `date`, a text included, or the
  // moment of opening if there was none.
  const finish = (result: Value | Date | null) => {
    onChangeDate(result)
    handleClosePicker()
  }
  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable accessible={false} onPress={handleClosePicker} style={styles.outside} />
      <SafeAreaView edges={['bottom']} accessibilityViewIsModal style={styles.panel}>
        <View style={styles.bar}>
          <View style={styles.side}>
            {isClearable && <Body onPress={() => finish(null)}>{translate('communication.clear')}</Body>}
          </View>
          {title ? <Meta>{title}</Meta> : null}
          <View style={[styles.side, styles.end]}>
            <Body onPress={() => finish(selected)}>{translate('done')}</Body>
          </View>
        </View>
        <Spinner
          value={dateOf(selected)}
          mode={pickerMode}
          locale={clockLocale(props.locale ?? getCurrentLocale(), props.is24Hour)}
          onChange={setSelected}
        />
      </SafeAreaView>
    </View>
  )
}

/** The locale decides on the clock of the wheels; of the app's languages only American English has twelve hours. */
const clockLocale = (locale: string, is24Hour?: boolean) => (is24Hour && languageOf(locale) === 'en' ? 'en-GB' : locale)

const styles = StyleSheet.create({
  outside: { flex: 1 },
  panel: { backgroundColor: Tints.neutralLightest },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    paddingHorizontal: 2 * Metrics.gridSize,
    borderTopWidth: 1,
    borderTopColor: Tints.neutral,
  },
  side: { flex: 1, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
})
