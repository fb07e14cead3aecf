import { View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { translate } from '@/localisation/translate'
import { Header } from '@/ui/header/Header'
import { Tints } from '@/ui/tokens/tints'

export function AddScreen() {
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={{ flex: 1, backgroundColor: Tints.tealDarkest }}>
      <Header>
        <Header.Row>
          <Header.TitleGroup>
            <Header.Title>{translate('tabs.add')}</Header.Title>
          </Header.TitleGroup>
        </Header.Row>
      </Header>
      <View style={{ flex: 1, backgroundColor: Tints.neutralLight }} />
    </SafeAreaView>
  )
}
