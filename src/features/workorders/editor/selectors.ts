import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import { sectionOfField } from '@/features/workorders/customFields/fields'
import { selectWorkOrderDefinitions } from '@/features/workorders/customFields/selectors'
import { selectImages, selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import type { Section } from '@/features/workorders/draft/types'

/** The editor's cards, in their order. Custom fields have theirs as soon as their definitions are known. */
export const selectSections = createListSelector(
  [(state: RootState) => selectWorkOrdersFeedState(state).feedSections, selectWorkOrderDefinitions],
  (cards, definitions): readonly Section[] => [
    ...new Set(
      cards.flatMap((card): readonly Section[] => {
        if (!isField(card)) return [card]
        return definitions.filter(({ id }) => card === `field:${id}`).map(sectionOfField)
      }),
    ),
  ],
)

const isField = (card: string): card is `field:${string}` => card.startsWith('field:')

/** The cards that have something to show: pictures may still be on their way. */
export const selectShownSections = createListSelector([selectSections, selectImages], (sections, images) =>
  sections.filter((section) => section !== 'images' || images.length > 0),
)
