/*
 * Lays a spinner over the PDF view until the pages have loaded, and gives way to an error with a
 * retry when fetching or drawing fails.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { serviceTitles } from '@/core/errors'
import { PdfView } from '@/platform/PdfView'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { Tints } from '@/ui/tokens/tints'
import type { Pdf } from './usePDF'

/** Fills the rest of a screen with what `usePDF` gives: a spinner, the pages, or the failure with "Retry". */
export function PdfPages({ pdf: { file, error, retry, reject } }: { pdf: Pdf }) {
  // Keeps the uri, not a yes or no. When another file comes after the first was shown, the two
  // differ and the spinner returns without a reset.
  const [shownUri, setShownUri] = useState<string>()
  // Checked first, so an error wins even when a file is there.
  if (error) return <RequestFailed message={serviceTitles(error).join(' ')} onRetry={retry} style={styles.failed} />
  return (
    <View style={styles.pages}>
      {file && <PdfView key={file.uri} uri={file.uri} onLoad={() => setShownUri(file.uri)} onError={reject} />}
      {file && shownUri === file.uri ? null : (
        <LoadingView isLoading spinnerColor={Tints.mint} style={StyleSheet.absoluteFill} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  pages: { flex: 1, backgroundColor: Tints.neutral },
  failed: { flex: 1, height: 'auto' },
})
