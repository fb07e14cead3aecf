import { createReducer, on } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { actionCreators } from '@/features/workorders/draft/actions'
import type { DraftValues, FeedState, Section } from '@/features/workorders/draft/types'
import { actionCreators as images } from '@/features/workorders/images/actions'
import { actionCreators as products } from '@/features/workorders/products/actions'
import { productKey } from '@/features/workorders/products/lines'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

const initialState: FeedState = { feedSections: [] }

const VALUE_SECTIONS = ['time', 'materials', 'description', 'distance'] as const

/** A new card goes to the end, also one that was there before. */
function withCard(state: FeedState, section: Section, isShown: boolean): FeedState {
  const { feedSections, editingSection } = state
  if (feedSections.includes(section) === isShown) return state
  if (isShown) return { ...state, feedSections: [...feedSections, section] }
  return {
    ...state,
    feedSections: feedSections.filter((other) => other !== section),
    editingSection: editingSection === section ? undefined : editingSection,
  }
}

/** An emptied list keeps its card, which then says that everything was removed. */
const withValues = (state: FeedState, values: DraftValues): FeedState =>
  VALUE_SECTIONS.filter((section) => section in values).reduce<FeedState>(
    (next, section) => withCard(next, section, Boolean(values[section])),
    { ...state, ...values },
  )

export const workOrdersFeedReducer = createReducer(
  initialState,
  on(actionCreators.initializeValues, (_state, values) => values),
  on(actionCreators.setValues, (state, { workOrderId, values, section }) => {
    if (workOrderId !== state.workOrderId) return state
    return section ? withCard(withValues(state, values), section, true) : withValues(state, values)
  }),
  on(actionCreators.removeValue, (state, section) =>
    state[section]?.length ? state : withValues(state, { [section]: undefined }),
  ),
  on(actionCreators.removeSection, (state, section) => withCard(state, section, false)),
  on(actionCreators.setEditingSection, (state, section) => ({ ...state, editingSection: section ?? undefined })),
  on(products.updateProduct, (state, { quantity, ...product }) => ({
    ...state,
    hasUnsentQuantities: true,
    materials: state.materials?.map((line) =>
      productKey(line) === productKey(product) ? { ...line, quantity } : line,
    ),
  })),
  on([products.saveProducts.request, products.deleteProducts.request, products.updateProducts.request], (state) => ({
    ...state,
    hasUnsentQuantities: undefined,
  })),
  on(products.addSingleUseProduct, (state, product) => ({
    ...state,
    singleUseMaterials: [...(state.singleUseMaterials ?? []), product],
  })),
  on(images.storeImage, (state, { workOrderId, image }) => {
    if (workOrderId !== state.workOrderId) return state
    const others = (state.images ?? []).filter(({ id }) => id !== image.id)
    return withCard({ ...state, images: [...others, image] }, 'images', true)
  }),
  on(images.removeImage, (state, fileId) => {
    if (!state.images?.some(({ id }) => id === fileId)) return state
    const left = state.images.filter(({ id }) => id !== fileId)
    return withCard({ ...state, images: left }, 'images', left.length > 0)
  }),
  // Whatever brings another draft starts from nothing, so that two never mix.
  on(
    [
      actionCreators.clearStore,
      workOrders.createWorkOrderRequest,
      workOrders.showDraftWorkOrderRequest,
      workOrders.finalizeWorkOrderFromOverviewRequest,
      endRuns,
    ],
    () => initialState,
  ),
)
