import { StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import { Unfold } from '@/features/workorders/cards/Unfold'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface RemovalButtonProps {
  title: string
  onPress: () => void
  isVisible?: boolean
}

/** The red button at the foot of a section's modal. It doesn't ask first. */
export const RemovalButton = ({ title, onPress, isVisible = true }: RemovalButtonProps) => (
  <Unfold isOpen={isVisible} height={64}>
    <PrimaryButton
      text={title}
      icon={icons.trashFilled}
      backgroundColor={Tints.ruby}
      onPress={() => onPress()}
      style={styles.button}
    />
  </Unfold>
)

const styles = StyleSheet.create({
  button: { minHeight: 44, marginHorizontal: Metrics.gridSize },
})
