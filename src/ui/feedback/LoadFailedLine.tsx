import { StyleSheet } from 'react-native'
import { errorLines } from '@/core/errors'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { SecondaryButton } from '@/ui/buttons/SecondaryButton'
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
      <SecondaryButton
        text={translate('alert.retry')}
        borderColor={Tints.rubyDark}
        textColor={Tints.rubyDarkest}
        onPress={onRetry}
      />
    </Error.Container>
  </Error>
)

const styles = StyleSheet.create({
  line: { marginVertical: Metrics.gridSize },
  content: { alignItems: 'center' },
})
