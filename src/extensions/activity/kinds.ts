import { PERMISSION_MODULES as MODULES, type PermissionModule } from '@/core/users/permissionModules'
import type { TranslationKey } from '@/localisation/catalogue'
import type { HistoryKind } from '@/records/types/activity'

/** The words of the history: what the service calls an entry, how it is drawn, and what can be filtered on. */

export type IconColorCode = 'CONVERSATION' | 'INTERNAL_NOTE' | 'LOG_HISTORY' | 'UNKNOWN'

interface IconKind {
  /** The kinds of entries that are drawn with it. */
  readonly kinds: readonly HistoryKind[]
  readonly colorCode: IconColorCode
  /** What a user needs to be offered it as a filter. */
  readonly permission?: PermissionModule
}

const table = {
  call: { kinds: ['call'], colorCode: 'CONVERSATION', permission: MODULES.CALENDAR },
  company: { kinds: ['company'], colorCode: 'LOG_HISTORY', permission: MODULES.COMPANIES },
  contact: { kinds: ['contact'], colorCode: 'LOG_HISTORY', permission: MODULES.CONTACTS },
  deal: { kinds: ['deal'], colorCode: 'LOG_HISTORY' },
  edit: { kinds: ['edit'], colorCode: 'LOG_HISTORY' },
  email: {
    kinds: [
      'client_satisation_mail_sent_project',
      'client_satisation_mail_sent_ticket',
      'email',
      'gmail_email',
      'mail_sent',
      'mailing',
    ],
    colorCode: 'CONVERSATION',
  },
  event: { kinds: ['event'], colorCode: 'LOG_HISTORY' },
  file: { kinds: ['file'], colorCode: 'INTERNAL_NOTE' },
  general: { kinds: ['client_form_filled_out', 'custom', 'external_interaction'], colorCode: 'UNKNOWN' },
  invoice: { kinds: ['creditnote', 'invoice', 'order'], colorCode: 'CONVERSATION', permission: MODULES.INVOICES },
  linked_in: { kinds: ['linkedin'], colorCode: 'LOG_HISTORY' },
  meeting: { kinds: ['meeting'], colorCode: 'LOG_HISTORY', permission: MODULES.CALENDAR },
  note: { kinds: ['note', 'permanent_note'], colorCode: 'INTERNAL_NOTE' },
  product: { kinds: ['product'], colorCode: 'LOG_HISTORY', permission: MODULES.PRODUCTS },
  project: { kinds: ['project'], colorCode: 'LOG_HISTORY', permission: MODULES.PROJECTS },
  sale: { kinds: ['sale'], colorCode: 'LOG_HISTORY', permission: MODULES.DEALS },
  ticket_closed: { kinds: ['ticket_closed'], colorCode: 'LOG_HISTORY', permission: MODULES.TICKETS },
  time_tracking: { kinds: ['timetracking'], colorCode: 'LOG_HISTORY', permission: MODULES.TIME_TRACKING },
  todo: { kinds: ['todo'], colorCode: 'LOG_HISTORY', permission: MODULES.TASKS },
} as const satisfies Record<string, IconKind>

export type IconType = keyof typeof table

const iconKinds = Object.entries(table) as [IconType, IconKind][]

const iconsByActivityType = new Map<string, { iconType: IconType; iconColorCode: IconColorCode }>(
  iconKinds.flatMap(([iconType, { kinds, colorCode }]) =>
    kinds.map((kind) => [kind, { iconType, iconColorCode: colorCode }] as const),
  ),
)

/** A kind that the service has added since is drawn as one without a category. */
export const iconOf = (activityType: string) =>
  iconsByActivityType.get(activityType) ?? ({ iconType: 'general', iconColorCode: 'UNKNOWN' } as const)

/** Deals are filtered as "sale"; entries of the kind "deal" come with their group only. */
export type SingleType = Exclude<IconType, 'deal' | 'general'>

export type FilterOption = {
  readonly labelKey: TranslationKey
  /** What the service is asked for. */
  readonly kinds: readonly HistoryKind[]
  readonly permission?: PermissionModule
} & ({ readonly group: IconColorCode } | { readonly iconType: SingleType })

/** A group asks for exactly the kinds that are drawn in its colour. */
const group = (colorCode: IconColorCode, labelKey: TranslationKey): FilterOption => ({
  group: colorCode,
  labelKey,
  kinds: iconKinds.flatMap(([, icon]) => (icon.colorCode === colorCode ? icon.kinds : [])),
})

export const filterOptions: readonly FilterOption[] = [
  group('CONVERSATION', 'activity_feed.conversation'),
  group('INTERNAL_NOTE', 'activity_feed.internal_note'),
  group('LOG_HISTORY', 'activity_feed.log_history'),
  group('UNKNOWN', 'activity_feed.general'),
  ...iconKinds.flatMap(([iconType, { kinds, permission }]): FilterOption[] =>
    iconType === 'deal' || iconType === 'general'
      ? []
      : [{ iconType, labelKey: `activity_feed.${iconType}`, kinds, permission }],
  ),
]
