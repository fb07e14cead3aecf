/*
 * Holds pieces for cards with an edit mode: the header's switch between edit, done and remove, the
 * pill at the foot, a long text and a note for an empty list. The mode isn't kept here: it comes
 * in through props, and presses go back out through handlers. The only state is which header
 * button is still on show while the next one waits.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native'
import { Card } from '@/features/workorders/cards/Card'
import { Unfold } from '@/features/workorders/cards/Unfold'
import { translate } from '@/localisation/translate'
import { noteViewChange } from '@/platform/doublePress'
import { tween, useAnimatedNumber } from '@/ui/motion/tween'
import { LongText } from '@/ui/text/LongText'
import { Body, Meta } from '@/ui/text/typography'
import { boldWeight, fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

// What several cards share.

const SWITCH_MS = 100

/** Shows one of its buttons. That one narrows and fades before the next one comes. */
function HorizontalSwitch<Key extends string>(props: { buttons: Record<Key, ReactNode>; activeKey: Key }) {
  const { buttons, activeKey } = props
  // Lags behind activeKey: this is the button on screen, which stays until its fade has ended.
  const [key, setKey] = useState(activeKey)
  const presence = useAnimatedNumber(1)
  // Runs twice for one change. From "edit" to "done", the first run shrinks the old button to 0 in
  // 100 ms and then sets the key; that renders "done", and the second run grows it back to 1.
  useEffect(() => {
    if (key === activeKey) tween(presence, 1, SWITCH_MS)
    else tween(presence, 0, SWITCH_MS, () => setKey(activeKey))
    return () => presence.stopAnimation()
  }, [presence, key, activeKey])
  // Picks by key, not by activeKey, so a press during the fade still belongs to the button that is
  // seen.
  return (
    <Animated.View style={[styles.switch, { opacity: presence, transform: [{ scaleX: presence }] }]}>
      {buttons[key]}
    </Animated.View>
  )
}

interface EditSwitchProps {
  isEditing: boolean
  onEdit: () => void
  onDone: () => void
  /** Takes the place of "Done" while something is marked. */
  onRemove?: () => void
}

/** The second half of a double press on "Edit" would land on "Done". */
const switching = (onPress: () => void) => () => {
  noteViewChange()
  onPress()
}

/**
 * Outside edit mode onRemove is ignored; inside it, merely passing one turns "done" into "remove",
 * so it has to be undefined while nothing is marked. The fall-back to onDone covers a "remove"
 * that is still fading after onRemove has gone.
 */
export const EditSwitch = ({ isEditing, onEdit, onDone, onRemove }: EditSwitchProps) => (
  <HorizontalSwitch
    activeKey={!isEditing ? 'edit' : onRemove ? 'remove' : 'done'}
    buttons={{
      edit: <Card.HeaderButton onPress={switching(onEdit)}>{translate('work_orders.edit')}</Card.HeaderButton>,
      done: <Card.HeaderButton onPress={switching(onDone)}>{translate('work_orders.done')}</Card.HeaderButton>,
      remove: (
        <Card.HeaderButton destructive onPress={switching(onRemove ?? onDone)}>
          {translate('work_orders.remove')}
        </Card.HeaderButton>
      ),
    }}
  />
)

interface CardActionButtonProps {
  buttonText: string
  icon: ImageSourcePropType
  onPress: () => void
  isVisible: boolean
}

/** The pill at the foot of a card in edit mode. */
export const CardActionButton = ({ buttonText, icon, onPress, isVisible }: CardActionButtonProps) => (
  <Unfold isOpen={isVisible} height={58}>
    <TouchableOpacity accessibilityRole="button" onPress={() => onPress()} style={styles.action}>
      <View style={styles.pill}>
        <Image source={icon} style={styles.icon} />
        <Body style={styles.actionText}>{buttonText}</Body>
      </View>
    </TouchableOpacity>
  </Unfold>
)

/**
 * Null, undefined and an empty text draw nothing, so an optional field can be passed as it is.
 */
export const CollapsableText = ({ text }: { text?: string | null }) =>
  text ? <LongText style={styles.text}>{text}</LongText> : null

/** Stands in a list that has been emptied. */
export const EmptyNote = ({ children }: { children: string }) => (
  <Meta numberOfLines={2} style={styles.note}>
    {children}
  </Meta>
)

/**
 * The origin on the right holds the header button's right edge in place while scaleX narrows it.
 */
const styles = StyleSheet.create({
  switch: { transformOrigin: 'right' },
  action: { paddingHorizontal: 2 * Metrics.gridSize, paddingTop: Metrics.gridSize, paddingBottom: 14 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 36,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLight,
  },
  icon: { width: 14, height: 14, marginRight: Metrics.gridSize, tintColor: Tints.tealDarkest },
  actionText: { flexShrink: 1, fontFamily: fontFamily.BOLD, fontSize: 14, fontWeight: boldWeight('bold') },
  text: { fontSize: 14 },
  note: { padding: 2 * Metrics.gridSize, textAlign: 'center' },
})
