/** What can be done to a reply before the caller gets it, in the order that the caller gives. */

type Maps = Record<string, Map<string, object>>
type Records = readonly { id: string }[]

interface RawReply {
  data?: Records | Records[number]
  included?: Record<string, Records>
}

const plural = (kind: string) => (kind.endsWith('y') ? `${kind.slice(0, -1)}ies` : `${kind}s`)

/**
 * Turns a reply into one map from id to record for each kind: the records that were asked for under the name of their
 * group, included ones under their plural. Maps keep the order of the reply, also for ids that look like numbers.
 */
const toMaps = ({ data = [], included = {} }: RawReply, group: string): Maps => {
  const kinds: [string, Records][] = [[group, [data].flat() as Records]]
  for (const [kind, records] of Object.entries(included)) kinds.push([plural(kind), records])
  return Object.fromEntries(
    kinds
      .filter(([, records]) => records.length > 0)
      .map(([key, records]) => [key, new Map(records.map((record) => [record.id, record]))]),
  )
}

const toCamelCase = (key: string) => key.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase())

/** Renames the fields of normalised records; what the fields hold stays as it is. */
const renameFields = (maps: Maps): Maps => {
  const rename = (record: object) =>
    Object.fromEntries(Object.entries(record).map(([key, value]) => [toCamelCase(key), value]))
  return Object.fromEntries(
    Object.entries(maps).map(([kind, records]) => [
      kind,
      new Map([...records].map(([id, record]) => [id, rename(record)])),
    ]),
  )
}

// The names are there for the types: they tell apart two functions that look alike.
export const normalize = Object.assign(toMaps, { plugin: 'normalize' as const })
export const camelCase = Object.assign(renameFields, { plugin: 'camelCase' as const })
