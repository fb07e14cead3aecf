import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { LevelTwoArea } from '@/records/types/account'

const domain = 'area-level-two'

export interface FetchAreas {
  readonly country: string
  /** Two letters. A country's areas stay in the language in which they first came. */
  readonly language: string
}

export const actionCreators = {
  fetchAreaLevelTwoList: requestActions<FetchAreas, Collection<LevelTwoArea>>({ domain, action: 'list' }),
  /** Takes the country's code. */
  setAreaLevelTwoRequestedCountries: creator<string>(
    createDomainActionString({ domain, action: 'set-requested-countries' }),
  ),
}
