/*
 * Draws the bar with the buttons to add an item and to finalize the work order. The store decides
 * what is on show: editing a section collapses the bar and unmounts its buttons, and finalizing is
 * offered only once there is a section. The bar carries out nothing itself; the parent supplies
 * both callbacks and says when finalizing is under way.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { selectIsEditingSection } from '@/features/workorders/draft/selectors'
import { selectSections } from '@/features/workorders/editor/selectors'
import { translate } from '@/localisation/translate'
import { Pill, pillStyles } from '@/ui/buttons/Pill'
import { Spinner } from '@/ui/feedback/Spinner'
import { centred } from '@/ui/layout/centred'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'
import { Title } from '@/ui/text/tokenTexts'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'

/**
 * Used for the bar's own height, the row of buttons and the room that is claimed from the toasts,
 * so the three change together.
 */
export const BAR_HEIGHT = 7 * Metrics.gridSize

interface BottomButtonsProps {
  isFinalizing: boolean
  onAdd: () => void
  onFinalize: () => void
}

/** The bar over the editor's lower edge. It sinks while a card is being edited. */
export function BottomButtons({ isFinalizing, onAdd, onFinalize }: BottomButtonsProps) {
  const isEditing = useSelector(selectIsEditingSection)
  // With no sections the finalize button is left out, and "add" takes the full width through its
  // `flex: 1`.
  const hasSections = useSelector(selectSections).length > 0
  useToastClearance(BAR_HEIGHT)
  return (
    <MotionView style={[styles.bar, gliding, isEditing ? styles.sunk : styles.shown]}>
      {!isEditing && (
        <View style={[styles.buttons, centred]}>
          <BarButton icon={icons.add} text={translate('general.add_item')} onPress={onAdd} />
          {hasSections && (
            <BarButton
              isFilled
              isBusy={isFinalizing}
              icon={icons.checkmark}
              text={translate('work_orders.finalize')}
              onPress={onFinalize}
            />
          )}
        </View>
      )}
    </MotionView>
  )
}

interface BarButtonProps {
  icon: ImageSourcePropType
  text: string
  isFilled?: boolean
  /** A spinner takes the place of icon and text. */
  isBusy?: boolean
  /**
   * Called without arguments: the wrapper in `BarButton` drops the press event.
   */
  onPress: () => void
}

/**
 * `color` serves the spinner, the icon and the text alike, so the content stays legible on its
 * fill in both states. The label is set on the `Pill` itself because the visible text is gone
 * while the button is busy.
 */
function BarButton({ icon, text, isFilled, isBusy, onPress }: BarButtonProps) {
  const [fill, color] = isFilled ? [Tints.mint, Tints.white] : [Tints.neutralLight, Tints.tealDarkest]
  return (
    <Pill
      aria-busy={isBusy}
      accessibilityLabel={text}
      onPress={() => onPress()}
      pressedColor={colorString(fill, { darken: 0.1 })}
      style={[styles.button, { backgroundColor: fill }, !isFilled && styles.outlined]}
    >
      {isBusy ? (
        <Spinner aria-hidden size="small" color={color} />
      ) : (
        <>
          <Image source={icon} style={[pillStyles.icon, { tintColor: color }]} />
          <Title style={[pillStyles.text, { color }]}>{text}</Title>
        </>
      )}
    </Pill>
  )
}

/**
 * Names height and opacity, the two properties in which `shown` and `sunk` differ.
 */
const gliding = glide({ height: 60, opacity: 60 })

/**
 * `overflow: 'hidden'` clips the buttons while the bar is lower than they are, as when it grows
 * back after editing. The row is 1 less than `BAR_HEIGHT` because the top border takes its width
 * from the bar's height.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    overflow: 'hidden',
    borderTopWidth: 1,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLightest,
  },
  shown: { height: BAR_HEIGHT, opacity: 1 },
  sunk: { height: 0, opacity: 0 },
  buttons: { height: BAR_HEIGHT - 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  button: { flex: 1, marginHorizontal: 4, paddingHorizontal: Metrics.gridSize },
  outlined: { borderWidth: 1, borderColor: Tints.neutralDark },
})
