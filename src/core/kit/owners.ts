import { Map as ImmutableMap } from 'immutable'
import { joinIds, type RecordsById } from '@/core/kit/records'

/** Which records belong to whom: the ids under the id of their owner, such as the milestones of each project. */
export type IdsByOwner = ImmutableMap<string, readonly string[]>

export const noOwners = (): IdsByOwner => ImmutableMap<string, readonly string[]>()

interface Stored<R> {
  /** The records before and after the ones with these ids were stored. */
  before: RecordsById<R>
  after: RecordsById<R>
  ids: readonly string[]
  ownerOf: (record: R) => string | undefined
}

/**
 * Files what was just stored: each id stands once, under its present owner. Only the stored records are looked at, and
 * lists that nothing joins or leaves stay the same.
 */
export function fileUnderOwners<R>(byOwner: IdsByOwner, { before, after, ids, ownerOf }: Stored<R>): IdsByOwner {
  const leaving = new Map<string, string[]>()
  const joining = new Map<string, string[]>()
  const ownerIn = (byId: RecordsById<R>, id: string) => {
    const record = byId.get(id)
    return record && ownerOf(record)
  }
  for (const id of ids) {
    const former = ownerIn(before, id)
    const present = ownerIn(after, id)
    if (former === present) continue
    if (former !== undefined) add(leaving, former, id)
    if (present !== undefined) add(joining, present, id)
  }
  return byOwner.withMutations((next) => {
    for (const [owner, left] of leaving) {
      const gone = new Set(left)
      next.update(owner, [], (held) => held.filter((id) => !gone.has(id)))
    }
    for (const [owner, joined] of joining) next.update(owner, [], (held) => joinIds(held, joined))
  })
}

function add(idsByOwner: Map<string, string[]>, owner: string, id: string) {
  const ids = idsByOwner.get(owner)
  if (ids) ids.push(id)
  else idsByOwner.set(owner, [id])
}
