import type { Ref } from '../kit/schema'
import type { RecordOf } from '../records/kinds'
import type { Store } from '../store'
import type { Clock } from './clock'
import type { Random } from './random'

/** What each part of the data is made with. */
export interface Sample {
  store: Store
  random: Random
  clock: Clock
  /** Which repetition of the data this is, from 0. */
  block: number
}

export interface People {
  /** The signed-in user comes first. */
  users: Ref[]
  contacts: RecordOf<'contacts'>[]
  companies: RecordOf<'companies'>[]
  /** All contacts and companies. */
  customers: Ref[]
}
