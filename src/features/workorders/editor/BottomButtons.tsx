import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { selectIsEditingSection } from '@/features/workorders/draft/selectors'
import { selectSections } from '@/features/workorders/editor/selectors'
import { translate } from '@/localisation/translate'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { centred } from '@/ui/layout/centred'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export const BAR_HEIGHT = 7 * Metrics.gridSize

interface BottomButtonsProps {
  isFinalizing: boolean
  onAdd: () => void
  onFinalize: () => void
}

/** The bar over the editor's lower edge. It sinks while a card is being edited. */
export function BottomButtons({ isFinalizing, onAdd, onFinalize }: BottomButtonsProps) {
  const isEditing = useSelector(selectIsEditingSection)
  const hasSections = useSelector(selectSections).length > 0
  useToastClearance(BAR_HEIGHT)
  return (
    <MotionView style={[styles.bar, gliding, isEditing ? styles.sunk : styles.shown]}>
      {!isEditing && (
        <View style={[styles.buttons, centred]}>
          <PrimaryButton
            icon={icons.add}
            text={translate('general.add_item')}
            backgroundColor={Tints.neutralLight}
            textColor={Tints.tealDarkest}
            onPress={() => onAdd()}
            style={[styles.button, styles.outlined]}
          />
          {hasSections && (
            <PrimaryButton
              icon={isFinalizing ? undefined : icons.checkmark}
              isLoading={isFinalizing}
              text={translate('work_orders.finalize')}
              onPress={() => onFinalize()}
              style={styles.button}
            />
          )}
        </View>
      )}
    </MotionView>
  )
}

const gliding = glide({ height: 60, opacity: 60 })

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
