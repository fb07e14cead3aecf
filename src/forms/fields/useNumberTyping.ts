import { useRef, useState } from 'react'
import { isValid, readNumber, transformNumber, withTypedMarks } from './numberText'

export interface NumberRules {
  isNegativeAllowed?: boolean
  /** A further filter: a key that gives a text which it refuses has no effect. */
  accepts?: (text: string) => boolean
}

/** Gives the handler for the text of a number input that shows `shown`. */
export function useNumberTyping(shown: string, onChange: (text: string | null) => void, rules: NumberRules) {
  const typed = useRef('')
  return (text: string) => {
    if (!isValid(text, rules.isNegativeAllowed) || rules.accepts?.(text) === false) return
    typed.current = transformNumber(typed.current) === shown ? withTypedMarks(text, typed.current) : text
    onChange(transformNumber(typed.current))
  }
}

/** The text of a field whose value is a number. "12." stays as typed; another number from outside replaces it. */
export function useNumberText(number: number | null) {
  const [text, setText] = useState(String(number ?? ''))
  const [known, setKnown] = useState(number)
  if (!Object.is(number, known)) {
    setKnown(number)
    // An emptied count comes back as 0, and must not get in the way of the next digit.
    const isEcho = number === readNumber(text) || (number === 0 && known !== null && readNumber(text) === null)
    if (!isEcho) setText(String(number ?? ''))
  }
  return [text, setText] as const
}
