import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { Header } from '@/ui/header/Header'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'
import type { PdfRequest } from './actions'
import { PdfPages } from './PdfPages'
import { ShareButton } from './ShareButton'
import { usePDF } from './usePDF'

/** The modal that shows one PDF of the service, under its file's name. "Cancel" is there also while it loads. */
export function PdfScreen({ service, id, filename }: PdfRequest) {
  const pdf = usePDF(service, id, filename)
  const close = useCloseScreen()
  useScreenStatusBar(Tints.neutralLight, 'dark')
  return (
    <SafeAreaView style={styles.screen}>
      <Header light>
        <Header.Row>
          <Header.Left>
            <Header.TextButton secondary title={translate('cancel')} onPress={close} />
          </Header.Left>
          <Header.TitleGroup>
            <Header.Title>{filename}</Header.Title>
          </Header.TitleGroup>
          <Header.Right>{pdf.file && <ShareButton file={pdf.file} />}</Header.Right>
        </Header.Row>
      </Header>
      <Divider wide light />
      <PdfPages pdf={pdf} />
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tints.neutralLight } })
