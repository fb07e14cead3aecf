import { type RefObject, useRef, useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import type { TranslationKey } from '@/localisation/catalogue'
import { setTime } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { LargeTitle } from '@/ui/text/tokenTexts'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { ChoiceGrid } from './ChoiceGrid'
import { stepOf, twoDigits } from './days'
import { useKeysIn } from './useKeysIn'

interface TimeChoiceProps {
  date: Date
  onChange: (date: Date) => void
  onConfirm: () => void
  /** Leaves only the two fields, for where a calendar takes the room. */
  isSmall: boolean
  /** Filled with the hour that the keyboard starts from. */
  cell: RefObject<View | null>
}

/** Hours and minutes on the 24-hour clock: two presses for the usual times, or typed to the minute. */
export function TimeChoice({ date, onChange, onConfirm, isSmall, cell }: TimeChoiceProps) {
  const minutesField = useRef<TextInput>(null)
  const minutesCell = useRef<View>(null)
  const hours = date.getHours()
  const minutes = date.getMinutes()
  const change = (part: { hours?: number; minutes?: number }) =>
    onChange(setTime(date, { ...part, seconds: 0, milliSeconds: 0 }))
  const keysOf = (columns: number, move: (step: number) => void) => (key: string) => {
    const step = stepOf(key, columns)
    if (step) move(step)
    else if (key === 'Enter') onConfirm()
    return step !== undefined || key === 'Enter'
  }
  const field = { onConfirm }
  return (
    <View>
      <View style={[styles.fields, isSmall && styles.apart]}>
        <TimeField
          {...field}
          unit="calls.hours"
          value={hours}
          count={24}
          onChange={(value) => change({ hours: value })}
          onFilled={() => minutesField.current?.focus()}
        />
        <LargeTitle style={styles.colon}>:</LargeTitle>
        <TimeField
          {...field}
          unit="calls.minutes"
          value={minutes}
          count={60}
          onChange={(value) => change({ minutes: value })}
          passRef={minutesField}
        />
      </View>
      {!isSmall && (
        <>
          <ChoiceGrid
            name={translate('calls.hours', { count: hours })}
            columns={6}
            choices={choicesOf('calls.hours', 24, 1)}
            chosen={hours}
            current={hours}
            cell={cell}
            onChoose={(value) => change({ hours: value })}
            onKey={keysOf(6, (step) => change({ hours: (hours + step + 24) % 24 }))}
          />
          <Divider wide light style={styles.divider} />
          <ChoiceGrid
            name={translate('calls.minutes', { count: minutes })}
            columns={6}
            choices={choicesOf('calls.minutes', 60, 5)}
            chosen={minutes}
            current={minutes - (minutes % 5)}
            cell={minutesCell}
            onChoose={(value) => change({ minutes: value })}
            onKey={keysOf(6, (step) => change({ minutes: (minutes - (minutes % 5) + 5 * step + 60) % 60 }))}
          />
        </>
      )}
    </View>
  )
}

const choicesOf = (unit: TranslationKey, end: number, interval: number) =>
  Array.from({ length: end / interval }, (_, index) => {
    const value = index * interval
    return { value, text: twoDigits(value), name: translate(unit, { count: value }) }
  })

interface TimeFieldProps {
  unit: TranslationKey
  value: number
  count: number
  onChange: (value: number) => void
  onFilled?: () => void
  onConfirm: () => void
  passRef?: RefObject<TextInput | null>
}

function TimeField({ unit, value, count, onChange, onFilled, onConfirm, passRef }: TimeFieldProps) {
  const own = useRef<TextInput>(null)
  const input = passRef ?? own
  /** What is being typed, which may not be a time yet. */
  const [draft, setDraft] = useState<string>()
  const change = (text: string) => {
    const digits = text.replace(/\D/g, '')
    setDraft(digits)
    if (!digits || Number(digits) >= count) return
    onChange(Number(digits))
    if (digits.length === 2) onFilled?.()
  }
  useKeysIn(input, (key) => {
    const step = { ArrowUp: 1, ArrowDown: -1 }[key]
    if (step) {
      setDraft(undefined)
      onChange((value + step + count) % count)
    } else if (key === 'Enter') onConfirm()
    else return false
    return true
  })
  return (
    <TextInput
      ref={input}
      role="spinbutton"
      aria-label={translate(unit, { count: value })}
      aria-valuenow={value}
      aria-valuemin={0}
      aria-valuemax={count - 1}
      inputMode="numeric"
      maxLength={2}
      selectTextOnFocus
      value={draft ?? twoDigits(value)}
      onChangeText={change}
      onBlur={() => setDraft(undefined)}
      style={styles.field}
    />
  )
}

const { gridSize } = Metrics

const styles = StyleSheet.create({
  fields: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 2 * gridSize,
    paddingTop: 2,
  },
  apart: { marginTop: 2 * gridSize },
  field: {
    ...FontStyles.largeTitle,
    width: 9 * gridSize,
    height: 7 * gridSize,
    borderRadius: gridSize,
    textAlign: 'center',
    color: Tints.tealDarkest,
    backgroundColor: Tints.neutralLight,
    fontVariant: ['tabular-nums'],
  },
  colon: { marginHorizontal: gridSize, color: Tints.tealDarkest },
  divider: { marginVertical: gridSize },
})
