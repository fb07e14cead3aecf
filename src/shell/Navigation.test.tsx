/*
 * Drives the real navigation on a mocked phone and checks which screen is in front after each
 * move. Before each test a new store is connected to the shared `dispatch`, and the tree is drawn
 * until the login screen is there; `signIn` leads on to the tabs. Apart from three gates the
 * screens are empty, so the tests deal with routes and not with contents. Moves go through `go` or
 * `dispatch`, which wrap them in `act`, and `current` or `wayBack` reads the outcome.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter, KeyboardAvoidingView } from 'react-native'
import { Provider } from 'react-redux'
import { type Action, combineReducers, legacy_createStore } from 'redux'
import { connectionReducer } from '@/core/connection/slice'
import { featureFlagsReducer } from '@/core/flags/slice'
import { screenWillAppear, screenWillDisappear } from '@/core/navigation/events'
import { showLoginScreen, showTabScreen } from '@/core/navigation/gates'
import { navigationRef, navigationService, openScreens } from '@/core/navigation/navigationService'
import { detailRouteOf, openRecord } from '@/core/navigation/openRecord'
import type { AreaStack, Route } from '@/core/navigation/params'
import { type RouteName, ROUTES } from '@/core/navigation/routes'
import { endSplashScreen, resetSplashScreen, resetState, sessionEnded, sessionResumed } from '@/core/session/actions'
import { authLoginReducer } from '@/core/session/slice'
import { connectDispatch } from '@/core/store'
import { toastsReducer } from '@/core/toasts/slice'
import { actionCreators as users } from '@/core/users/actions'
import { newUsersReducer } from '@/core/users/slice'
import { leaveApp } from '@/platform/hardwareBack'
import { setStatusBar } from '@/platform/statusBar'
import { AboveKeyboard } from '@/shell/AboveKeyboard'
import { Navigation } from '@/shell/Navigation'
import { MENU_ITEMS } from '@/shell/menu/menuItems'
import { cardScannerScreens, homeScreens, modalScreens, recordScreens, workOrderScreens } from '@/shell/screens'
import { Tints } from '@/ui/tokens/tints'

/**
 * The mocks below put the app's own listeners in here, so that a test can play the phone. Jest
 * lifts `jest.mock` above the imports and lets its factories use outer variables only if their
 * names begin with `mock`.
 */
const mockPhone = { reportConnection: (_isConnected: boolean) => {}, pressBack: () => false, isOnline: true }

jest.mock('@/platform/network', () => ({
  onConnectionChange: (listener: (isConnected: boolean) => void) => {
    mockPhone.reportConnection = listener
    return () => {}
  },
  // Read at the moment of asking, and apart from `reportConnection`: a test can have the device
  // offline without an event that says so.
  isConnected: async () => mockPhone.isOnline,
}))
jest.mock('@/platform/hardwareBack', () => ({
  onHardwareBack: (handler: () => boolean) => {
    mockPhone.pressBack = handler
    return () => {}
  },
  leaveApp: jest.fn(),
}))
jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
// The screens themselves are tried elsewhere; only the gates are real here.
jest.mock('@/shell/screens', () => {
  const tables = jest.requireActual<Record<string, Record<string, () => unknown>>>('@/shell/screens')
  const Screen = () => null
  // These three keep their real content, because tests below read their texts and press their
  // buttons.
  const gates = ['modals.noInternet', 'modals.auth.session.ended', 'menu.noPermission']
  // Only the loader is exchanged. Every name stays in its table, which the registry test relies
  // on.
  const withoutContent = (name: string, load: () => unknown) => (gates.includes(name) ? load : () => Screen)
  const emptied = Object.entries(tables).map(([table, screens]) => [
    table,
    Object.fromEntries(Object.entries(screens).map(([name, load]) => [name, withoutContent(name, load)])),
  ])
  return Object.fromEntries(emptied) as unknown
})

// Screens slide in and out by timers that no test has to wait for.
jest.useFakeTimers()

let actions: Action[]
let store: ReturnType<typeof makeStore>

function makeStore() {
  const slices = {
    authLogin: authLoginReducer,
    connection: connectionReducer,
    featureFlags: featureFlagsReducer,
    newUsers: newUsersReducer,
    toasts: toastsReducer,
    // Not a slice but a recorder: a root reducer passes each action to all its parts. Redux's own
    // start-up actions land here too, so `screenEvents` filters by type.
    seen: (state = 0, action: Action) => {
      actions.push(action)
      return state
    },
  }
  return legacy_createStore(combineReducers(slices))
}

