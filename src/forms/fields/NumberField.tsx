import { memo } from 'react'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { KeyboardType, ReturnKeyType } from '../keyboard'
import { useRefusal } from '../kit/refusal'
import type { FieldProps } from '../kit/types'
import { textOfNumber } from './numberText'
import { TextField, type TypedProps } from './TextField'
import { type NumberRules, useNumberTyping } from './useNumberTyping'

/** The decimal keyboard has no minus sign. */
export function numberKeyboard(isNegativeAllowed?: boolean) {
  if (!isNegativeAllowed) return 'decimal-pad'
  return isAndroidLook ? KeyboardType.NUMERIC : KeyboardType.NUMBERS_AND_PUNCTUATION
}

/**
 * A decimal number. It reports a number text, which `readNumber` reads, or null when it is emptied. Its form saves no
 * typed "12.500", which may be twelve and a half or a thousand times that.
 */
export const NumberField = memo(function NumberField(
  props: FieldProps<string | number, string | null> & TypedProps & NumberRules,
) {
  const { value, onChange, onBlur, isNegativeAllowed, accepts, ...rest } = props
  const typing = useNumberTyping(textOfNumber(value), onChange, { isNegativeAllowed, accepts })
  // What is locked can't be put right.
  useRefusal(typing.isAmbiguous && rest.editable !== false ? translate('validation.thousands_or_decimals') : undefined)
  return (
    <TextField
      keyboardType={numberKeyboard(isNegativeAllowed)}
      returnKeyType={ReturnKeyType.DONE}
      {...rest}
      value={typing.shown}
      onChange={typing.change}
      onBlur={() => {
        typing.leave()
        onBlur?.()
      }}
    />
  )
})
