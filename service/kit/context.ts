import type { State } from '../state'
import type { Store, User } from '../store'

/** What a call works with. */
export interface Context {
  state: State
  store: Store
  me: User
  /** The address at which a file can be had for a while, such as ("invoices", "12", "invoice.pdf"). */
  address: (what: string, id: string, name: string) => string
}