const current = () => navigationService.getCurrentRoute()
/**
 * The async form of `act` also lets promises settle that the move has set off, before the test
 * looks at the result.
 */
const go = (move: () => void) => act(async () => move())
const dispatch = (action: Action) => act(async () => void store.dispatch(action as never))
// The screens are empty here, so they need no parameters.
const open = (routeName: RouteName, params?: object) => go(() => navigationService.open({ routeName, params } as Route))

const screenEvents = () =>
  actions.filter(({ type }) => type === screenWillAppear.type || type === screenWillDisappear.type)

/**
 * The user is stored first, then the tabs are shown, then the splash ends. The same permissions go
 * to the stored user and to the choice of tabs; with the default ones the dashboard is in front.
 */
async function signIn(permissions = ['dashboard', 'time_tracking']) {
  await dispatch(users.fetchCurrentUser.success({ id: 'ann', permissions } as never))
  await go(() => showTabScreen(permissions))
  await dispatch(endSplashScreen({ shouldAnimate: true }))
}

beforeEach(async () => {
  // Has to come before `makeStore`: creating a store already sends actions through the recorder,
  // which would end up in the former test's list.
  actions = []
  // The mocked function and `mockPhone` outlive a test, so both are set back here.
  jest.mocked(leaveApp).mockClear()
  mockPhone.isOnline = true
  store = makeStore()
  // Connected before the drawing, so that whatever the tree dispatches reaches this test's store.
  connectDispatch(store.dispatch as (action: Action) => unknown)
  render(
    <Provider store={store}>
      <AboveKeyboard>
        <Navigation />
      </AboveKeyboard>
    </Provider>,
  )
  await waitFor(() => expect(current()).toBe(ROUTES.AUTH))
})

describe('screen events', () => {
  test('name the screen itself, the old one first; the first screen has none', async () => {
    expect(screenEvents()).toEqual([])
    await signIn()
    await go(() => navigationService.navigate(ROUTES.TABS, { screen: ROUTES.TABS_MENU }))
    // Two moves make four events. They name the innermost screen, not the navigators around it:
    // the move to `TABS_MENU` is told as `MENU_HOME`.
    expect(screenEvents()).toEqual([
      screenWillDisappear({ routeName: ROUTES.AUTH }),
      screenWillAppear({ routeName: ROUTES.TABS_DASHBOARD, params: undefined, prevRouteName: ROUTES.AUTH }),
      screenWillDisappear({ routeName: ROUTES.TABS_DASHBOARD }),
      screenWillAppear({ routeName: ROUTES.MENU_HOME, params: undefined, prevRouteName: ROUTES.TABS_DASHBOARD }),
    ])
  })

  test('none for another record of the same kind', async () => {
    await signIn()
    // Drops the events of signing in, so that the counts below begin at zero.
    actions.length = 0
    await open(ROUTES.MENU_CONTACTS_DETAIL, { contactId: '1' })
    expect(screenEvents()).toEqual([
      screenWillDisappear({ routeName: ROUTES.TABS_DASHBOARD }),
      screenWillAppear({
        routeName: ROUTES.MENU_CONTACTS_DETAIL,
        params: { contactId: '1' },
        prevRouteName: ROUTES.TABS_DASHBOARD,
      }),
    ])
    await go(() => navigationService.open({ routeName: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId: '2' } }))
    // Still the two events of the first opening: going from contact 1 to contact 2 has added none.
    expect(screenEvents()).toHaveLength(2)
  })
})

