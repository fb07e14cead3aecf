import { CANCEL } from 'redux-saga'
import { valueKey } from '@/core/kit/byValue'
import type { contract } from './contract'

/**
 * Replies come in any order, and every store takes what it is given. So an outdated reply is never handed out: its call
 * is asked again. A reply is outdated when, while it was on its way, a write has ended that may have changed what it
 * holds, or a call that was asked later has brought another version of one of its records.
 *
 * Asking again, and not patching the old reply, also gets a page right: its order, its length, and what has left it.
 * A reply that comes before the write has ended is handed out: `core/kit/writes.ts` has the screen ask again afterwards.
 */
type Group = keyof typeof contract
type Fields = Readonly<Record<string, unknown>>

interface Reply {
  readonly data?: Fields | readonly Fields[]
  readonly included?: Readonly<Record<string, readonly Fields[]>>
}

/** What a write changes. Without an id any record of the kind is meant. */
interface Change {
  readonly kind: string
  readonly id?: unknown
  /** Lists don't show it. */
  readonly isUnlisted?: boolean
}

/** What has happened since a call was asked. It is kept no longer than the call lasts. */
interface Since {
  readonly changes: Change[]
  readonly replies: [group: string, reply: Reply][]
}

/** The kinds that a write changes beside its own: for all writes of a group, or for one. */
const alsoChanges: Readonly<Record<string, readonly Group[]>> = {
  calls: ['events'],
  events: ['calls', 'meetings'],
  'companies.delete': ['contacts'],
  'tasks.delete': ['events'],
  'tasks.schedule': ['events'],
  'timers.stop': ['timeTracking'],
  'timeTracking.resume': ['timers'],
  'workOrders.delete': ['events'],
  'workOrders.draft': ['events'],
}

/** Lists hold no pictures. */
const unlisted = ['workOrders.attachImage', 'workOrders.deleteImage']

/** A new record changes lists, and no record that was there before. */
const additions = ['add', 'create']

export function changesOf(group: string, name: string, fields: { readonly id?: unknown }): readonly Change[] {
  const call = `${group}.${name}`
  const id = additions.includes(name) ? null : fields.id
  const others = alsoChanges[call] ?? alsoChanges[group] ?? []
  return [{ kind: group, id, isUnlisted: unlisted.includes(call) }, ...others.map((kind) => ({ kind }))]
}

/** In a steady stream of writes the last reply is good enough: it is older than the newest of them only. */
const MOST_TRIES = 4

const includedKinds: Readonly<Record<string, Group>> = { company: 'companies', todo: 'tasks' }

function recordsOf(group: string, { data = [], included = {} }: Reply): [kind: string, records: readonly Fields[]][] {
  const along = Object.entries(included).map(([name, records]) => [includedKinds[name] ?? `${name}s`, records])
  return [[group, [data].flat()], ...along] as never
}

/** Any change of its kind may put a row into a list, or take one out. */
function isChanged(group: string, reply: Reply, { kind, id, isUnlisted }: Change) {
  if (kind === group && Array.isArray(reply.data)) return !isUnlisted
  return recordsOf(group, reply).some(
    ([held, records]) => held === kind && records.some((record) => id === undefined || record.id === id),
  )
}

/** A row may lack fields of the detail, and leaves those alone. A record read on its own takes the place of them all. */
function differs(older: Fields, newer: Fields, isWhole: boolean) {
  const names = Object.keys(isWhole ? { ...older, ...newer } : older)
  return names.some((name) => older[name] !== newer[name] && valueKey(older[name]) !== valueKey(newer[name]))
}

function isContradicted(group: string, reply: Reply, later: Since['replies']) {
  const laterRecords = later.flatMap((answered) => recordsOf(...answered))
  return recordsOf(group, reply).some(([kind, records]) => {
    const rivals = laterRecords.flatMap(([held, others]) => (held === kind ? others : []))
    if (rivals.length === 0) return false
    const byId = new Map(records.map((record) => [record.id, record]))
    return rivals.some((newer) => {
      const older = newer.id === undefined ? undefined : byId.get(newer.id)
      return older !== undefined && differs(older, newer, older === reply.data)
    })
  })
}

const isOutdated = (group: string, reply: Reply, { changes, replies }: Since) =>
  changes.some((change) => isChanged(group, reply, change)) ||
  (replies.length > 0 && isContradicted(group, reply, replies))

export function createOvertaking() {
  /** In the order in which they were asked. */
  const reads = new Set<Since>()

  /** Gives nothing for an outdated reply, unless it is the last try. */
  async function readOnce(group: string, send: () => Promise<Reply>, isLast: boolean): Promise<Reply | undefined> {
    const since: Since = { changes: [], replies: [] }
    reads.add(since)
    try {
      const reply = await send()
      if (!isLast && isOutdated(group, reply, since)) return undefined
      for (const earlier of reads) {
        if (earlier === since) break
        earlier.replies.push([group, reply])
      }
      return reply
    } finally {
      reads.delete(since)
    }
  }

  /** A flow that stops waiting, as at a logout, cancels the promise: nothing is asked again for nobody. */
  function read<R>(group: string, send: () => Promise<Reply>, finish: (reply: Reply) => R): Promise<R | undefined> {
    let isAwaited = true
    const ask = async (triesLeft: number): Promise<R | undefined> => {
      const reply = await readOnce(group, send, triesLeft === 1)
      if (reply) return finish(reply)
      return isAwaited ? ask(triesLeft - 1) : undefined
    }
    return Object.assign(ask(MOST_TRIES), { [CANCEL]: () => void (isAwaited = false) })
  }

  /** However a write has ended: one whose answer got lost may have been stored, and a refusal may tell of news. */
  function outdateReads(written: readonly Change[]) {
    for (const { changes } of reads) changes.push(...written)
  }

  return { read, outdateReads }
}
