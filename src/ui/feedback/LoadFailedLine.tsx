import { StyleSheet } from 'react-native'
import { errorLines } from '@/core/errors'
import { translate } from '@/localisation/translate'
import { SecondaryButton } from '@/ui/buttons/SecondaryButton'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { Error } from './Error'

/** Stands beside rows that couldn't be renewed or continued. */
export const LoadFailedLine = ({ error, onRetry }: { error: unknown; onRetry: () => void }) => (
  <Error style={styles.line}>
    <Error.Container style={styles.content}>
      <Error.Icon />
      <Error.Message>{errorLines(error, 'data_loading.subtitle_loading_error').join(' ')}</Error.Message>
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