describe('the registry', () => {
  // A menu item whose route isn't among the home screens leads to an area with a stack of its own.
  const areas = MENU_ITEMS.map(({ routeParams: [name] }) => name).filter(
    (name): name is AreaStack => !(name in homeScreens),
  )

  test('knows every route that a screen can be opened by', () => {
    // Navigators have no entry in the screen tables, so they are listed by hand. A new route that
    // is in neither place fails the test, which then shows its name.
    const navigators = [ROUTES.MAIN, ROUTES.AUTH, ROUTES.VERSION, ROUTES.TABS, ROUTES.TABS_TIME_TRACKING]
    const known = new Set<string>([
      ...[homeScreens, recordScreens, modalScreens, cardScannerScreens, workOrderScreens].flatMap(Object.keys),
      ...[...navigators, ROUTES.TABS_MENU, ...areas, ROUTES.BUSINESS_CARD_SCANNER, ROUTES.MODALS_WORK_ORDERS],
    ])
    expect(Object.values(ROUTES).filter((name) => !known.has(name))).toEqual([])
  })

  const tabs = [ROUTES.TABS_DASHBOARD, ROUTES.TABS_TIME_TRACKING, ROUTES.TABS_SEARCH, ROUTES.TABS_MENU]
  test.each(tabs)('a record opens inside the tab %s, and leads back', async (tab) => {
    await signIn()
    await go(() => navigationService.navigate(ROUTES.TABS, { screen: tab }))
    // Read and not taken from `tab`, since a tab may be a navigator: in `TABS_MENU` the screen in
    // front is `MENU_HOME`.
    const home = current()
    // Each is left again before the next opens, so all start from the same home screen.
    for (const record of [ROUTES.MENU_INVOICES_DETAIL, ROUTES.TIME_TRACKING_DETAIL, ROUTES.MENU_NO_PERMISSION]) {
      await open(record)
      expect(current()).toBe(record)
      await go(navigationService.back)
      expect(current()).toBe(home)
    }
  })

  test('an area or a record opened from elsewhere has the menu below it', async () => {
    await signIn()
    for (const area of areas) {
      await go(() => navigationService.navigate(ROUTES.TABS, { screen: ROUTES.TABS_MENU, params: { screen: area } }))
      // Holds every area to one naming rule: its first screen is called like the area, with
      // `.overview` behind it.
      expect(current()).toBe(`${area}.overview`)
      await go(navigationService.back)
      expect(current()).toBe(ROUTES.MENU_HOME)
    }
    // One level deeper: the contact is opened inside its area, and the area's overview has to lie
    // below it although nobody has been there.
    const detail = { screen: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId: '1' } }
    await go(() => navigationService.navigate(ROUTES.TABS_MENU, { screen: ROUTES.MENU_CONTACTS, params: detail }))
    expect(current()).toBe(ROUTES.MENU_CONTACTS_DETAIL)
    await go(navigationService.back)
    expect(current()).toBe(ROUTES.MENU_CONTACTS_OVERVIEW)
  })
})

// Checked by the compiler: a wrong parameter is an error.
const _wrongRoutes: Route[] = [
  // @ts-expect-error: the id is missing
  { routeName: ROUTES.MENU_DEALS_DETAIL },
  // @ts-expect-error: it is another route's
  { routeName: ROUTES.MENU_DEALS_DETAIL, params: { contactId: '1' } },
  // @ts-expect-error: the route takes none
  { routeName: ROUTES.MENU_HOME, params: { id: '1' } },
  // @ts-expect-error: the inner screen's id is missing
  { routeName: ROUTES.MENU_DEALS, params: { screen: ROUTES.MENU_DEALS_DETAIL } },
]

// @ts-expect-error: a form is opened anew, and never brought back for another record
const _wrongWay = () => navigationService.navigate(ROUTES.MODALS_CALLS_ADD)

describe('a form', () => {
  // Each call makes a new customer, date and function. Two openings for "ann" are therefore the
  // same by their content, not by identity.
  const pick = (customer: string) => ({
    routeName: ROUTES.MODALS_CALL_LOG,
    params: { customer: { id: customer }, startedAt: new Date(0), onPick: () => {} },
  })
  // Counts the root's routes: the tabs are one, and each open form adds one.
  const screensOpen = () => navigationRef.current?.getRootState()?.routes.length ?? 0

  test('is a new screen, unless the very same one is on top', async () => {
    await signIn()
    const openForm = (customer: string) => go(() => navigationService.open(pick(customer) as unknown as Route))
    await openForm('ann')
    await openForm('ann')
    // The tabs and one form: the second "ann" found the first on top.
    expect(screensOpen()).toBe(2)
    await openForm('bob')
    await openForm('ann')
    // "bob" makes three. "ann" makes four, since her earlier form is no longer the one on top.
    expect(screensOpen()).toBe(4)
  })

  test('that has steps takes a late one, and what has been opened over it since stays in front', async () => {
    await signIn()
    await open(ROUTES.MODALS_WORK_ORDERS)
    await open(ROUTES.MODALS_CALL_LOG)
    // The signing step goes into the work-order form, which by now lies under the call log. Only
    // the way back brings it to light.
    await go(() => navigationService.open({ routeName: ROUTES.MENU_WORK_ORDERS_SIGNING }))
    expect(current()).toBe(ROUTES.MODALS_CALL_LOG)
    await go(navigationService.back)
    expect(current()).toBe(ROUTES.MENU_WORK_ORDERS_SIGNING)
  })
})

