/*
 * Draws a placeholder page with a title, a picture and a "coming soon" text. The area chooses the
 * title and the picture from one table. `isModal` chooses the header, the background and the style
 * of the status bar. Outside of a modal the back button appears only if there is a screen to go
 * back to.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { emptystates, icons, illustrations } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { translate } from '@/localisation/translate'
import { EmptyView } from '@/ui/feedback/EmptyView'
import { Header } from '@/ui/header/Header'
import { Header as ModalHeader } from '@/ui/header/ModalHeader'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

/**
 * `Area` is derived from these keys, so an entry here is all that a further area needs. Each
 * picture is a function, so an image is looked up only when its area is drawn.
 */
const areas = {
  contacts: { title: 'tabs.contacts', picture: () => emptystates.emptyContacts },
  companies: { title: 'tabs.companies', picture: () => emptystates.emptyCrowd },
  meetings: { title: 'meetings.title', picture: () => emptystates.emptyMeetings },
  calls: { title: 'calls.title', picture: () => emptystates.emptyPhone },
  tasks: { title: 'tasks.title', picture: () => emptystates.emptyTasks },
  deals: { title: 'deals.title', picture: () => emptystates.emptyDeals },
  invoices: { title: 'invoices.title', picture: () => emptystates.emptyInvoices },
  workOrders: { title: 'work_orders.title', picture: () => emptystates.workordersEmpty },
  files: { title: 'tabs.files', picture: () => emptystates.emptyForms },
  pickers: { title: '', picture: () => illustrations.puzzle },
} as const

export type Area = keyof typeof areas

/** Stands in for a screen that isn't built yet: the area's name, and a way back. */
export function ComingSoon({ area, isModal }: { area: Area; isModal: boolean }) {
  const navigation = useNavigation()
  const { title, picture } = areas[area]
  // One colour serves both the safe area and the status bar, so that the strip at the top doesn't
  // stand out from the page.
  const background = isModal ? Tints.neutralLight : Tints.tealDarkest
  useScreenStatusBar(background, isModal ? 'dark' : 'light')
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={[styles.screen, { backgroundColor: background }]}>
      {isModal ? (
        <ModalHeader title={translate(title)} />
      ) : (
        <Header>
          <Header.Row>
            {navigation.canGoBack() && (
              <Header.Left>
                <Header.Button
                  icon={icons.arrowLeft}
                  accessibilityLabel={translate('permissions.go_back')}
                  onPress={navigationService.back}
                />
              </Header.Left>
            )}
            <Header.TitleGroup>
              <Header.Title>{translate(title)}</Header.Title>
            </Header.TitleGroup>
          </Header.Row>
        </Header>
      )}
      <View style={styles.content}>
        <EmptyView
          image={picture()}
          title={translate('alert.coming_soon.title')}
          subTitle={translate('alert.coming_soon.message')}
        />
      </View>
    </SafeAreaView>
  )
}

/**
 * The content has a light background of its own. Without it the dark colour of a page that is no
 * modal would show through below the header.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flex: 1, backgroundColor: Tints.neutralLight },
})
