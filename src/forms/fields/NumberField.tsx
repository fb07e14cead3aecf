import { memo } from 'react'
import { isAndroidLook } from '@/platform/device'
import { KeyboardType, ReturnKeyType } from '../keyboard'
import type { FieldProps } from '../kit/types'
import { TextField, type TypedProps } from './TextField'
import { type NumberRules, useNumberTyping } from './useNumberTyping'

/** The decimal keyboard has no minus sign. */
export function numberKeyboard(isNegativeAllowed?: boolean) {
  if (!isNegativeAllowed) return 'decimal-pad'
  return isAndroidLook ? KeyboardType.NUMERIC : KeyboardType.NUMBERS_AND_PUNCTUATION
}

/** A decimal number. It reports a number text, which `readNumber` reads, or null when it is emptied. */
export const NumberField = memo(function NumberField(
  props: FieldProps<string | number, string | null> & TypedProps & NumberRules,
) {
  const { value, onChange, isNegativeAllowed, accepts, ...rest } = props
  const text = String(value ?? '')
  const handleText = useNumberTyping(text, onChange, { isNegativeAllowed, accepts })
  return (
    <TextField
      keyboardType={numberKeyboard(isNegativeAllowed)}
      returnKeyType={ReturnKeyType.DONE}
      {...rest}
      value={text}
      onChange={handleText}
    />
  )
})