test('an overview comes up below a form that has been opened meanwhile', async () => {
  await signIn()
  await open(ROUTES.MODALS_CALL_LOG)
  const overview = { screen: ROUTES.MENU_CONTACTS, params: { screen: ROUTES.MENU_CONTACTS_OVERVIEW } } as const
  // Moves the tabs beneath the form. The form has to stay in front, so the new overview is seen
  // only after going back.
  await go(() => navigationService.navigate(ROUTES.TABS_MENU, overview))
  expect(current()).toBe(ROUTES.MODALS_CALL_LOG)
  await go(navigationService.back)
  expect(current()).toBe(ROUTES.MENU_CONTACTS_OVERVIEW)
})

test('a tab whose overview came up over an open form leads back to the form', async () => {
  await signIn()
  await go(() => navigationService.navigate(ROUTES.TABS, { screen: ROUTES.TABS_TIME_TRACKING }))
  await open(ROUTES.TIME_TRACKING_DETAIL)
  await go(() => navigationService.navigate(ROUTES.TABS_TIME_TRACKING, { screen: ROUTES.TIME_TRACKING_OVERVIEW }))
  const pressTab = async () => {
    await go(() => fireEvent.press(screen.getByLabelText('Time tracking')))
    // Timers are fake in these tests, so whatever the press has put off has to be run by hand.
    await act(() => jest.runAllTimersAsync())
  }
  // The first press leads from the overview to the open form, the second to the overview again.
  // The check before each press makes sure that it is the press that changes the screen.
  for (const shown of [ROUTES.TIME_TRACKING_DETAIL, ROUTES.TIME_TRACKING_OVERVIEW]) {
    expect(current()).not.toBe(shown)
    await pressTab()
    expect(current()).toBe(shown)
  }
})

