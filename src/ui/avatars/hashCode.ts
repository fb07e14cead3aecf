/** A signed 32-bit number that is the same for the same record on every device. */
export function hashCode(text: unknown): number {
  let hash = 0
  if (typeof text === 'string') for (let i = 0; i < text.length; i++) hash = (hash * 31 + text.charCodeAt(i)) | 0
  return hash
}

/** The entry of a list that belongs to an id. */
export const entryForId = <T>(entries: readonly [T, ...T[]] | readonly T[], id: unknown) =>
  entries[Math.abs(hashCode(id)) % entries.length] as T
