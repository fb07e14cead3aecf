/*
 * Draws the tab bar of the signed-in app. The tabs are described as constant entries, picked by
 * permission and by the look of the platform, and then turned into screens of one navigator. A
 * change in permissions redraws the component and so adds or removes tabs. The entries also carry
 * their icons and, where wanted, a callback that tracks the press.
 */
import { type BottomTabBarButtonProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { type ComponentType, useEffect } from 'react'
import { Image, type ImageRequireSource, Pressable, StyleSheet } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { fetchScreensQuietly } from '@/platform/appCode'
import { isAndroidLook } from '@/platform/device'
import { Add, Dashbaord, Menu, Search, Timetracking } from '@/shell/navigators/tabStacks'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const Tab = createBottomTabNavigator()

/** The tab bar, and the floating button above it. */
const CONTROLS_HEIGHT = 49 + (isAndroidLook ? 9 * Metrics.gridSize : 0)

/**
 * Both selectors are made once, outside the component, so that useSelector gets the same function
 * on each draw.
 */
const selectHasAccessToDashboard = hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.DASHBOARD)
const selectHasAccessToTimeTracking = hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.TIME_TRACKING)

/**
 * What the bar needs to know about one tab. The name is both the route and the React key, so it
 * has to be unique.
 */
interface TabEntry {
  name: string
  title: TranslationKey
  component: ComponentType
  /**
   * A function, so the image is looked up only when the tab is drawn.
   */
  icon: () => ImageRequireSource
  /**
   * Without it the plain icon serves for the selected tab too, and only the tint tells them apart.
   */
  selectedIcon?: () => ImageRequireSource
  /**
   * Runs when the press ends, beside the navigator's own press handling.
   */
  onPressOut?: () => void
}

const dashboard: TabEntry = {
  name: ROUTES.TABS_DASHBOARD,
  title: 'tabs.dashboard',
  component: Dashbaord,
  icon: () => icons.home,
  selectedIcon: () => icons.homeFilled,
  onPressOut: () => dispatch(track(EVENTS.TAB_BAR.OPEN_DASHBOARD, SOURCES.TAB_BAR)),
}

const timeTracking: TabEntry = {
  name: ROUTES.TABS_TIME_TRACKING,
  title: 'timetracking.title',
  component: Timetracking,
  icon: () => icons.timer,
  selectedIcon: () => icons.timerFilled,
}

const add: TabEntry = { name: ROUTES.TABS_ADD, title: 'tabs.add', component: Add, icon: () => icons.addLarge }
const search: TabEntry = { name: ROUTES.TABS_SEARCH, title: 'tabs.search', component: Search, icon: () => icons.search }
const menu: TabEntry = { name: ROUTES.TABS_MENU, title: 'tabs.menu', component: Menu, icon: () => icons.hamburger }

/** The signed-in app. Which tabs there are follows the user's permissions at once. */
export function Tabs() {
  const hasAccessToDashboard = useSelector(selectHasAccessToDashboard)
  const hasAccessToTimeTracking = useSelector(selectHasAccessToTimeTracking)
  // Runs once, after the first draw of the tabs, so it doesn't hold that draw up.
  useEffect(() => fetchScreensQuietly(), [])
  // The clearance is 49 for the bar alone; with the Android look, nine grid units are added for
  // the floating button.
  useToastClearance(CONTROLS_HEIGHT)
  // The order here is the order in the bar. With both permissions and without the Android look
  // there are five tabs; with neither permission and with that look only search and menu remain.
  const tabs = [
    ...(hasAccessToDashboard ? [dashboard] : []),
    ...(hasAccessToTimeTracking ? [timeTracking] : []),
    // Elsewhere a floating button adds.
    ...(isAndroidLook ? [] : [add]),
    search,
    menu,
  ]
  return (
    <Tab.Navigator
      screenOptions={{
        headerShown: false,
        tabBarShowLabel: false,
        tabBarActiveTintColor: Tints.mint,
        tabBarInactiveTintColor: Tints.neutralDark,
        tabBarHideOnKeyboard: true,
      }}
    >
      {tabs.map(({ name, title, component, icon, selectedIcon = icon, onPressOut }) => (
        <Tab.Screen
          key={name}
          name={name}
          component={component}
          options={{
            tabBarAccessibilityLabel: translate(title),
            // The navigator passes the active or inactive tint as the colour, and the image is
            // coloured by it.
            tabBarIcon: ({ focused, color }) => (
              <Image source={focused ? selectedIcon() : icon()} style={[styles.icon, { tintColor: color }]} />
            ),
            // Given after the spread props, so it replaces any onPressOut that the navigator
            // passes, even with undefined.
            tabBarButton: (props) => <TabButton {...props} onPressOut={onPressOut} />,
          }}
        />
      ))}
    </Tab.Navigator>
  )
}

/**
 * The style is taken out of the props to be joined with the fading while pressed; the one passed
 * in still comes first. The href and ref are held back from the Pressable, and everything else,
 * such as onPress and the accessibility props, goes through.
 */
const TabButton = ({ style, href: _href, ref: _ref, ...props }: BottomTabBarButtonProps) => (
  <Pressable {...props} style={({ pressed }) => [style, pressed && styles.pressed]} />
)

const styles = StyleSheet.create({
  icon: { width: Metrics.iconSize.large, height: Metrics.iconSize.large },
  pressed: { opacity: 0.4 },
})
