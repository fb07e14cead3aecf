import type { Collection } from '@/core/kit/records'

/** The records by id, each marked with its kind. Of two records with one id the later one stays. */
export function mapEntityTypes<R extends { readonly id: string }, T extends string>(
  records: Collection<R> | null | undefined,
  type: T,
): ReadonlyMap<string, R & { readonly type: T }> {
  const list = !records ? [] : Array.isArray(records) ? (records as readonly R[]) : [...records.values()]
  return new Map(list.map((record) => [record.id, { ...record, type }]))
}
