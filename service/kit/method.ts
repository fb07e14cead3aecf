/** What a service call is made of: a schema for its fields and the work it does. */
import { kindOfType, type Kind, type RecordOf } from '../records/kinds'
import { lookUp } from '../store'
import type { Context } from './context'
import { presented } from './present'
import { Refusal } from './refusal'
import { either, list, object, optional, text, type Ref, type Schema } from './schema'

export interface Reply {
  data?: unknown
  included?: Record<string, unknown[]>
}

export interface Method {
  schema: Schema<unknown>
  run: (input: never, context: Context) => Reply | void
}

export type Group = Record<string, Method>

export const method = <T>(schema: Schema<T>, run: (input: T, context: Context) => Reply | void): Method => ({
  schema,
  run,
})

export const made = ({ id }: { id: string }): Reply => ({ data: { id } })

/** For each path that a call's `include` may name: the references it follows from a record. */
export type Includes<T> = Record<
  string,
  (record: T, context: Context) => Ref | (Ref | null | undefined)[] | null | undefined
>

const textOrTexts = either(text, list(text), (value) => typeof value === 'string')
export const includeFields = { include: optional(text), includes: optional(textOrTexts) }

/** The kinds of records that replies may include. */
const includable = new Set([
  ...['callOutcome', 'company', 'contact', 'deal', 'event', 'milestone', 'product', 'project', 'quotation'],
  ...['todo', 'user'],
])

const names = (value: string | string[] | undefined) =>
  [value ?? []]
    .flat()
    .flatMap((part) => part.split(/, */))
    .filter(Boolean)

/** Replies with records as clients see them, and with the related records they asked for. */
export function replyWith<K extends Kind>(
  kind: K,
  records: readonly RecordOf<K>[],
  { include, includes }: { include?: string; includes?: string | string[] },
  paths: Includes<RecordOf<K>>,
  context: Context,
) {
  const extras = names(includes)
  const related = new Map<string, Ref>()
  for (const path of names(include)) {
    const follow = Object.hasOwn(paths, path) ? paths[path] : undefined
    if (!follow) throw new Refusal(422, `Include cannot hold "${path}"`)
    for (const reference of records.flatMap((record) => follow(record, context)))
      if (reference) related.set(`${reference.type} ${reference.id}`, reference)
  }
  const included: Record<string, unknown[]> = {}
  for (const { type, id } of related.values()) {
    const record = lookUp(context.store, type, id)
    const relatedKind = kindOfType[type]
    if (record && relatedKind && includable.has(type))
      (included[type] ??= []).push(presented(relatedKind, record, context, []))
  }
  return { data: records.map((record) => presented(kind, record, context, extras)), included }
}

/** The call `info`: one record by its id. Some fields that lists only give when asked for are always here. */
export const info = <K extends Kind>(kind: K, paths: Includes<RecordOf<K>> = {}, always: string[] = []): Method =>
  method(object({ id: text, ...includeFields }), ({ id, ...asked }, context) => {
    const record = context.store[kind].need(id) as RecordOf<K>
    const includes = [...always, ...names(asked.includes)]
    const { data, included } = replyWith(kind, [record], { ...asked, includes }, paths, context)
    return { data: data[0], included }
  })
