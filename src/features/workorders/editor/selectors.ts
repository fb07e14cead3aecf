import { createListSelector } from '@/core/kit/listSelector'
import { selectSections, selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'

/** The sections that have something to show. An emptied list of hours or products shows while it is being edited. */
export const selectShownSections = createListSelector([selectSections, selectWorkOrdersFeedState], (sections, feed) =>
  sections.filter((section) => {
    if (section === 'images') return Boolean(feed.images?.length)
    if (section !== 'time' && section !== 'materials') return true
    return Boolean(feed[section]?.length) || feed.editingSection === section
  }),
)
