/*
 * Gives the colours and icons of history entries, for cards and filters. The `Record` types make
 * the compiler ask for an addition here when a colour code or an icon type is added.
 */
import type { icons } from '@/common/assets/images'
import type { IconColorCode, IconType, SingleType } from '@/extensions/activity/kinds'
import { Tints } from '@/ui/tokens/tints'

type IconName = keyof typeof icons

export const colorsByCode: Record<IconColorCode, string> = {
  CONVERSATION: Tints.mint,
  INTERNAL_NOTE: Tints.aquaDark,
  LOG_HISTORY: Tints.gold,
  UNKNOWN: Tints.neutralDark,
}

/**
 * `general` has no picture, so code that draws a card must handle it separately. `as const` keeps
 * the exact names, which lets `filterIcon` build a checked one: `call` gives `phoneFilled` and
 * then `phoneFilledSmall`.
 */
export const cardIcons = {
  call: 'phoneFilled',
  company: 'buildingFilled',
  contact: 'userFilled',
  deal: 'checkmarkBadgedFilled',
  edit: 'editFilled',
  email: 'mailFilled',
  event: 'calendarFilled',
  file: 'documentFilled',
  invoice: 'invoiceFilled',
  linked_in: 'linkedinFilled',
  meeting: 'calendarFilled',
  note: 'noteFilled',
  product: 'productsFilled',
  project: 'projectsFilled',
  sale: 'checkmarkBadgedFilled',
  ticket_closed: 'ticketFilled',
  time_tracking: 'timerFilled',
  todo: 'taskFilled',
} as const satisfies Record<Exclude<IconType, 'general'>, IconName>

/** The small form of the card's picture; that of deals has no badge. */
export const filterIcon = (type: SingleType): IconName =>
  type === 'sale' ? 'checkmarkFilledSmall' : `${cardIcons[type]}Small`
