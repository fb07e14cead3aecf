/** All records of one kind, in the order in which a list without a `sort` gives them. */
import { Refusal } from './refusal'

type Key = string | number

/** Sorts by a key that is worked out once for each record; equal keys keep their order. */
export function sortedBy<T>(records: readonly T[], keyOf: (record: T) => Key, descending = false): T[] {
  const sign = descending ? -1 : 1
  return records
    .map((record) => ({ record, key: keyOf(record) }))
    .sort((a, b) => (a.key < b.key ? -sign : a.key > b.key ? sign : 0))
    .map(({ record }) => record)
}

export class Collection<T extends { id: string }> {
  private readonly byId = new Map<string, T>()
  private ordered: readonly T[] | undefined
  private readonly groups = new Map<string, Map<unknown, T[]>>()

  constructor(
    private readonly name: string,
    private readonly order?: (record: T) => Key,
  ) {}

  get size() {
    return this.byId.size
  }

  all(): readonly T[] {
    const { order } = this
    this.ordered ??= order ? sortedBy([...this.byId.values()], order) : [...this.byId.values()]
    return this.ordered
  }

  /** The records with this value in a field, in the same order. They are sorted out once after each change. */
  having(path: string, keyOf: (record: T) => unknown, key: unknown): readonly T[] {
    let groups = this.groups.get(path)
    if (!groups) {
      groups = new Map()
      for (const record of this.all()) {
        const group = groups.get(keyOf(record))
        if (group) group.push(record)
        else groups.set(keyOf(record), [record])
      }
      this.groups.set(path, groups)
    }
    return groups.get(key) ?? []
  }

  get(id: string | undefined): T | undefined {
    return id === undefined ? undefined : this.byId.get(id)
  }

  need(id: string): T {
    const record = this.byId.get(id)
    if (!record) throw new Refusal(404, `${this.name} does not exist`)
    return record
  }

  put(record: T): T {
    this.byId.set(record.id, record)
    this.forget()
    return record
  }

  /** Fields that are undefined keep their value. */
  change(id: string, changes: Partial<T>): T {
    const given = Object.entries(changes).filter(([, value]) => value !== undefined)
    return this.put({ ...this.need(id), ...Object.fromEntries(given) })
  }

  remove(id: string): T {
    const record = this.need(id)
    this.byId.delete(id)
    this.forget()
    return record
  }

  clear() {
    this.byId.clear()
    this.forget()
  }

  private forget() {
    this.ordered = undefined
    if (this.groups.size > 0) this.groups.clear()
  }
}
