/*
 * Shows the pages of the interface gallery one at a time, below a menu with a button for each. It
 * runs on a small store of its own, built from the app's real reducers and connected to the shared
 * `dispatch`, so that parts which dispatch by themselves work here too. The opened page is local
 * state; the tablet look is a feature flag in the store.
 */
import { PortalHost, PortalProvider } from '@gorhom/portal'
import { createElement, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { combineReducers, legacy_createStore } from 'redux'
import { actionCreators } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { featureFlagsReducer } from '@/core/flags/slice'
import { authLoginReducer } from '@/core/session/slice'
import { connectDispatch, dispatch } from '@/core/store'
import { toastsReducer } from '@/core/toasts/slice'
import { formPages } from '@/forms/gallery/pages'
import { companyModuleReducer } from '@/records/companies/slice'
import { contactModuleReducer } from '@/records/contacts/slice'
import { areaLevelTwoReducer } from '@/records/areas/slice'
import { departmentModuleReducer } from '@/records/departments/slice'
import { newUsersReducer } from '@/core/users/slice'
import { workTypesReducer } from '@/records/workTypes/slice'
import { useAppFonts } from '@/shell/useAppFonts'
import { lookPages } from '@/ui/gallery/pages'
import { TertiaryButton } from '@/ui/older/TertiaryButton'
import { Toggle } from '@/ui/older/Toggle'
import { DialogHost } from '@/ui/dialogs/DialogHost'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { ToastContainer } from '@/ui/toasts/ToastContainer'
import { Tints } from '@/ui/tokens/tints'

/**
 * A title is the page's key in the menu, its button's text and its name in the address, so it has
 * to be unique and free of commas.
 */
const pages = [...lookPages, ...formPages]

/**
 * Reducers only, with no middleware: a dispatched request changes the state, but no flow answers
 * it.
 */
const store = legacy_createStore(
  combineReducers({
    authLogin: authLoginReducer,
    featureFlags: featureFlagsReducer,
    toasts: toastsReducer,
    newUsers: newUsersReducer,
    workTypes: workTypesReducer,
    contactModule: contactModuleReducer,
    companyModule: companyModuleReducer,
    departmentModule: departmentModuleReducer,
    areaLevelTwo: areaLevelTwoReducer,
  }),
)
// Has to come before the first `setTabletMode`, which sends its action through the shared
// `dispatch`.
connectDispatch(store.dispatch)

/**
 * Sets the flag by the same action that reports fetched flags.
 */
const setTabletMode = (value: boolean) =>
  dispatch(actionCreators.fetchFeatureFlagsSuccess({ [FEATURE_FLAG_KEYS.TABLET_MODE]: { value } }))

// In the browser an address such as "#Rows,tablet" opens one page in one look.
const [openedTitle = '', look] = decodeURIComponent(globalThis.location?.hash.slice(1) ?? '').split(',')
// With "#Rows,tablet" the title is "Rows" and the look "tablet". The flag is set while the module
// loads, so the first drawing has it already.
if (look === 'tablet') setTabletMode(true)

/** Every part of the interface in its variants: for those who build the app, not part of it. */
export function App() {
  const hasFonts = useAppFonts()
  if (!hasFonts) return null
  return (
    <GestureHandlerRootView style={styles.fill}>
      <Provider store={store}>
        <SafeAreaProvider>
          <PortalProvider>
            <OpenPage />
            <PortalHost name="bottomSheet" />
            <PortalHost name="datePicker" />
            <ToastContainer />
            <DialogHost />
          </PortalProvider>
        </SafeAreaProvider>
      </Provider>
    </GestureHandlerRootView>
  )
}

function OpenPage() {
  const isTabletMode = useTabletMode()
  const [title, setTitle] = useState(openedTitle)
  // A title that no page has leads to the first page. Only an empty list leaves nothing to show.
  const page = pages.find((candidate) => candidate.title === title) ?? pages[0]
  if (!page) return null
  // `load` runs at every drawing and has to return the same component each time. With another one
  // React would mount the page anew, and its state would be lost.
  const content = createElement(page.load())
  return (
    <View style={styles.page}>
      <View style={styles.menu}>
        {pages.map((other) => (
          <TertiaryButton
            key={other.title}
            text={other.title}
            outline={other !== page}
            onPress={() => setTitle(other.title)}
          />
        ))}
        <Toggle size="small" label="Tablet mode" checked={isTabletMode} onChange={setTabletMode} />
      </View>
      {page.isScreen ? content : <ScrollView contentContainerStyle={styles.content}>{content}</ScrollView>}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, backgroundColor: Tints.neutralLight },
  menu: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    backgroundColor: Tints.tealDarkest,
  },
  content: { paddingBottom: 64 },
})
