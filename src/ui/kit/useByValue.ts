import { useState } from 'react'
import { valueKey } from '@/core/kit/byValue'

/** The same object for as long as it says the same, so that one written in place can start an effect. */
export function useByValue<T>(value: T): T {
  const key = valueKey(value)
  const [held, hold] = useState({ key, value })
  if (held.key === key) return held.value
  hold({ key, value })
  return value
}
