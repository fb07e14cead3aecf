/*
 * Draws a failure as one centred line: the texts that `errorLines` gives for the error are joined
 * by spaces into a single message. The button beside them just calls `onRetry`, so what is asked
 * for again is left to the caller.
 */
import { StyleSheet } from 'react-native'
import { errorLines } from '@/core/errors'
import { translate } from '@/localisation/translate'
import { TertiaryButton } from '@/ui/buttons/TertiaryButton'
import { Error } from '@/ui/feedback/Error'
import { Metrics } from '@/ui/tokens/metrics'

/** Stands below a list whose rows couldn't be renewed or continued. */
export const LoadFailedLine = ({ error, onRetry }: { error: unknown; onRetry: () => void }) => (
  <Error style={styles.line}>
    <Error.Container style={styles.content}>
      <Error.Icon />
      <Error.Message>{errorLines(error).join(' ')}</Error.Message>
      <TertiaryButton text={translate('alert.retry')} onPress={onRetry} />
    </Error.Container>
  </Error>
)

const styles = StyleSheet.create({
  line: { marginVertical: Metrics.gridSize },
  content: { alignItems: 'center' },
})
