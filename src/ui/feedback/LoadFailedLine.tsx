import { StyleSheet, View } from 'react-native'
import { isForbidden } from '@/core/api/error'
import { errorLines } from '@/core/errors'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { SecondaryButton } from '@/ui/buttons/SecondaryButton'
import { centred } from '@/ui/layout/centred'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { Error } from './Error'

interface LoadFailedLineProps {
  error: unknown
  onRetry: () => void
  /** What it says when the service gave no reason. */
  inGeneral?: TranslationKey
}

/** Stands beside rows that couldn't be renewed or continued. */
export const LoadFailedLine = ({
  error,
  onRetry,
  inGeneral = 'data_loading.subtitle_loading_error',
}: LoadFailedLineProps) => (
  <Error style={styles.line}>
    <Error.Container style={styles.content}>
      <Error.Icon />
      <Error.Message>{errorLines(error, inGeneral).join(' ')}</Error.Message>
      {!isForbidden(error) && (
        <SecondaryButton
          text={translate('alert.retry')}
          borderColor={Tints.rubyDark}
          textColor={Tints.rubyDarkest}
          onPress={onRetry}
        />
      )}
    </Error.Container>
  </Error>
)

/** Stands above what scrolls, and not in it: whoever comes back to the middle of a list must see it too. */
export const LoadFailedBar = (props: LoadFailedLineProps) => (
  <View style={centred}>
    <LoadFailedLine {...props} />
  </View>
)

const styles = StyleSheet.create({
  line: { marginVertical: Metrics.gridSize },
  content: { alignItems: 'center' },
})
