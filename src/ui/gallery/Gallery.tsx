/*
 * Runs the gallery as a small app of its own: a Redux store with two reducers, the fonts, the
 * providers and a menu that switches between sections. The store is created and connected when the
 * module loads, and the address is read at that moment too, before anything renders. `App` waits
 * for the fonts and sets up the surroundings; `OpenSection` then picks a section by title and
 * draws it. Tablet mode travels through the store as a feature flag, so the menu's toggle and the
 * components read the same value.
 */
import { PortalHost, PortalProvider } from '@gorhom/portal'
import { useFonts } from 'expo-font'
import { createElement, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { combineReducers, legacy_createStore } from 'redux'

import { actionCreators } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { featureFlagsReducer } from '@/core/flags/slice'
import { connectDispatch, dispatch } from '@/core/store'
import { toastsReducer } from '@/core/toasts/slice'
import { useTabletMode } from '@/ui/bars/tabletMode'
import { TertiaryButton } from '@/ui/buttons/TertiaryButton'
import { Toggle } from '@/ui/controls/Toggle'
import { DialogHost } from '@/ui/dialogs/DialogHost'
import { ToastContainer } from '@/ui/toasts/ToastContainer'
import { Tints } from '@/ui/tokens/tints'

import { sections } from './sections'

/**
 * Holds just the slices named here; a component that selects from another slice would find
 * undefined.
 */
const store = legacy_createStore(combineReducers({ featureFlags: featureFlagsReducer, toasts: toastsReducer }))
// Has to stay above the first `setTabletMode` call, which may come during module load and goes
// through the shared `dispatch`.
connectDispatch(store.dispatch)

/**
 * Uses the action for fetched flags, so switching the look takes the same path as flags that were
 * loaded.
 */
const setTabletMode = (value: boolean) =>
  dispatch(actionCreators.fetchFeatureFlagsSuccess({ [FEATURE_FLAG_KEYS.TABLET_MODE]: { value } }))

// In the browser an address such as "#Rows,tablet" opens one section in one look.
const [openedTitle = '', look] = decodeURIComponent(globalThis.location?.hash.slice(1) ?? '').split(',')
// For "#Rows,tablet" the title is "Rows" and the look "tablet". Without a location or hash the
// title is empty and the flag stays untouched.
if (look === 'tablet') setTabletMode(true)

/** Every part of the interface in its variants: for those who build the app, not part of it. */
export function App() {
  // The keys are the family names under which styles can refer to the fonts.
  const [hasFonts] = useFonts({
    'InterUI-Regular': require('@/common/assets/fonts/InterUI-Regular.ttf'),
    'InterUI-Medium': require('@/common/assets/fonts/InterUI-Medium.ttf'),
    'InterUI-Bold': require('@/common/assets/fonts/InterUI-Bold.ttf'),
  })
  if (!hasFonts) return null
  // The hosts follow the section, so sheets, pickers, toasts and dialogs are drawn over it. Portal
  // hosts must be inside `PortalProvider`.
  return (
    <GestureHandlerRootView style={styles.fill}>
      <Provider store={store}>
        <SafeAreaProvider>
          <PortalProvider>
            <OpenSection />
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

function OpenSection() {
  const isTabletMode = useTabletMode()
  const [title, setTitle] = useState(openedTitle)
  // An empty or unknown title falls back to the first section.
  const section = sections.find((candidate) => candidate.title === title) ?? sections[0]
  if (!section) return null
  // `load` runs on each render, so it must return the same component each time; a new one would
  // make React remount the section and lose its state.
  const content = createElement(section.load())
  // A section with `isScreen` gets the page's remaining height and does its own scrolling; others
  // are wrapped in a `ScrollView`.
  return (
    <View style={styles.page}>
      <View style={styles.menu}>
        {sections.map((other) => (
          <TertiaryButton
            key={other.title}
            text={other.title}
            outline={other !== section}
            onPress={() => setTitle(other.title)}
          />
        ))}
        <Toggle size="small" label="Tablet mode" checked={isTabletMode} onChange={setTabletMode} />
      </View>
      {section.isScreen ? content : <ScrollView contentContainerStyle={styles.content}>{content}</ScrollView>}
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
