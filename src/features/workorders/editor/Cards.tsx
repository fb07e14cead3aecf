/*
 * Draws the draft's sections as a stack of cards inside a pull sheet and keeps that sheet in step
 * with the store. A rise in the number of cards, noticed while this screen is in front, opens the
 * sheet and scrolls to the end. Two refs carry state between the effect and the scroll events
 * without drawing anything again: the count last seen, and the time until which the list sticks to
 * its end. Lowering the sheet clears the edited section in the store, and starting to edit the
 * materials opens the sheet.
 */
import { memo, useEffect, useRef } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { CardStack, COLLAPSED_HEIGHT } from '@/ui/sheet/PullSheetCard'
import { CustomFieldsOverviewCard } from '@/features/workorders/customFields/CustomFieldsOverviewCard'
import { DescriptionOverviewCard } from '@/features/workorders/description/Description'
import { DistanceOverviewCard } from '@/features/workorders/distance/Distance'
import { actionCreators } from '@/features/workorders/draft/actions'
import { isCustomSection } from '@/features/workorders/customFields/fields'
import { sectionIsBeingEditedSelectorFactory, selectIsEditingSection } from '@/features/workorders/draft/selectors'
import type { Section } from '@/features/workorders/draft/types'
import { BAR_HEIGHT } from '@/features/workorders/editor/BottomButtons'
import { selectSections, selectShownSections } from '@/features/workorders/editor/selectors'
import { WorkHours } from '@/features/workorders/hours/WorkHours'
import { ImagesOverviewCard } from '@/features/workorders/images/ImagesOverviewCard'
import { ProductsOverviewCard } from '@/features/workorders/products/ProductsOverviewCard'
import { keepCursorInSight, scrollToChild } from '@/forms/kit/places'
import { translate } from '@/localisation/translate'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { PullSheet, type PullSheetHandle } from '@/ui/sheet/PullSheet'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

/** Cards report their heights a moment after the sheet has opened, which moves the end that is scrolled to. */
const SETTLING_MS = 1000
/** More cards than these scroll while the sheet is minimized. */
const MOST_COLLAPSED = 5
/** The handle and the outline of the cards, and the editor's bar below them. */
const AROUND_CARDS = 88

const cards = {
  time: WorkHours,
  materials: ProductsOverviewCard,
  description: DescriptionOverviewCard,
  images: ImagesOverviewCard,
  distance: DistanceOverviewCard,
}

/**
 * The id is the only prop, so a change to the list of sections leaves the cards that keep their id
 * undrawn by their parent.
 */
const SectionCard = memo(function SectionCard({ section }: { section: Section }) {
  // Has to come before the lookup: `cards` has entries for the five standard sections only, and
  // React cannot render the undefined that a custom one would give.
  if (isCustomSection(section)) return <CustomFieldsOverviewCard section={section} />
  const Shown = cards[section]
  return <Shown />
})

/** The pull sheet with a card for each section of the draft. */
export function Cards({ parentHeight, onBack }: { parentHeight: number; onBack: () => void }) {
  const dispatch = useDispatch()
  const sections = useSelector(selectShownSections)
  const isEditing = useSelector(selectIsEditingSection)
  const isTabletMode = useTabletMode()
  const isInFront = useIsScreenInFront()
  const list = useRef<ScrollView>(null)
  const sheet = useRef<PullSheetHandle>(null)

  // A new card is shown as soon as the modal that made it has gone. Pictures that are still coming count as a card.
  const { length: count } = useSelector(selectSections)
  // Gives 0 while there is nothing to show. With hours shown and pictures still on their way it is
  // already 2, so their arrival lifts `sections.length` from 1 to 2 but leaves this alone, and the
  // sheet does not open a second time.
  const cardCount = sections.length && count
  const seen = useRef(0)
  const endUntil = useRef(0)
  useEffect(() => {
    // Returns without touching `seen`: if 2 cards were seen and a modal adds a third, the return
    // to the front still finds 3 > 2.
    if (!isInFront) return
    if (cardCount > seen.current) {
      sheet.current?.open(() => {
        // Until this time each change of the content's size scrolls to the end again. A touch sets
        // it to 0, which the clock has long passed, so the list stops pulling away from the
        // finger.
        endUntil.current = performance.now() + SETTLING_MS
        list.current?.scrollToEnd()
      })
    }
    // A fall is recorded too: after 3 cards, then 2, a third one opens the sheet again.
    seen.current = cardCount
  }, [cardCount, isInFront])

  // A quantity of 0 brings the edit mode back that lowering the sheet has ended.
  const isEditingProducts = useSelector(sectionIsBeingEditedSelectorFactory('materials'))
  useEffect(() => {
    if (isEditingProducts) sheet.current?.open()
  }, [isEditingProducts])

  // The minimized height stops growing at five cards: 7 sections give 5 * COLLAPSED_HEIGHT + 88,
  // the same as 5 do.
  return (
    <PullSheet
      ref={sheet}
      label={translate('work_orders.items')}
      parentHeight={parentHeight}
      minimizedHeight={Math.min(sections.length, MOST_COLLAPSED) * COLLAPSED_HEIGHT + AROUND_CARDS}
      emptyView={
        sections.length === 0 && (
          <Meta numberOfLines={2} style={styles.hint}>
            {translate('work_orders.add_to_start_building')}
          </Meta>
        )
      }
      onBack={onBack}
      onLowered={() => dispatch(actionCreators.setEditingSection())}
      onCollapsed={() => list.current?.scrollTo({ y: 0, animated: false })}
      scrollTo={(card) => scrollToChild(card, list.current, 0)}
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
        <CardStack>
          {sections.map((section) => (
            <SectionCard key={section} section={section} />
          ))}
        </CardStack>
      </ScrollView>
    </PullSheet>
  )
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 9 * Metrics.gridSize, textAlign: 'center' },
  narrow: { alignSelf: 'center', width: '100%', maxWidth: Metrics.feedCardMaxWidth },
  aboveBar: { paddingBottom: BAR_HEIGHT + Metrics.gridSize },
})
