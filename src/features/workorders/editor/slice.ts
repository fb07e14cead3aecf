import { createReducer, on } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { actionCreators } from '@/features/workorders/draft/actions'
import type { DraftValues, FeedState, Section } from '@/features/workorders/draft/types'
import { waysOut } from '@/features/workorders/draft/leaving'
import { actionCreators as products } from '@/features/workorders/products/actions'

const initialState: FeedState = { feedSections: [] }

export const workOrdersFeedReducer = createReducer(
  initialState,
  on(actionCreators.initializeValues, (_state, opened) => opened),
  on(actionCreators.setEditingSection, (state, section) => ({ ...state, editingSection: section ?? undefined })),
  on(products.addSingleUseProduct, (state, product) => ({
    ...state,
    singleUseMaterials: [...(state.singleUseMaterials ?? []), product],
  })),
  // Whatever brings another draft starts from nothing, so that two never mix.
  on([...waysOut, endRuns], () => initialState),
)

type Cards = FeedState['feedSections']

function cardsFor(
  { images = [], distance, description, custom_fields = [], ...lists }: DraftValues,
  edited?: Section,
): Cards {
  // A list that is emptied in its edit mode keeps its card, which says so.
  const [time, materials] = (['time', 'materials'] as const).map((name) => lists[name]?.length || edited === name)
  const contents = { time, materials, images: images.some(({ isRemoved }) => !isRemoved), distance, description }
  const standard = Object.entries(contents).flatMap(([name, content]) =>
    content ? [name as keyof typeof contents] : [],
  )
  return [...standard, ...custom_fields.map(({ id }) => `field:${id}` as const)]
}

/** The cards follow what the draft holds. A new one goes to the end, also one that was there before. */
export function withCards(feed: FeedState, shown: DraftValues = {}): FeedState {
  const cards = cardsFor(shown, feed.editingSection)
  const gone = feed.feedSections.filter((card) => !cards.includes(card))
  const added = cards.filter((card) => !feed.feedSections.includes(card))
  if (gone.length + added.length === 0) return feed
  return {
    ...feed,
    feedSections: [...feed.feedSections.filter((card) => !gone.includes(card)), ...added],
    editingSection: gone.some((card) => card === feed.editingSection) ? undefined : feed.editingSection,
  }
}
