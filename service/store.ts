/** All records that the service keeps, one collection a kind. */
import { Collection } from './kit/collection'
import { kindOfType, kinds, type Kind, type RecordOf } from './records/kinds'

export type Store = { [K in Kind]: Collection<RecordOf<K>> }
export type User = RecordOf<'users'>

export const createStore = (): Store =>
  Object.fromEntries(
    Object.entries(kinds).map(([name, { title, order }]) => [name, new Collection(title, order as never)]),
  ) as unknown as Store

/** The collection of a kind whose name is only known at run time. */
export const collectionOf = (store: Store, kind: Kind) => store[kind] as unknown as Collection<{ id: string }>

export const lookUp = (store: Store, type: string, id: string) => {
  const kind = kindOfType[type]
  return kind && collectionOf(store, kind).get(id)
}
