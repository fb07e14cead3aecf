/** Each key is worked out once; records with equal keys keep their order. */
export function sortBy<R, K>(
  records: readonly R[],
  keyOf: (record: R) => K,
  compare: (first: K, second: K) => number,
): R[] {
  const keyed = records.map((record) => ({ record, key: keyOf(record) }))
  return keyed.sort((first, second) => compare(first.key, second.key)).map(({ record }) => record)
}