describe('a record', () => {
  const contact = { type: 'contact', id: '1' } as const
  // Goes back until nothing is left and returns the names on the way, the front one first. It uses
  // up the open screens, so it has to be a test's last look at them.
  const wayBack = async () => {
    const way = [current()]
    while (navigationRef.current?.canGoBack()) {
      await go(navigationService.back)
      way.push(current())
    }
    return way
  }

  test('opens once for two presses, and above another of its kind', async () => {
    await signIn()
    // All three run within one `act`, as quick presses would. The second equals the first and is
    // dropped; the third has another id and lies above, which leaves two contact screens.
    await go(() => [contact, contact, { ...contact, id: '2' }].forEach(openRecord))
    expect(navigationRef.current?.getCurrentRoute()?.params).toEqual({ contactId: '2' })
    expect(await wayBack()).toEqual([ROUTES.MENU_CONTACTS_DETAIL, ROUTES.MENU_CONTACTS_DETAIL, ROUTES.TABS_DASHBOARD])
  })

  // The key belongs to one opened screen, while a route name can be there several times.
  const currentKey = () => navigationRef.current?.getCurrentRoute()?.key ?? ''
  const save = (form: string) => go(() => navigationService.finish(form, () => openRecord(contact)))

  // Each row names the modals in the order of their opening; the last one is the form that gets
  // saved.
  test.each<RouteName[]>([
    [ROUTES.MODALS_CONTACTS_ADD],
    [ROUTES.MODALS_ADD, ROUTES.MODALS_CONTACTS_ADD],
    [ROUTES.MODALS_ADD, ROUTES.BUSINESS_CARD_SCANNER],
  ])('that is new leads back to where the user began, from below what lies over its form (%#)', async (...modals) => {
    await signIn()
    for (const modal of modals) await open(modal)
    // Taken before the call log opens, because `currentKey` tells only of the screen in front.
    const form = currentKey()
    await open(ROUTES.MODALS_CALL_LOG)
    await save(form)
    // The form and the modals that led to it are gone. The call log, opened later, is still in
    // front, with the new contact below it.
    expect(await wayBack()).toEqual([ROUTES.MODALS_CALL_LOG, ROUTES.MENU_CONTACTS_DETAIL, ROUTES.TABS_DASHBOARD])
  })

  test('that opens in the menu lies on top of what is there, and the tab in front until then keeps its place', async () => {
    await signIn()
    await open(ROUTES.MENU_DEALS_DETAIL, { dealId: '7' })
    for (const id of ['1', '2']) {
      await go(() => navigationService.openInMenu(detailRouteOf({ type: 'contact', id })))
      expect(navigationRef.current?.getCurrentRoute()?.params).toEqual({ contactId: id })
      await go(() => navigationService.navigate(ROUTES.TABS_DASHBOARD))
      // The dashboard tab still shows the deal that was opened in it: contacts opened in the menu
      // leave it alone.
      expect(current()).toBe(ROUTES.MENU_DEALS_DETAIL)
    }
    await go(() => navigationService.navigate(ROUTES.TABS_MENU))
    // Contact 2 lies on contact 1, and that on the menu's home. What follows these three is not
    // looked at.
    expect((await wayBack()).slice(0, 3)).toEqual([
      ROUTES.MENU_CONTACTS_DETAIL,
      ROUTES.MENU_CONTACTS_DETAIL,
      ROUTES.MENU_HOME,
    ])
  })

  test('that is added from inside another form leaves that form open', async () => {
    await signIn()
    const below = [ROUTES.MODALS_MEETINGS_ADD, ROUTES.MODALS_SELECT_ATTENDEES]
    for (const modal of [...below, ROUTES.MODALS_CONTACTS_ADD]) await open(modal)
    await save(currentKey())
    // The new contact isn't among the screens: a save from inside another form leads back to that
    // form and opens no record.
    expect(await wayBack()).toEqual([...below.reverse(), ROUTES.TABS_DASHBOARD])
  })

  test.each([ROUTES.MODALS_TASKS_ADD, ROUTES.MODALS_WORK_ORDERS, ROUTES.MENU_TASKS_DETAIL])(
    'screen %s closes itself and no other',
    async (routeName) => {
      await signIn()
      await go(() => openRecord(contact))
      await open(routeName)
      const key = currentKey()
      await open(ROUTES.MODALS_USER_SELECT)
      // The key is given twice, as by two presses. The second finds its screen gone and must not
      // close a neighbour in its place.
      await go(() => [key, key].forEach(navigationService.close))
      expect(await wayBack()).toEqual([ROUTES.MODALS_USER_SELECT, ROUTES.MENU_CONTACTS_DETAIL, ROUTES.TABS_DASHBOARD])
    },
  )
})

describe('the way back', () => {
  test('from an area without permission leads to where it was opened', async () => {
    await signIn()
    await open(ROUTES.MENU_NO_PERMISSION)
    await go(() => fireEvent.press(screen.getByText('Back to previous screen')))
    expect(current()).toBe(ROUTES.TABS_DASHBOARD)
  })

  test('leaves the app from the home screen, and never leads to the login screen', async () => {
    await signIn()
    await open(ROUTES.MODALS_TASKS_ADD)
    // "Cancel" pressed twice.
    await go(navigationService.back)
    // The first press has closed the form already. This one finds the home screen, and must not
    // lead on to the login screen.
    await go(navigationService.back)
    expect(current()).toBe(ROUTES.TABS_DASHBOARD)
    // `true` tells the phone that the press is dealt with; leaving is then up to `leaveApp`.
    await go(() => expect(mockPhone.pressBack()).toBe(true))
    expect(current()).toBe(ROUTES.TABS_DASHBOARD)
    expect(leaveApp).toHaveBeenCalledTimes(1)

    await go(showLoginScreen)
    expect(current()).toBe(ROUTES.AUTH)
  })

  test('a session that ends under a modal takes the modal and the tabs with it', async () => {
    await signIn()
    await open(ROUTES.MENU_CONTACTS_DETAIL)
    await open(ROUTES.MODALS_CONTACTS_EDIT)
    await go(showLoginScreen)
    expect(current()).toBe(ROUTES.AUTH)
    // Signing in again shows that the contact opened in the former tabs is gone, too.
    await signIn()
    expect(current()).toBe(ROUTES.TABS_DASHBOARD)
  })

  test('is closed while the app is too old', async () => {
    await open(ROUTES.VERSION)
    // The press counts as handled, yet it neither changes the screen nor leaves the app.
    await go(() => expect(mockPhone.pressBack()).toBe(true))
    expect(current()).toBe(ROUTES.VERSION)
    expect(leaveApp).not.toHaveBeenCalled()
  })
})

