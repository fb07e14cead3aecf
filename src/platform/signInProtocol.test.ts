/*
 * Runs the whole sign-in against a faked page and token endpoint. The faked page reads `state` out
 * of the address it is shown, so each test decides whether the answer matches the request.
 */
import { signIn } from './signInProtocol'

const settings = {
  authorizationEndpoint: 'https://a.test/authorize',
  tokenEndpoint: 'https://a.test/token',
  clientId: 'c',
}

/** A sign-in whose page comes back with a code, and with what it makes of the request's state. */
function answerWith(stateFor: (asked: string) => string) {
  globalThis.fetch = jest.fn(async () => Response.json({ access_token: 'a', refresh_token: 'r' }))
  return signIn(settings, {
    redirectUri: 'app://oauth',
    randomBytes: (count) => crypto.getRandomValues(new Uint8Array(count)),
    // Nothing here checks the challenge, so a fixed hash will do.
    sha256: async () => new Uint8Array(32),
    showPage: async (address) => `app://oauth?code=1${stateFor(new URL(address).searchParams.get('state') ?? '')}`,
  })
}

test('the answer to its own request gives the tokens', async () => {
  await expect(answerWith((state) => `&state=${state}`)).resolves.toEqual({ accessToken: 'a', refreshToken: 'r' })
})

// With the empty case `state` is missing altogether and reads as null, which must not match
// either.
test.each(['&state=of-somebody-else', ''])('a code that comes with "%s" is never used', async (state) => {
  await expect(answerWith(() => state)).rejects.toThrow('another request')
  expect(fetch).not.toHaveBeenCalled()
})
