import { flagDefaults } from './data/flags'
/** Everything that the service remembers. It lives in memory, and a reset makes it anew. */
import { fillEmpty, fillSample } from './data/sample'
import { kinds, type Kind, type RecordOf } from './records/kinds'
import { collectionOf, createStore, type Store } from './store'

export interface State {
  store: Store
  /** Bytes of uploaded files, pictures and signatures, by id. */
  bytes: Map<string, Buffer>
  /** Files whose bytes are still to come, by the id that they will have. */
  uploads: Map<string, RecordOf<'files'>>
  userId: string
  flags: Record<string, boolean>
  versions: { minimal: string }
  /** Seconds that an access token is good for. */
  tokenLifetime: number
}

export function createState(data: 'sample' | 'empty', scale: number): State {
  const store = createStore()
  const userId = data === 'sample' ? fillSample(store, scale) : fillEmpty(store)
  // Sorted from the start, so that the first list is as quick as the next one.
  for (const kind of Object.keys(kinds) as Kind[]) collectionOf(store, kind).all()
  return {
    store,
    bytes: new Map(),
    uploads: new Map(),
    userId,
    flags: { ...flagDefaults },
    versions: { minimal: '2.0.0' },
    tokenLifetime: 3600,
  }
}
