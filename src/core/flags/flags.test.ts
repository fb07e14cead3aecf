/*
 * Checks that each return to the front fetches the flags, that an answer which is refused leaves
 * the stored flags alone, and that the encoded user fits into an address.
 */
import { makeToken, phone, startApp, until } from '@/core/root/testApp'
import { actionCreators as connectionActions } from '@/core/connection/actions'
import { encodeFlagServiceUser } from '@/core/flags/flow'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'

const selectTabletMode = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.TABLET_MODE)

test('coming back to the app asks the flags again; an answer that is not for this app changes nothing', async () => {
  phone.secrets.set('accessToken', makeToken('ann'))
  const tabletMode = (value: boolean) => ({ [FEATURE_FLAG_KEYS.TABLET_MODE]: { value } })
  const app = startApp({
    isConnected: false,
    answers: { flags: { body: { ...tabletMode(true), [FEATURE_FLAG_KEYS.OTA_STAGING_BUILD]: { value: false } } } },
  })
  // Starting the app has not switched the flag on; that takes the answer to the first return.
  expect(selectTabletMode(app.store.getState())).toBe(false)
  app.dispatch(connectionActions.handleAppStateChange('background'))
  app.dispatch(connectionActions.handleAppStateChange('active'))
  await until(() => selectTabletMode(app.store.getState()))
  // Unlike the first answer this one lacks OTA_STAGING_BUILD, and it ends as an error.
  app.service['flags'] = { body: tabletMode(false) }
  app.dispatch(connectionActions.handleAppStateChange('active'))
  // The flag is meant to stay true, so the stored error is the only sign that the second answer
  // has been handled.
  await until(() => app.store.getState().featureFlags.error)
  expect(selectTabletMode(app.store.getState())).toBe(true)
  expect(app.asked.filter((call) => call === 'flags')).toHaveLength(2)
})

test('the user travels in an address: no padding, no signs that mean something there', () => {
  const encoded = encodeFlagServiceUser({ key: 'Zoë?>>~~ÿ' })
  expect(encoded).toMatch(/^[\w-]+$/)
  // ë and ÿ take two bytes each in UTF-8, which is how Buffer reads them back, so the encoder has
  // to write UTF-8 too.
  expect(JSON.parse(Buffer.from(encoded, 'base64url').toString())).toEqual({ key: 'Zoë?>>~~ÿ' })
})
