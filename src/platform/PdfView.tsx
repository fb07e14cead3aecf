import { StyleSheet } from 'react-native'
import Pdf from 'react-native-pdf'
import type { PdfViewProps } from '@/platform/PdfView.types'

/** All pages of a document below each other, as wide as the view; two fingers zoom. */
export const PdfView = ({ uri, onLoad, onError }: PdfViewProps) => (
  <Pdf
    source={{ uri }}
    fitPolicy={0}
    spacing={8}
    trustAllCerts={false}
    renderActivityIndicator={() => <></>}
    onLoadComplete={() => onLoad()}
    onError={onError}
    style={styles.pages}
  />
)

const styles = StyleSheet.create({ pages: { flex: 1, backgroundColor: 'transparent' } })