describe('without a connection', () => {
  const title = 'No internet connection'
  const report = (isConnected: boolean) => go(() => mockPhone.reportConnection(isConnected))

  test('the splash gives way to the no-internet screen, which goes with the connection back', async () => {
    await report(false)
    // Nobody has signed in here, so the splash was still up. It has to end with the report, or it
    // would hide the screen that tells of the lost connection.
    expect(store.getState().authLogin.get('isSplashScreenShown')).toBe(false)
    expect(screen.getByText(title)).toBeTruthy()
    await report(true)
    await waitFor(() => expect(current()).toBe(ROUTES.AUTH))
  })

  test('the splash that comes back has its own status bar again', async () => {
    await signIn()
    await report(false)
    expect(setStatusBar).toHaveBeenLastCalledWith({ color: Tints.neutralLight, style: 'dark' })
    // The no-internet screen was the last to set the bar. The returning splash has to set its own
    // colours once more.
    await go(() => store.dispatch(resetSplashScreen()))
    expect(setStatusBar).toHaveBeenLastCalledWith({ color: Tints.mint, style: 'light' })
  })

  test('a connection that was back before the screen had opened closes it', async () => {
    await signIn()
    // Both reports come within one `act`, so the connection is back before the screen for its loss
    // has been drawn.
    await go(() => {
      mockPhone.reportConnection(false)
      mockPhone.reportConnection(true)
    })
    await waitFor(() => expect(current()).toBe(ROUTES.TABS_DASHBOARD))
  })

  test('"Try Again" closes it only when the device is online', async () => {
    await signIn()
    await report(false)
    // Only the answer to a direct question changes, and no event is reported. What closes the
    // screen below is therefore the button alone.
    mockPhone.isOnline = false
    const tryAgain = () => go(() => fireEvent.press(screen.getByText('Try Again')))
    await tryAgain()
    expect(current()).toBe(ROUTES.MODALS_NO_INTERNET)
    mockPhone.isOnline = true
    await tryAgain()
    await waitFor(() => expect(current()).toBe(ROUTES.TABS_DASHBOARD))
  })
})

describe('when the service has ended the session', () => {
  // Runs after the outer `beforeEach`: each test begins with an edit form open and the sign-in
  // over it.
  beforeEach(async () => {
    await signIn()
    await open(ROUTES.MODALS_CONTACTS_EDIT)
    await dispatch(sessionEnded())
  })

  test('the sign-in stays in front, whatever opens or is pressed, and then the form is back', async () => {
    expect(screen.getByText('Your session has ended')).toBeTruthy()
    await go(() => mockPhone.pressBack())
    // Opens below the sign-in. Once the session is resumed it is in front, with the edit form
    // beneath it.
    await open(ROUTES.MODALS_TASK_COMPLETED)
    expect(current()).toBe(ROUTES.MODALS_AUTH_SESSION_ENDED)
    expect(leaveApp).not.toHaveBeenCalled()
    await dispatch(sessionResumed())
    await waitFor(() => expect(current()).toBe(ROUTES.MODALS_TASK_COMPLETED))
    await go(navigationService.back)
    expect(current()).toBe(ROUTES.MODALS_CONTACTS_EDIT)
  })

  test('the next user has screens of his or her own', async () => {
    await dispatch(resetState())
    await waitFor(() => expect(current()).toBe(ROUTES.AUTH))
    // The login screen in front doesn't prove enough: the former user's form must not be open
    // behind it either.
    expect(openScreens().modals).toEqual([])
  })
})

test('the screens end where the keyboard begins', async () => {
  // Only host elements have a string as their type. The first of them is the view that takes the
  // layout event and gets the padding.
  const [space] = screen.UNSAFE_getByType(KeyboardAvoidingView).findAll(({ type }) => typeof type === 'string')
  const layout = { x: 0, y: 0, width: 400, height: 900 }
  await go(() => fireEvent(space!, 'layout', { persist: () => {}, nativeEvent: { layout } }))
  // The view ends at 0 + 900 and the keyboard begins at 600, so 900 - 600 = 300 has to be kept
  // free.
  await go(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 600 } }))
  expect(space).toHaveStyle({ paddingBottom: 300 })
})
