import type { icons } from '@/common/assets/images'

/** The kinds of quick actions; each has its picture. */
export const types = {
  ADD: 'add',
  TRACK_TIME: 'track-time',
  DONE: 'done',
  CALL: 'call',
  TEXT: 'text',
  RE_OPEN: 're-open',
  MORE: 'more',
  NAVIGATE: 'navigate',
} as const

type OptionType = (typeof types)[keyof typeof types]

export interface OptionProps {
  type: OptionType
  title: string
  onPress: () => void
  disabled?: boolean
  /** Looks disabled, but a press still runs `onPress`, which then says why not. */
  disabledStylingOnly?: boolean
}

type Icon = keyof typeof icons

export const pictures: Record<OptionType, { readonly row: Icon; readonly sheet: Icon }> = {
  add: { row: 'add', sheet: 'addSmall' },
  'track-time': { row: 'timer', sheet: 'timerSmall' },
  done: { row: 'checkmark', sheet: 'checkmarkSmall' },
  call: { row: 'phone', sheet: 'phoneSmall' },
  text: { row: 'message', sheet: 'messageSmall' },
  're-open': { row: 'task', sheet: 'taskSmall' },
  more: { row: 'ellipsis', sheet: 'ellipsisSmall' },
  navigate: { row: 'directions', sheet: 'directions' },
}

/** Up to three stand side by side. Of more, the first two do, and the others wait behind "More". */
export const splitOptions = <T>(options: readonly T[]): { row: readonly T[]; sheet: readonly T[] } =>
  options.length > 3 ? { row: options.slice(0, 2), sheet: options.slice(2) } : { row: options, sheet: [] }
