import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Image, type ImageSourcePropType, StyleSheet } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Card, HeaderButton } from '@/ui/sheet/PullSheetCard'
import { EditingContext } from '@/features/workorders/cards/CardCell'
import { actionCreators } from '@/features/workorders/draft/actions'
import { sectionIsBeingEditedSelectorFactory } from '@/features/workorders/draft/selectors'
import type { Section } from '@/features/workorders/draft/types'
import { startAdding } from '@/features/workorders/editor/Add'
import { flushLateReports } from '@/forms/kit/lateReports'
import { translate } from '@/localisation/translate'
import { noteViewChange } from '@/platform/doublePress'
import { Pill } from '@/ui/buttons/Pill'
import { tween, useAnimatedNumber } from '@/ui/motion/tween'
import { Slider } from '@/ui/sections/Slider'
import { Body, Meta } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const SWITCH_MS = 100

interface EditableCardProps {
  section: Section
  title: string
  /** Takes the place of "Done" while something is marked. */
  onRemove?: () => void
  children: ReactNode
}

/** A card with an edit mode, in which things can be taken out. One card at a time is in it. */
export function EditableCard({ section, title, onRemove, children }: EditableCardProps) {
  const dispatch = useDispatch()
  const isEditing = useSelector(sectionIsBeingEditedSelectorFactory(section))
  const step = !isEditing ? 'edit' : onRemove ? 'remove' : 'done'
  const { shown, style } = useSwitch(step)

  function press() {
    // The second half of a double press on "Edit" would land on "Done".
    noteViewChange()
    if (shown === 'remove') onRemove?.()
    dispatch(actionCreators.setEditingSection(shown === 'edit' ? section : undefined))
  }

  return (
    <EditingContext value={isEditing}>
      <Card
        title={title}
        headerEnd={
          <Animated.View style={[styles.switch, style]}>
            <HeaderButton destructive={shown === 'remove'} onPress={press}>
              {translate(`work_orders.${shown}`)}
            </HeaderButton>
          </Animated.View>
        }
      >
        {children}
      </Card>
    </EditingContext>
  )
}

/** What is shown narrows and fades before the next one comes. */
function useSwitch<Key extends string>(next: Key) {
  const [shown, setShown] = useState(next)
  const presence = useAnimatedNumber(1)
  useEffect(() => {
    if (shown === next) tween(presence, 1, SWITCH_MS)
    else tween(presence, 0, SWITCH_MS, () => setShown(next))
    return () => presence.stopAnimation()
  }, [presence, shown, next])
  return { shown, style: { opacity: presence, transform: [{ scaleX: presence }] } }
}

interface ListCardProps {
  section: 'time' | 'materials'
  title: string
  /** Stands in a list that has been emptied. */
  emptyText: string
  addText: string
  addIcon: ImageSourcePropType
  children: readonly ReactNode[]
}

/** The card of a list, to which its edit mode can also add. */
export function ListCard({ section, title, emptyText, addText, addIcon, children }: ListCardProps) {
  const isEditing = useSelector(sectionIsBeingEditedSelectorFactory(section))
  function add() {
    // The modal starts from what the steppers show.
    flushLateReports()
    startAdding(section)
  }
  return (
    <EditableCard section={section} title={title}>
      {children.length === 0 && (
        <Meta numberOfLines={2} style={styles.note}>
          {emptyText}
        </Meta>
      )}
      {children}
      <Slider isOpen={isEditing} duration={60}>
        <Pill onPress={add} pressedColor={Tints.neutral} style={styles.add}>
          <Image source={addIcon} style={styles.icon} />
          <Body style={styles.addText}>{addText}</Body>
        </Pill>
      </Slider>
    </EditableCard>
  )
}

const styles = StyleSheet.create({
  switch: { transformOrigin: 'right' },
  note: { padding: 2 * Metrics.gridSize, textAlign: 'center' },
  add: {
    minHeight: 36,
    marginHorizontal: 2 * Metrics.gridSize,
    marginTop: Metrics.gridSize,
    marginBottom: 14,
    borderWidth: 1,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLight,
  },
  icon: { width: 14, height: 14, marginRight: Metrics.gridSize, tintColor: Tints.tealDarkest },
  addText: { ...FontStyles.bold, flexShrink: 1, fontSize: 14 },
})
