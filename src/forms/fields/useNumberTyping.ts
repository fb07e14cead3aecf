import { useState } from 'react'
import { hasThousandsMark } from '@/localisation/numbers'
import { isEditInside, isValid, textOfNumber, transformNumber, withTypedMarks } from './numberText'

export interface NumberRules {
  isNegativeAllowed?: boolean
  /** A further filter: a key that gives a text which it refuses has no effect. */
  accepts?: (text: string) => boolean
}

interface Typing {
  /** With its marks as they were typed. */
  text: string
  /** The value that it started from. */
  before: string
  /** Shown as it is. Tidied at once, "1000" would lose a zero on its way to "2000", and the cursor would jump. */
  isInside: boolean
}

/** Runs the input of a number whose number text is `value`. */
export function useNumberTyping(value: string, onChange: (text: string | null) => void, rules: NumberRules) {
  const [last, setLast] = useState<Typing>()
  // Another value from outside ends the typing.
  const typing = last && (transformNumber(last.text) ?? '') === value ? last : undefined
  const shown = typing?.isInside ? typing.text : value
  return {
    shown,
    /** A value that was there before is what it says, also with three decimals. */
    isAmbiguous: typing !== undefined && value !== typing.before && hasThousandsMark(value),
    change: (typed: string) => {
      if (!isValid(typed, rules.isNegativeAllowed) || rules.accepts?.(typed) === false) return
      // A second mark is dropped or read as a group's, and that has to be seen.
      const isInside =
        /^[^.,]*[.,]?\d*$/.test(typed) && Boolean(typed) && (typing?.isInside || isEditInside(shown, typed))
      const text = typing && shown !== typing.text && !isInside ? withTypedMarks(typed, typing.text) : typed
      setLast({ text, before: typing?.before ?? value, isInside })
      onChange(transformNumber(text))
    },
    leave: () => setLast((former) => former && { ...former, isInside: false }),
  }
}

/**
 * The text of a field whose value is a number, set together with the number that is reported for it. So "12." stays as
 * typed when 12 comes back; another number from outside replaces it.
 */
export function useNumberText(given: number | null) {
  const [held, setHeld] = useState({ text: textOfNumber(given), number: given })
  const [known, setKnown] = useState(given)
  if (!Object.is(given, known)) {
    setKnown(given)
    if (given !== held.number) setHeld({ text: textOfNumber(given), number: given })
  }
  return [held, setHeld] as const
}
