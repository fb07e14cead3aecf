import { loading } from '@/core/kit/requestState'
import type { RootState } from '@/core/root/rootState'

/** A call that hasn't been asked for is about to be. */
export const selectCallLoad = (state: RootState, eventId: string) => state.callDetail.get('loads').get(eventId, loading)
