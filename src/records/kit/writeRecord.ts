import { valueKey } from '@/core/kit/byValue'
import { call, type Flow } from '@/core/kit/flow'

/** What the tries of one save have done to its record. */
export interface Written {
  /** Given from the start for a record that exists. */
  id?: string
  /** The fields that the service is known to hold. */
  sent?: string
}

interface Calls<Fields> {
  readonly add: (fields: Fields) => Promise<{ readonly data: { readonly id: string } }>
  readonly update: (fields: Fields & { readonly id: string }) => Promise<unknown>
}

/**
 * The first step of a save that has more of them: adds the record or changes it, and gives its id. When a later step
 * has failed, the next try makes no second record, and sends the fields again only if the user has changed them since.
 */
export function* writeRecord<Fields extends object>(
  { add, update }: Calls<Fields>,
  fields: NoInfer<Fields>,
  made: Written,
): Flow<string> {
  const { id, sent } = made
  const sending = valueKey(fields)
  // A change whose reply gets lost may have been stored all the same.
  made.sent = undefined
  if (id && sent !== sending) yield* call(() => update({ ...fields, id }))
  made.id = id ?? (yield* call(() => add(fields))).data.id
  made.sent = sending
  return made.id
}
