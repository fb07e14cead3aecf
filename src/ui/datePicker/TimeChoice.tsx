/*
 * Picks hours and minutes by typing in two fields or by pressing in two grids, and reports each
 * change as a new value for the whole date. What is typed is held by the caller as drafts, beside
 * the date: typing passes up both, while a grid or an arrow key passes only a value and so drops
 * the draft of that part. A draft that is too large stays in its field with a message below, while
 * the date returns to the value from before the typing.
 */
import { type RefObject, useRef } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import type { TranslationKey } from '@/localisation/catalogue'
import { setTime } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { selectsOnFocus } from '@/platform/focus'
import { Divider } from '@/ui/bars/Divider'
import { LargeTitle, Small } from '@/ui/text/tokenTexts'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { ChoiceGrid } from './ChoiceGrid'
import { stepOf, twoDigits } from './days'
import { useKeysIn } from './useKeysIn'

/** What is being typed, which may not be a time yet, and the value that it started from. */
interface Draft {
  /**
   * Digits only and not padded, so a typed "9" doesn't turn into "09" before a second digit can
   * follow. Empty once the field is wiped.
   */
  digits: string
  /**
   * Stays the same through all keystrokes of one draft, so that an emptied or refused entry can
   * put it back.
   */
  before: number
}

/**
 * A part without a draft shows the date's own value in two digits.
 */
export type Drafts = { hours?: Draft; minutes?: Draft }

const COUNTS = { hours: 24, minutes: 60 }

/**
 * Without a draft this compares NaN, which is never too large; an empty text counts as 0. For
 * hours 23 passes and 24 doesn't.
 */
const isTooLarge = (draft: Draft | undefined, count: number) => Number(draft?.digits) >= count

/** Such as 24:30 or 12:75. */
export const isNoTime = ({ hours, minutes }: Drafts) =>
  isTooLarge(hours, COUNTS.hours) || isTooLarge(minutes, COUNTS.minutes)

interface TimeChoiceProps {
  drafts: Drafts
  /**
   * Takes a function of the former drafts, so that changes in quick succession can build on each
   * other: a second digit stores the hours' draft, and the move of focus to the minutes then drops
   * it.
   */
  onDrafts: (change: (former: Drafts) => Drafts) => void
  date: Date
  onChange: (date: Date) => void
  onConfirm: () => void
  /** Leaves only the two fields, for where a calendar takes the room. */
  isSmall: boolean
  /** Filled with the hour that the keyboard starts from. */
  cell: RefObject<View | null>
}

/** Hours and minutes on the 24-hour clock: two presses for the usual times, or typed to the minute. */
export function TimeChoice({ drafts, onDrafts, date, onChange, onConfirm, isSmall, cell }: TimeChoiceProps) {
  const minutesField = useRef<TextInput>(null)
  const minutesCell = useRef<View>(null)
  const hours = date.getHours()
  const minutes = date.getMinutes()
  const setDraft = (part: keyof Drafts, draft?: Draft) => onDrafts((former) => ({ ...former, [part]: draft }))
  const change = (part: keyof Drafts, value: number, draft?: Draft) => {
    setDraft(part, draft)
    // Seconds go to zero with each change: 9:41:27 with 30 chosen for the minutes is passed on as
    // 9:30:00.
    onChange(setTime(date, { [part]: value, seconds: 0, milliSeconds: 0 }))
  }
  // Moves wrap around within the part: with six columns, ArrowDown from 22 hours gives (22 + 6 +
  // 24) % 24 = 4. Minutes first go down to a multiple of five, as the grid has no others, so
  // ArrowRight from 43 counts from 40 and gives 45.
  const keysOf = (columns: number, move: (step: number) => void) => (key: string) => {
    const step = stepOf(key, columns)
    if (step) move(step)
    else if (key === 'Enter') onConfirm()
    return step !== undefined || key === 'Enter'
  }
  const fieldOf = (part: keyof Drafts) => ({
    count: COUNTS[part],
    draft: drafts[part],
    onChange: (value: number, draft?: Draft) => change(part, value, draft),
    // Clears the draft without touching the date, which already has the typed value.
    onDropDraft: () => setDraft(part),
    onConfirm,
  })
  return (
    <View>
      <View style={[styles.fields, isSmall && styles.apart]}>
        <TimeField
          {...fieldOf('hours')}
          unit="calls.hours"
          value={hours}
          onFilled={() => minutesField.current?.focus()}
        />
        <LargeTitle style={styles.colon}>:</LargeTitle>
        <TimeField {...fieldOf('minutes')} unit="calls.minutes" value={minutes} passRef={minutesField} />
      </View>
      {isNoTime(drafts) && (
        <Small role="alert" style={styles.refusal}>
          {translate('validation.invalid_time')}
        </Small>
      )}
      {!isSmall && (
        <>
          <ChoiceGrid
            name={translate('calls.hours', { count: hours })}
            columns={6}
            choices={choicesOf('calls.hours', 24, 1)}
            chosen={hours}
            current={hours}
            cell={cell}
            onChoose={(value) => change('hours', value)}
            onKey={keysOf(6, (step) => change('hours', (hours + step + 24) % 24))}
          />
          <Divider wide light style={styles.divider} />
          <ChoiceGrid
            name={translate('calls.minutes', { count: minutes })}
            columns={6}
            choices={choicesOf('calls.minutes', 60, 5)}
            chosen={minutes}
            current={minutes - (minutes % 5)}
            cell={minutesCell}
            onChoose={(value) => change('minutes', value)}
            onKey={keysOf(6, (step) => change('minutes', (minutes - (minutes % 5) + 5 * step + 60) % 60))}
          />
        </>
      )}
    </View>
  )
}

