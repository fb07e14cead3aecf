/*
 * Plays an absence by moving the clock between a background and an active report, then counts how
 * often the records on show were renewed.
 */
import { makeToken, phone, startApp, until } from '@/core/root/testApp'
import { actionCreators } from '@/core/connection/actions'

test.each([
  ['a while renews what is on show, once', 60_000, 1],
  ['a moment, as for a dialog of the system, renews nothing', 2000, 0],
])('coming back after %s', async (_name, absence, renewals) => {
  phone.secrets.set('accessToken', makeToken('ann'))
  const app = startApp({ isConnected: false })
  const { countRenewals } = jest.requireActual<typeof import('@/core/kit/writes')>('@/core/kit/writes')
  const now = Date.now()
  app.dispatch(actionCreators.handleAppStateChange('background'))
  jest.spyOn(Date, 'now').mockReturnValue(now + absence)
  // The first report sets the time of leaving back to Infinity, so the second finds no absence:
  // 60000 exceeds the limit of 5000 once, not twice.
  for (const _report of ['one', 'another']) app.dispatch(actionCreators.handleAppStateChange('active'))
  await until(() => app.asked.filter((call) => call === 'flags').length === 2)
  jest.restoreAllMocks()
  expect(countRenewals()).toBe(renewals)
})
