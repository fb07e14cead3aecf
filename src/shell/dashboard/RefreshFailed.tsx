/*
 * Draws a strip with a warning icon, a general message and a retry button. It holds no state of
 * its own: a press calls `onRetry` and nothing else, so whoever renders the strip decides what is
 * fetched again and when the strip goes away.
 */
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { SmallBold } from '@/ui/text/tokenTexts'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Above rows that are still right but may be out of date. Without any rows `RequestFailed` takes the whole place. */
export const RefreshFailed = ({ onRetry }: { onRetry: () => void }) => (
  <View role="alert" style={styles.line}>
    <Image source={icons.warningBadged} style={styles.icon} />
    <Meta numberOfLines={2} style={styles.text}>
      {translate('communication.something_went_wrong')}
    </Meta>
    <TouchableOpacity accessibilityRole="button" onPress={onRetry} style={styles.button}>
      <SmallBold style={styles.text}>{translate('alert.retry')}</SmallBold>
    </TouchableOpacity>
  </View>
)

/**
 * `text` serves both the message and the button's label. Growing, the message pushes the button to
 * the far end; shrinking, a long translation wraps within the row. The button's `minHeight` also
 * keeps the strip itself from getting lower.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 2 * Metrics.gridSize,
    backgroundColor: Tints.rubyLightest,
  },
  icon: {
    width: Metrics.iconSize.medium,
    height: Metrics.iconSize.medium,
    marginRight: Metrics.gridSize,
    tintColor: Tints.rubyDarkest,
  },
  text: { flexShrink: 1, flexGrow: 1, color: Tints.rubyDarkest },
  button: { justifyContent: 'center', minHeight: 6 * Metrics.gridSize, paddingHorizontal: 2 * Metrics.gridSize },
})