/**
 * `end` itself is left out: 60 by 5 gives twelve choices, from "00" to "55".
 */
const choicesOf = (unit: TranslationKey, end: number, interval: number) =>
  Array.from({ length: end / interval }, (_, index) => {
    const value = index * interval
    return { value, text: twoDigits(value), name: translate(unit, { count: value }) }
  })

interface TimeFieldProps {
  unit: TranslationKey
  value: number
  count: number
  draft?: Draft
  onChange: (value: number, draft?: Draft) => void
  onDropDraft: () => void
  /**
   * Called after two characters that make an acceptable value, never after a refused one; the
   * hours use it to move focus to the minutes.
   */
  onFilled?: () => void
  onConfirm: () => void
  passRef?: RefObject<TextInput | null>
}

function TimeField({ unit, value, count, draft, onChange, onDropDraft, onFilled, onConfirm, passRef }: TimeFieldProps) {
  const own = useRef<TextInput>(null)
  const input = passRef ?? own
  // A refused draft also survives the loss of focus, so the message and the coloured digits remain
  // until it is corrected. Other drafts are dropped then, and "9" becomes "09".
  const isWrong = isTooLarge(draft, count)
  const change = (text: string) => {
    // From 9 o'clock, typing "2" sets 2 and keeps 9 as `before`; "24" then puts 9 back, with "24"
    // still in the field.
    const next = { digits: text.replace(/\D/g, ''), before: draft?.before ?? value }
    // The 2 of a 24 was never meant by itself.
    if (!next.digits || isTooLarge(next, count)) return onChange(next.before, next)
    onChange(Number(next.digits), next)
    // Also after "9:".
    if (text.length === 2) onFilled?.()
  }
  useKeysIn(input, (key) => {
    const step = { ArrowUp: 1, ArrowDown: -1 }[key]
    // Adding `count` keeps the remainder from going negative: ArrowDown from 0 minutes gives 59.
    // After a refused "24" the step starts from the restored value.
    if (step) onChange((value + step + count) % count)
    else if (key === 'Enter') onConfirm()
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
      aria-invalid={isWrong}
      inputMode="numeric"
      maxLength={2}
      {...selectsOnFocus}
      value={draft?.digits ?? twoDigits(value)}
      onChangeText={change}
      onBlur={isWrong ? undefined : onDropDraft}
      style={[styles.field, isWrong && styles.wrong]}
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
  wrong: { color: Tints.error },
  refusal: { marginBottom: gridSize, textAlign: 'center', color: Tints.error },
  colon: { marginHorizontal: gridSize, color: Tints.tealDarkest },
  divider: { marginVertical: gridSize },
})
