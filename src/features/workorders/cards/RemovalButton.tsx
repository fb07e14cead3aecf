/*
 * Draws a removal button that slides open and shut with its visibility; a press goes straight to
 * the caller's handler.
 */
import { StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { Slider } from '@/ui/sections/Slider'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface RemovalButtonProps {
  title: string
  /**
   * Called without arguments: whatever the button passes on a press stays here.
   */
  onPress: () => void
  /**
   * Left out, it counts as true, so only callers that hide the button need it.
   */
  isVisible?: boolean
}

/** The red button at the foot of a section's modal. It doesn't ask first. */
export const RemovalButton = ({ title, onPress, isVisible = true }: RemovalButtonProps) => (
  <Slider isOpen={isVisible} duration={60}>
    <PrimaryButton
      text={title}
      icon={icons.trashFilled}
      backgroundColor={Tints.ruby}
      onPress={() => onPress()}
      style={styles.button}
    />
  </Slider>
)

const styles = StyleSheet.create({
  button: { minHeight: 44, marginHorizontal: Metrics.gridSize, marginVertical: 10 },
})
