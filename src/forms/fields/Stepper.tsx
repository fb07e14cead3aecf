/*
 * Lets a count be changed by typing or by two buttons, and reports it with a short delay. Both
 * ways end in `change`, which holds the shown text and its number and queues the report. Text and
 * number may differ for a while: a refused text stays visible while the count falls back to the
 * one from before the typing. Leaving the input writes the count out again and sends the pending
 * report.
 */
import { memo, useEffect, useRef } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, type TextInputProps, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { objection } from '@/core/errors'
import { showError } from '@/core/toasts/showError'
import { hasThousandsMark, numberToText } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'
import { selectsOnFocus } from '@/platform/focus'
import { useLatest } from '@/ui/kit/useLatest'
import { TableCell } from '@/ui/rows/TableCell'
import { fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { ReturnKeyType } from '../keyboard'
import { useLateReport } from '../kit/lateReports'
import { numberKeyboard } from './NumberField'
import { readNumber } from './numberText'
import { type NumberRules, useNumberText, useNumberTyping } from './useNumberTyping'

/**
 * The two buttons take 44 each, which leaves 68 for the number.
 */
export const STEPPER_WIDTH = 156
/**
 * A hold starts to repeat after a quarter of a second, then steps about twenty times a second.
 */
const LONG_PRESS_MS = 250
const REPEAT_MS = 50

interface StepperProps {
  value?: number | null
  /** Comes a moment after the last change; at once when the input is left, and on `flushLateReports`. */
  onChange: (count: number) => void
  isNegativeAllowed?: boolean
  /** What is counted, for a screen reader. */
  label?: string
}

/** A count between a minus and a plus button, which repeat while they are held. */
export const Stepper = memo(function Stepper({ value, onChange, isNegativeAllowed = false, label }: StepperProps) {
  const [{ text, number }, hold] = useNumberText(value ?? 0)
  const late = useLateReport(onChange)
  // An emptied input counts as zero.
  const count = number ?? 0
  // What a refused text falls back to. It is set when the input gets the cursor and again by each
  // step.
  const beforeTyping = useRef(count)
  // The count's own way of being written is let through, even if it looks like it has a thousands
  // mark.
  const isRefused = (typed: string) => hasThousandsMark(typed) && typed !== numberToText(beforeTyping.current)
  const name = (what: string) => (label ? `${what}: ${label}` : what)

  // A step shows the number's standard text; typing passes its own text, so that it isn't
  // rewritten under the cursor.
  function change(next: number, nextText = numberToText(next)) {
    hold({ text: nextText, number: next })
    late.report(next)
  }

  // There is no form to stop a "1.000", and no line for a message: the count stays what it was, and a toast says why.
  function type(typed: string) {
    if (!isRefused(typed)) return change(readNumber(typed) ?? 0, typed)
    // The held text is still the one before this key, so the toast comes when the text turns
    // ambiguous and not again for each further key.
    if (!isRefused(text)) showError(objection('validation.thousands_or_decimals'))
    // With a count of 5, a typed "1.000" stays in the input but reports 5, whatever the keys
    // before it had made of the count.
    change(beforeTyping.current, typed)
  }

  // Rounding to hundredths removes floating-point remainders: 1.1 less 1 gives 0.1 and not
  // 0.10000000000000009. Without negatives, 0.5 less 1 stops at 0. The fallback moves along,
  // because a button can be pressed in the middle of typing, and a text refused later must not
  // undo the step.
  function step(by: number) {
    const next = Math.round((count + by) * 100) / 100
    beforeTyping.current = isNegativeAllowed ? next : Math.max(0, next)
    change(beforeTyping.current)
  }

  return (
    <View style={styles.stepper}>
      <StepButton
        icon={icons.minusSmall}
        name={name(translate('fields.less'))}
        disabled={!isNegativeAllowed && count === 0}
        onStep={() => step(-1)}
      />
      <NumberInputField
        accessibilityLabel={name(translate('fields.count'))}
        value={text}
        isNegativeAllowed={isNegativeAllowed}
        onChange={(typed) => type(typed ?? '')}
        onFocus={() => void (beforeTyping.current = count)}
        onBlur={() => {
          // An empty or refused text gives way to the count that is reported: "" becomes the text
          // of 0.
          hold({ text: numberToText(count), number: count })
          late.flush()
        }}
        {...selectsOnFocus}
        style={styles.count}
      />
      <StepButton icon={icons.addSmall} name={name(translate('fields.more'))} onStep={() => step(1)} />
    </View>
  )
})

interface NumberInputFieldProps extends Omit<TextInputProps, 'onChange' | 'onBlur'>, NumberRules {
  onBlur?: () => void
  onChange: (text: string | null) => void
}

/** The bare input of a number. */
function NumberInputField(props: NumberInputFieldProps) {
  // The keyboard type stands before the spread, so a caller can replace it; the value and the
  // handlers after it can't be replaced that way.
  const { value = '', onChange, onBlur, isNegativeAllowed, accepts, ...rest } = props
  const typing = useNumberTyping(value, onChange, { isNegativeAllowed, accepts })
  return (
    <TableCell.TextInput
      keyboardType={numberKeyboard(isNegativeAllowed)}
      {...rest}
      returnKeyType={ReturnKeyType.DONE}
      value={typing.shown}
      onChangeText={typing.change}
      onBlur={() => {
        // The typing ends before the caller's handler runs, since the stepper's handler writes the
        // final text and flushes the report.
        typing.leave()
        onBlur?.()
      }}
    />
  )
}

interface StepButtonProps {
  icon: ImageSourcePropType
  name: string
  disabled?: boolean
  onStep: () => void
}

function StepButton({ icon, name, disabled, onStep }: StepButtonProps) {
  // The interval outlives the render that started it. The `onStep` of that render would count from
  // the same number each time, 6, 6, 6 from a count of 5, where the latest one gives 6, 7, 8.
  const latest = useLatest(onStep)
  const timer = useRef<ReturnType<typeof setInterval>>(undefined)
  // A button that is disabled or removed under the finger never hears it lift.
  useEffect(() => () => clearInterval(timer.current), [disabled])
  // Steps once right away, then on every tick. Clearing first keeps a second interval from running
  // on with nothing left to stop it.
  function repeat() {
    clearInterval(timer.current)
    onStep()
    timer.current = setInterval(() => latest.current(), REPEAT_MS)
  }
  // A tap steps through `onPress`; a hold goes through `onLongPress` instead, and lifting the
  // finger stops it.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={name}
      disabled={disabled}
      delayLongPress={LONG_PRESS_MS}
      onPress={() => onStep()}
      onLongPress={repeat}
      onPressOut={() => clearInterval(timer.current)}
      style={styles.button}
    >
      <View style={[styles.face, disabled && styles.disabled]}>
        <Image source={icon} style={styles.icon} />
      </View>
    </TouchableOpacity>
  )
}

/**
 * The pressable area of 44 is larger than the visible circle of 32, whose radius is half its size.
 */
const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center', width: STEPPER_WIDTH },
  count: { flex: 1, minWidth: 0, minHeight: 44, textAlign: 'center', fontFamily: fontFamily.MEDIUM, fontWeight: '500' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  face: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLight,
  },
  disabled: { opacity: 0.48 },
  icon: { width: Metrics.iconSize.small, height: Metrics.iconSize.small, tintColor: Tints.tealDarkest },
})
