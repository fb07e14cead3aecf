import type { CalendarEvent, CallOutcome } from '@/records/types/calendar'
import type { Deal, Quotation } from '@/records/types/deals'
import type { Company, Contact, User } from '@/records/types/people'
import type { Milestone, Product, Project } from '@/records/types/projects'
import type { Task } from '@/records/types/tasks'
import type { camelCase, normalize } from './plugins'

/** The types of one call of the service, made from its entry in the contract. */

/** Kinds of records that come along with the ones that were asked for, as `included` names them. */
interface IncludedRecords {
  callOutcome: CallOutcome
  company: Company
  contact: Contact
  deal: Deal
  event: CalendarEvent
  milestone: Milestone
  product: Product
  project: Project
  quotation: Quotation
  todo: Task
  user: User
}
type Kind = keyof IncludedRecords

/** What a reply must be like. */
export interface Shape {
  /** The field that no record is without, where that is not `id`. */
  readonly key?: string
  /** Fields that are lists of rows here, and something else in other kinds of records. */
  readonly lists?: readonly string[]
  /** So is the reply of every method called `list`. */
  readonly isList?: boolean
  /** The service leaves `data` out when there is nothing: that is an empty list, or an empty record. */
  readonly mayLackData?: boolean
  readonly isUnread?: boolean
  /** A record that isn't there is what was wanted. */
  readonly isDeletion?: boolean
}

/** An entry of the contract: the shape of its reply, and its types. */
export interface Entry<Fields, Data, Included, Form> extends Shape {
  readonly types?: [fields: Fields, data: Data, included: Included, form: Form]
}

const entry =
  <Form extends 'raw' | 'normalized' | 'camelCased'>() =>
  <Fields, Data, Included extends Kind = never>(shape: Shape = {}): Entry<Fields, Data, Included, Form> =>
    shape

export const raw = entry<'raw'>()
export const normalized = entry<'normalized'>()
export const camelCased = entry<'camelCased'>()

/** The reply tells where a file can be had, or be sent to. */
export const located = <Fields>() => raw<Fields, { readonly location: string }>({ key: 'location' })

/** Nobody reads the reply, and the service may leave it empty. */
export const unread = <Fields>(): Entry<Fields, unknown, never, 'raw'> => ({ isUnread: true })

export const deletion = <Fields>(): Entry<Fields, unknown, never, 'raw'> => ({ isUnread: true, isDeletion: true })

const reads = new Set(['current', 'download', 'info', 'list', 'me'])

/** Whether the method of this name changes something at the service. */
export const isWrite = (name: string) => !reads.has(name)

interface Reply<Data, Included extends Kind = never> {
  readonly data: Data
  readonly included?: { readonly [K in Included]?: readonly IncludedRecords[K][] }
}

type Plural<K extends string> = K extends `${infer Stem}y` ? `${Stem}ies` : `${K}s`
type RecordOf<Data> = Data extends readonly (infer R)[] ? R : Data

/** One ordered map a kind; a kind without records has none. */
type Normalized<Group extends string, Data, Included extends Kind> = {
  readonly [G in Group]?: ReadonlyMap<string, RecordOf<Data>>
} & { readonly [K in Included as Plural<K>]?: ReadonlyMap<string, IncludedRecords[K]> }

type CamelCase<Text> = Text extends `${infer Head}_${infer Tail}` ? `${Head}${Capitalize<CamelCase<Tail>>}` : Text
export type CamelCased<R> = { [Key in keyof R as CamelCase<Key>]: R[Key] }
type CamelCasedMaps<Maps> = {
  [K in keyof Maps]: Maps[K] extends ReadonlyMap<string, infer R> | undefined
    ? ReadonlyMap<string, CamelCased<R>> | undefined
    : never
}

interface Options<Plugins> {
  /** The version of the interface that this call is written for. */
  readonly version?: string
  readonly plugins: { readonly response: Plugins }
}
type RawOptions = Partial<Options<readonly []>>

type RawCall<Fields, R> = object extends Fields
  ? (fields?: Fields, options?: RawOptions) => Promise<R>
  : (fields: Fields, options?: RawOptions) => Promise<R>
type PluginCall<Fields, Plugins, R> = (fields: Fields, options: Options<Plugins>) => Promise<R>

/**
 * A call has one signature for each form of its reply. The usual form stands last, because that is the signature
 * which `call(api.deals.list, …)` in a flow sees; another form needs `call(() => api.deals.list(…))`.
 */
type Method<Group extends string, E> =
  E extends Entry<infer Fields, infer Data, infer Included extends Kind, infer Form>
    ? InOrder<
        Form,
        RawCall<Fields, Reply<Data, Included>>,
        PluginCall<Fields, readonly [typeof normalize], Normalized<Group, Data, Included>>,
        PluginCall<
          Fields,
          readonly [typeof normalize, typeof camelCase],
          CamelCasedMaps<Normalized<Group, Data, Included>>
        >
      >
    : never
type InOrder<Form, Raw, Normal, Camel> = Form extends 'raw'
  ? Normal & Camel & Raw
  : Form extends 'normalized'
    ? Raw & Camel & Normal
    : Raw & Normal & Camel

export type Api<Contract> = {
  readonly [Group in keyof Contract & string]: {
    readonly [Name in keyof Contract[Group]]: Method<Group, Contract[Group][Name]>
  }
}
