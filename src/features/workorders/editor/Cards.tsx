import { Fragment, memo, useEffect, useMemo, useRef } from 'react'
import { ScrollView, StyleSheet, type View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Card, COLLAPSED_HEIGHT } from '@/features/workorders/cards/Card'
import { AnimationController } from '@/features/workorders/cards/sheetContext'
import { CustomFieldsOverviewCard } from '@/features/workorders/customFields/CustomFieldsOverviewCard'
import { DescriptionOverviewCard } from '@/features/workorders/description/DescriptionOverviewCard'
import { DistanceOverviewCard } from '@/features/workorders/distance/DistanceOverviewCard'
import { actionCreators } from '@/features/workorders/draft/actions'
import { isCustomSection } from '@/features/workorders/customFields/groups'
import {
  sectionIsBeingEditedSelectorFactory,
  selectIsEditingSection,
  selectTimeOrProductsIsEmpty,
} from '@/features/workorders/draft/selectors'
import type { Section } from '@/features/workorders/draft/types'
import { BAR_HEIGHT } from '@/features/workorders/editor/BottomButtons'
import { PullSheet } from '@/features/workorders/editor/PullSheet'
import { selectSections, selectShownSections } from '@/features/workorders/editor/selectors'
import { usePullSheet } from '@/features/workorders/editor/usePullSheet'
import { WorkHours } from '@/features/workorders/hours/WorkHours'
import { ImagesOverviewCard } from '@/features/workorders/images/ImagesOverviewCard'
import { ProductsOverviewCard } from '@/features/workorders/products/ProductsOverviewCard'
import { keepCursorInSight, scrollToChild } from '@/forms/kit/places'
import { translate } from '@/localisation/translate'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

/** Cards report their heights a moment after the sheet has opened, which moves the end that is scrolled to. */
const SETTLING_MS = 1000

const cards = {
  time: WorkHours,
  materials: ProductsOverviewCard,
  description: DescriptionOverviewCard,
  images: ImagesOverviewCard,
  distance: DistanceOverviewCard,
}

const SectionCard = memo(function SectionCard({ section }: { section: Section }) {
  if (isCustomSection(section)) return <CustomFieldsOverviewCard section={section} />
  const Shown = cards[section]
  return <Shown />
})

/** The pull sheet with a card for each section of the draft. The back button lowers it first, then runs `onBack`. */
export function Cards({ parentHeight, onBack }: { parentHeight: number; onBack: () => void }) {
  const dispatch = useDispatch()
  const sections = useSelector(selectShownSections)
  const emptied = useSelector(selectTimeOrProductsIsEmpty)
  const isEditing = useSelector(selectIsEditingSection)
  const isTabletMode = useTabletMode()
  const isInFront = useIsScreenInFront()
  const list = useRef<ScrollView>(null)

  const sheet = usePullSheet({
    parentHeight,
    smallContentHeight: sections.length * COLLAPSED_HEIGHT + 2,
    isEmpty: sections.length === 0,
    onLowered: () => dispatch(actionCreators.setEditingSection()),
    onCollapsed() {
      if (emptied) dispatch(actionCreators.removeValue(emptied))
      list.current?.scrollTo({ y: 0, animated: false })
    },
  })
  const { contentAnimation, showsBodies, open } = sheet
  const isOpen = sheet.position === 'open'

  // A new card is shown as soon as the modal that made it has gone. Pictures that are still coming count as a card.
  const { length: count } = useSelector(selectSections)
  const cardCount = sheet.isEmpty ? 0 : count
  const seen = useRef(0)
  const endUntil = useRef(0)
  useEffect(() => {
    if (!isInFront) return
    if (cardCount > seen.current) {
      open(() => {
        endUntil.current = performance.now() + SETTLING_MS
        list.current?.scrollToEnd()
      })
    }
    seen.current = cardCount
  }, [cardCount, isInFront, open])

  // A quantity of 0 brings the edit mode back that lowering the sheet has ended.
  const isEditingProducts = useSelector(sectionIsBeingEditedSelectorFactory('materials'))
  useEffect(() => {
    if (isEditingProducts) open()
  }, [isEditingProducts, open])

  useBackInFront(isOpen ? sheet.minimize : onBack)

  const forCards = useMemo(
    () => ({
      contentAnimation,
      isOpen,
      showsBodies,
      reveal: (card: View | null) => open(() => scrollToChild(card, list.current, true, 0)),
    }),
    [contentAnimation, isOpen, showsBodies, open],
  )

  return (
    <PullSheet
      sheet={sheet}
      emptyView={
        <Meta numberOfLines={2} style={styles.hint}>
          {translate('work_orders.add_to_start_building')}
        </Meta>
      }
    >
      <ScrollView
        ref={list}
        onContentSizeChange={() => performance.now() < endUntil.current && list.current?.scrollToEnd()}
        onPointerDown={() => void (endUntil.current = 0)}
        onTouchStart={() => void (endUntil.current = 0)}
        onLayout={() => keepCursorInSight(list.current)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[isTabletMode && styles.narrow, !isEditing && styles.aboveBar]}
      >
        <AnimationController value={forCards}>
          <Card.Stack>
            {sections.map((section, place) => (
              <Fragment key={section}>
                {place > 0 && <Card.Divider />}
                <SectionCard section={section} />
              </Fragment>
            ))}
          </Card.Stack>
        </AnimationController>
      </ScrollView>
    </PullSheet>
  )
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 9 * Metrics.gridSize, textAlign: 'center' },
  narrow: { alignSelf: 'center', width: '100%', maxWidth: Metrics.feedCardMaxWidth },
  aboveBar: { paddingBottom: BAR_HEIGHT + Metrics.gridSize },
})
