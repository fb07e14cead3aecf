/*
 * Names the keyboard and return key settings for text inputs; `as const` keeps them literal types,
 * not plain strings.
 */
import { isAndroidLook } from '@/platform/device'

export const KeyboardType = {
  DEFAULT: 'default',
  EMAIL: 'email-address',
  NUMERIC: 'numeric',
  PHONE: 'phone-pad',
  NUMBERS_AND_PUNCTUATION: 'numbers-and-punctuation',
} as const

export const ReturnKeyType = {
  DONE: 'done',
  GO: 'go',
  NEXT: 'next',
  SEARCH: 'search',
  SEND: 'send',
  DEFAULT: isAndroidLook ? 'none' : 'default',
} as const
