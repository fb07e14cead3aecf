/*
 * Edits a duration as three number boxes over values that the caller owns. Typed text goes through
 * `change`, which reduces it to a number and reports the whole duration; the new props come back
 * through `write` as padded text. `moveOn` shifts the focus by way of the refs in `boxes`. Parts
 * are not carried over or limited to 59, so 75 minutes stays 75 minutes.
 */
import { Fragment, useRef } from 'react'
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { selectsOnFocus } from '@/platform/focus'
import { Divider } from '@/ui/older/KitDivider'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * This order sets both the order of the boxes and where `moveOn` goes next.
 */
const parts = ['hours', 'minutes', 'seconds'] as const
type Part = (typeof parts)[number]
export type DurationParts = { readonly [P in Part]: number | null }

interface InputDurationProps extends Partial<DurationParts>, Omit<TextInputProps, 'onChange' | 'style' | 'value'> {
  label: string
  required?: boolean
  onChange: (duration: DurationParts) => void
  error?: string | null
  placeholderHours?: string
  placeholderMinutes?: string
  placeholderSeconds?: string
  style?: StyleProp<ViewStyle>
}

/** Two digits at least; nothing for none, so that the placeholder shows. */
const write = (value: number | null | undefined) => (value ? String(value).padStart(2, '0') : '')

/** Hours, minutes and seconds in three boxes. Two digits, or the return key, lead on to the next box. */
export function InputDuration(props: InputDurationProps) {
  // A part that isn't passed becomes null, so `onChange` reports all three parts each time.
  const { label, required, hours = null, minutes = null, seconds = null, onChange, error, style, ...rest } = props
  const { placeholderHours = '00', placeholderMinutes = '00', placeholderSeconds = '00', ...input } = rest
  const { fontScale } = useWindowDimensions()
  const boxes = useRef<{ [P in Part]?: TextInput | null }>({})
  const duration: DurationParts = { hours, minutes, seconds }
  const placeholders = { hours: placeholderHours, minutes: placeholderMinutes, seconds: placeholderSeconds }

  const moveOn = (part: Part) => {
    // After the seconds the index is 3, which gives undefined; the focus then leaves the field
    // instead of moving on.
    const next = parts[parts.indexOf(part) + 1]
    if (next) boxes.current[next]?.focus()
    else boxes.current[part]?.blur()
  }
  const change = (part: Part, text: string) => {
    // Drops everything but digits, so '1.' gives 1. An emptied box gives 0, not null, because
    // `Number('')` is 0.
    const value = Number(text.replace(/\D/g, ''))
    onChange({ ...duration, [part]: value })
    // Tests the number, not the length of the text. Typing 7 reports 7 and the box shows '07', so
    // the focus stays; a 5 after it makes '075', which is 75 and moves on. That is why a box takes
    // three characters. A value of 100 or more stays put until the return key.
    if (value >= 10 && value <= 99) moveOn(part)
  }

  return (
    <View style={styles.block}>
      <TableCell style={style}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Meta>{required ? `${label} *` : label}</Meta>
          </TableCell.Title>
          <TableCell.Subtitle>
            <View style={styles.boxes}>
              {parts.map((part, index) => (
                <Fragment key={part}>
                  {index > 0 && <Body>:</Body>}
                  <TableCell.TextInput
                    {...input}
                    passRef={(box) => {
                      // Kept by part, so that `moveOn` can reach a box by its name.
                      boxes.current[part] = box
                    }}
                    accessibilityLabel={`${label}: ${translate(names[part], { count: duration[part] ?? 0 })}`}
                    keyboardType="numeric"
                    maxLength={3}
                    returnKeyType="done"
                    submitBehavior="submit"
                    // What was there stays until something is typed over it.
                    {...selectsOnFocus}
                    placeholder={placeholders[part]}
                    placeholderTextColor={Tints.neutralDark}
                    value={write(duration[part])}
                    onChangeText={(text) => change(part, text)}
                    onSubmitEditing={() => moveOn(part)}
                    style={[styles.box, { width: 32 * fontScale }]}
                  />
                </Fragment>
              ))}
            </View>
          </TableCell.Subtitle>
        </TableCell.TitleGroup>
      </TableCell>
      <Divider color={error ? Tints.error : Tints.neutral} />
      {error ? <Meta style={styles.error}>{error}</Meta> : null}
    </View>
  )
}

/**
 * Used in the accessibility labels only, with the part's value as the count; null counts as 0.
 */
const names: { readonly [P in Part]: TranslationKey } = {
  hours: 'calls.hours',
  minutes: 'calls.minutes',
  seconds: 'calls.seconds',
}

/**
 * The width of a box isn't here because it depends on the font scale: 32 at scale 1, 48 at 1.5.
 */
const styles = StyleSheet.create({
  block: { backgroundColor: Tints.neutralLightest },
  // A box has room for three digits; its usual two begin where the label does.
  boxes: { flexDirection: 'row', alignItems: 'center', marginLeft: -6 },
  box: { textAlign: 'center', fontVariant: ['tabular-nums'] },
  error: { marginHorizontal: 2 * Metrics.gridSize, marginVertical: Metrics.gridSize / 2, color: Tints.error },
})
