import { type Collection, toList } from '@/core/kit/records'

/** The records by id, each marked with its kind. Of two records with one id the later one stays. */
export function mapEntityTypes<R extends { readonly id: string }, T extends string>(
  records: Collection<R> | null | undefined,
  type: T,
): ReadonlyMap<string, R & { readonly type: T }> {
  return new Map(toList(records).map((record) => [record.id, { ...record, type }]))
}
