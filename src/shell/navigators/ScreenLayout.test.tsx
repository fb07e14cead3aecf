/*
 * Checks what the user sees when a screen breaks while drawn or when its code doesn't arrive, and
 * that "Retry" recovers from both. The tests open a screen in a real stack above a home screen,
 * and press the buttons by their names. Two of them replace the app's dispatch by a mere recorder;
 * the last also gives the screens a small store, to follow a fetch from the question to its
 * answer.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType, ReactNode } from 'react'
import { Text } from 'react-native'
import { Provider, useSelector } from 'react-redux'
import { legacy_createStore as createStore, type UnknownAction } from 'redux'
import { type Asker, requestActions } from '@/core/kit/requests'
import { screenWillAppear } from '@/core/navigation/events'
import { navigationRef, navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { connectDispatch } from '@/core/store'
import { reportError } from '@/platform/crashReports'
import { lazy } from '@/shell/navigators/lazy'
import { screenLayout } from '@/shell/navigators/ScreenLayout'
import { registerScreens, screenOptions, type Screens } from '@/shell/navigators/stackKit'
import { useLoad } from '@/ui/kit/useLoad'

jest.mock('@/platform/crashReports', () => ({ reportError: jest.fn() }))
jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
// No real time passes, so timers can't make a test wait.
jest.useFakeTimers()

const Stack = createStackNavigator()
const Home = () => <Text>home</Text>
const dispatch = jest.fn()
const deal = { routeName: ROUTES.MENU_DEALS_DETAIL, params: { dealId: '7' } }
/**
 * The async act lets the promises that a press sets off settle before the test goes on.
 */
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))

/**
 * Home is registered first and so becomes the initial route; the screen under test is then opened
 * over it, which leaves something to go back to. The dispatch has to be connected before anything
 * is drawn.
 */
async function open(source: Screens[string], wrapper?: ComponentType<{ children: ReactNode }>) {
  connectDispatch(dispatch)
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenLayout={screenLayout} screenOptions={screenOptions}>
        {registerScreens(Stack, { home: () => Home, [deal.routeName]: source })}
      </Stack.Navigator>
    </NavigationContainer>,
    { wrapper },
  )
  await act(async () => navigationService.open(deal))
}

describe('a screen that fails while it is drawn', () => {
  // Deal reads this anew on each draw, so a test can mend the screen by clearing it.
  let error: Error | undefined
  function Deal({ dealId }: { dealId: string }) {
    if (error) throw error
    return <Text>deal {dealId}</Text>
  }
  beforeEach(async () => {
    // React logs errors that a boundary catches; this keeps them out of the test output.
    jest.spyOn(console, 'error').mockImplementation(() => {})
    error = new Error('no name')
    await open(() => Deal)
  })

  test('says so, is reported, and is fetched and drawn anew by "Retry"', async () => {
    expect(screen.getByText('Something went wrong')).toBeTruthy()
    expect(reportError).toHaveBeenCalledWith(error)
    // Cleared before the press, or the new draw would throw again. This Deal registers no loads,
    // so the retry has nothing to wait for.
    error = undefined
    await press('Retry')
    expect(dispatch).toHaveBeenCalledWith(screenWillAppear(deal))
    expect(screen.getByText('deal 7')).toBeTruthy()
  })

  test('has a way back', async () => {
    await press('Back to previous screen')
    expect(navigationService.getCurrentRoute()).toBe('home')
  })
})

test('a screen whose code does not arrive says so, and comes with "Retry"', async () => {
  // Only the first call is rejected. The second, made by "Retry", falls through to the real
  // import.
  const load = jest.fn(() => import('@/shell/gates/NoPermissionsScreen')).mockRejectedValueOnce(new Error('offline'))
  await open(lazy(load, 'NoPermissionsScreen'))
  expect(screen.getByText("This part of the app can't be loaded")).toBeTruthy()
  await press('Retry')
  expect(screen.getByText("You don't have access to this feature")).toBeTruthy()
})

// The title is missing at first, so trim throws during the first draw, and effects don't run for a
// draw that never completes. The fetch must therefore come from the retry.
test('"Retry" fetches the stored record on which a screen broke before it could ask for it', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const fetchDeal = requestActions<string, string>('FETCH_DEAL')
  // The reducer collects here whoever asks for deal 7, so the test can count the requests and
  // answer them itself.
  const askers: Asker<string>[] = []
  const store = createStore((state: { title?: string } = {}, action: UnknownAction) => {
    if (action.type === fetchDeal.request('7').type) askers.push(action['meta'] as Asker<string>)
    return action.type === 'stored' ? { title: 'New roof' } : state
  })
  function Deal({ dealId }: { dealId: string }) {
    useLoad(fetchDeal, dealId)
    return <Text>{useSelector(({ title }: { title: string }) => title).trim()}</Text>
  }
  await open(
    () => Deal,
    ({ children }) => <Provider store={store}>{children}</Provider>,
  )
  await press('Retry')
  // Exactly one request: the broken draw made none, and the retry made one.
  expect(askers).toHaveLength(1)
  // The record is stored before the answer is given. The answer lets the retry draw the screen
  // again, and by then the title has to be there.
  await act(async () => {
    store.dispatch({ type: 'stored' })
    askers[0]?.answer({ value: 'New roof' })
  })
  expect(screen.getByText('New roof')).toBeTruthy()
})
