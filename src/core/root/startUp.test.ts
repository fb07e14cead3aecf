/*
 * Runs the real store, flows, session and client through start-up, login, token renewal and
 * logout, against a made-up phone and service. A test fills `phone.secrets` and the service's
 * answers, starts an app, and polls with `until` for the state it waits for. It then checks the
 * calls in `asked`, the screens in `opened` and the tokens left on the phone. The phone outlives
 * each app, while `startApp` loads the app's modules afresh. The import from `./testApp` stays
 * first, because its mocks reach just the modules that are loaded after it.
 */
import { makeToken, phone, settle, startApp, until } from './testApp'
import { unmountApplication } from './actions'
import { actionCreators as flags } from '@/core/flags/actions'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { selectIsConnected } from '@/core/connection/selectors'
import { loginRequest, logout } from '@/core/session/actions'
import {
  selectHasSessionEnded,
  selectIsLoggingIn,
  selectIsSplashScreenShown,
  selectShouldSplashScreenAnimate,
  selectUsersLeft,
} from '@/core/session/selectors'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { selectCurrentUser, selectPermissions } from '@/core/users/selectors'
import { getCurrentLocale } from '@/localisation/locale'

type App = ReturnType<typeof startApp>

/**
 * Reads the phone directly, past the session, as a pair of access token and refresh token. A
 * removed secret shows as undefined.
 */
const tokens = () => [phone.secrets.get('accessToken'), phone.secrets.get('refreshToken')]
const hasEnded = ({ store }: App) => selectHasSessionEnded(store.getState())
const usersLeft = ({ store }: App) => selectUsersLeft(store.getState())
const isReady = ({ store }: App) => !selectIsSplashScreenShown(store.getState())

/**
 * Call it before `startApp` when start-up is to find a session. The lifetime is in seconds. The
 * default service counts up before it names a refresh token, so it never gives out `refresh-0`:
 * finding that one later means that nothing was renewed.
 */
function rememberSession(userId = 'ann', lifetime = 3600) {
  phone.secrets.set('accessToken', makeToken(userId, lifetime))
  phone.secrets.set('refreshToken', 'refresh-0')
}

// The phone is shared by all tests here, so it is emptied each time. `mockReset` also drops
// one-time answers that a test queued and did not use, but it removes the default sign-in with
// them, which is why that is set again.
beforeEach(() => {
  phone.secrets.clear()
  phone.errors.length = 0
  phone.signIn.mockReset()
  phone.signIn.mockImplementation(async () => ({ accessToken: makeToken('ann'), refreshToken: 'refresh-login' }))
})

describe('start-up', () => {
  test('restores the session with one refresh and opens the home screen', async () => {
    rememberSession()
    const app = startApp()
    await until(() => isReady(app))
    expect(app.opened).toEqual([['main.tabs', { permissions: ['dashboard'] }]])
    expect(selectShouldSplashScreenAnimate(app.store.getState())).toBe(true)
    expect(app.asked.filter((call) => call === 'access_token')).toHaveLength(1)
    // The version check comes before the renewal: a retired version has to be stopped before its
    // session is touched.
    expect(app.asked.slice(0, 2)).toEqual(['versions.info', 'access_token'])
    expect(tokens()).not.toContain('refresh-0')
  })

  test.each([
    ['without a session', {}, 'main.auth', ['versions.info']],
    [
      'with a retired version',
      { 'versions.info': { body: { data: { minimal: '2.6.0' } } } },
      'main.version',
      ['versions.info'],
    ],
    [
      'with a version that is none',
      { 'versions.info': { body: { data: { minimal: '2.6' } } } },
      'main.auth',
      ['versions.info'],
    ],
  ])('%s', async (_case, answers, screen, asked) => {
    // The app runs as 2.5.0, so a minimal of 2.6.0 opens the version screen. The minimal "2.6"
    // lacks its third part and does not count as a version, so start-up goes on to the login. No
    // secrets are set, hence no `access_token` among the calls.
    const app = startApp({ answers })
    await until(() => isReady(app))
    expect(app.opened).toEqual([screen])
    expect(app.asked).toEqual(asked)
    expect(selectShouldSplashScreenAnimate(app.store.getState())).toBe(false)
  })

  test('waits for a connection, whatever number of offline reports comes first', async () => {
    rememberSession()
    const app = startApp({ isConnected: false })
    app.report(false)
    // One turn of the event loop, enough for a flow that did not wait to make its first call.
    await new Promise((resolve) => setImmediate(resolve))
    expect(app.asked).toEqual([])
    app.report(true)
    await until(() => isReady(app))
    // One screen, although three reports came in: a further report must not begin start-up a
    // second time.
    expect(app.opened).toHaveLength(1)
  })

  test.each([
    [
      ['time_tracking', 'contacts'],
      ['main.tabs', { screen: 'main.tabs.timetracking' }],
    ],
    [
      ['invoices', 'deals'],
      ['main.tabs', { screen: 'main.tabs.menu', params: { screen: 'main.tabs.menu.deals' } }],
    ],
    [['todos'], ['main.tabs', { screen: 'main.tabs.menu' }]],
  ])('permissions %j open %j', async (permissions, home) => {
    rememberSession()
    const app = startApp({ answers: { 'users.me': { body: { data: { id: 'ann', permissions } } } } })
    await until(() => isReady(app))
    expect(app.opened).toEqual([home])
  })

  test.each([
    ['a lost connection', () => Promise.reject(new TypeError('Failed to fetch'))],
    ['an overloaded service', { status: 503, body: { error: 'invalid_grant' } }],
  ])('%s counts as no internet, and start-up goes on by itself', async (_case, answer) => {
    // `until` polls with `setImmediate`. Were that faked too, its promise would never resolve and
    // the test would hang.
    jest.useFakeTimers({ doNotFake: ['setImmediate'] })
    rememberSession()
    const app = startApp({ answers: { access_token: answer } })
    const isConnected = () => selectIsConnected(app.store.getState())
    await until(() => !isConnected())
    // The 503 carries `invalid_grant` in its body, yet the refresh token is still there: with such
    // a status the body must not end the session.
    expect([app.opened, tokens()[1]]).toEqual([[], 'refresh-0'])

    // "Try Again", in vain.
    app.report(true)
    await until(() => !isConnected())
    // The service is looked up anew at each call, so replacing an answer here changes what the
    // running app gets next.
    app.service['access_token'] = { body: { access_token: makeToken('ann'), refresh_token: 'refresh-1' } }
    // Nobody reports a connection this time. The retry has to come from the app's own timer,
    // within a minute of the fake clock.
    await jest.advanceTimersByTimeAsync(60_000)
    await until(() => isReady(app))
    jest.useRealTimers()
    expect([isConnected(), app.opened]).toEqual([true, [['main.tabs', { permissions: ['dashboard'] }]]])
  })

  test('a session that the service refuses is forgotten, also while the account loads', async () => {
    rememberSession()
    const refusal = { status: 400, body: { error: 'invalid_grant' } }
    const refused = startApp({ answers: { access_token: refusal } })
    await until(() => isReady(refused))
    expect([refused.opened, tokens()]).toEqual([['main.auth'], [undefined, undefined]])

    rememberSession()
    // The type is written out because `late` is used inside its own initialiser, where TypeScript
    // cannot infer it.
    const late: App = startApp({
      answers: {
        'users.me': () => {
          // Start-up's first renewal has already succeeded by now. Replacing the answer here makes
          // the second one fail, the one that the 401 below sets off.
          late.service['access_token'] = refusal
          return { status: 401 }
        },
      },
    })
    await until(() => isReady(late))
    // Leaves time for a second screen to open by mistake before the list is compared.
    await settle()
    expect([late.opened, hasEnded(late), tokens()]).toEqual([['main.auth'], false, [undefined, undefined]])
  })

  test('a root component that is mounted anew starts behind the splash, as the first did', async () => {
    rememberSession()
    const app = startApp()
    await until(() => isReady(app))
    app.dispatch(unmountApplication())
    // Checked without waiting: the splash must be back as soon as the dispatch returns, before the
    // flow runs again.
    expect(isReady(app)).toBe(false)
    app.runRootFlow()
    await until(() => isReady(app))
    expect(app.opened).toHaveLength(2)
    expect(app.asked.filter((call) => call === 'users.me')).toHaveLength(2)
  })
})

describe('the session', () => {
  // Gives an app that is past start-up, with a session. The two lists are emptied in place, since
  // the fake service and navigation keep pushing to these same arrays. What a test finds in them
  // therefore happened after start-up.
  const start = async (answers?: Parameters<typeof startApp>[0]) => {
    rememberSession()
    const app = startApp(answers)
    await until(() => isReady(app))
    app.asked.length = 0
    app.opened.length = 0
    return app
  }

  /** The service refuses every token but the last one it gave. */
  const expire = (app: App) => {
    let good = ''
    app.service['access_token'] = async () => {
      // Holds the renewal back for a turn, so that the other refused calls arrive while it is
      // still under way.
      await new Promise((resolve) => setImmediate(resolve))
      // Each made token has its own number inside, so two made in the same second still differ and
      // the comparison below can tell them apart.
      good = makeToken('ann')
      return { body: { access_token: good, refresh_token: 'refresh-new' } }
    }
    app.service['users.info'] = ({ token }) => (token === good ? { body: { data: { id: 'x' } } } : { status: 401 })
  }

  test('calls under way with an expired token share one refresh', async () => {
    const app = await start()
    expire(app)
    const { api } = jest.requireActual<typeof import('@/core/api/api')>('@/core/api/api')
    const replies = await Promise.all(['1', '2', '3'].map((id) => api.users.info({ id })))
    expect(replies.map(({ data }) => data.id)).toEqual(['x', 'x', 'x'])
    expect(app.asked.filter((call) => call === 'access_token')).toHaveLength(1)
  })

  test('a token that has run out is renewed once for all who ask', async () => {
    // Expired one second ago. The app starts offline so that start-up makes no calls of its own,
    // and the single `access_token` below belongs to the three who ask.
    phone.secrets.set('accessToken', makeToken('ann', -1))
    phone.secrets.set('refreshToken', 'refresh-0')
    const app = startApp({ isConnected: false })
    const given = await Promise.all([1, 2, 3].map(() => app.session.getAccessToken()))
    expect(new Set(given).size).toBe(1)
    expect(given[0]).toBe(phone.secrets.get('accessToken'))
    expect(app.asked).toEqual(['access_token'])
  })

  // `startApp` resets the module registry, so the running app's instances must be fetched after
  // it, at the time of use. An import at the top of the file would give another instance, with its
  // own state.
  const getApi = () => jest.requireActual<typeof import('@/core/api/api')>('@/core/api/api').api
  const getDialogs = () => jest.requireActual<typeof import('@/platform/dialogQueue')>('@/platform/dialogQueue')

  /** A contact is being saved when the service refuses the token and its renewal. */
  async function startEnded(before = () => {}) {
    const app = await start()
    before()
    const sentBy: string[] = []
    app.service['access_token'] = { status: 400, body: { error: 'invalid_grant' } }
    app.service['contacts.add'] = ({ token }) => {
      const { sub } = JSON.parse(atob(token.split('.')[1]!)) as { sub: string }
      sentBy.push(sub)
      return sentBy.length === 1 ? { status: 401 } : { body: { data: { id: 'new' } } }
    }
    // Not awaited, as it stays open until somebody logs in or out. A failure becomes its text, so
    // it can be compared and is no unhandled rejection.
    const outcome = getApi()
      .contacts.add({ last_name: 'Typed' })
      .then(({ data }) => data.id, String)
    await until(() => hasEnded(app))
    const logIn = async (tokens: { accessToken: string }) => {
      phone.signIn.mockResolvedValueOnce({ refreshToken: 'refresh-again', ...tokens })
      app.dispatch(loginRequest())
      await until(() => !selectIsLoggingIn(app.store.getState()))
    }
    return { ...app, sentBy, outcome, logIn }
  }

  test('a session that the service ends waits for its user, and a save under way goes on', async () => {
    const question = { kind: 'sheet' as const, options: [{ text: '+32 470 12 34 56' }] }
    const app = await startEnded(() => getDialogs().enqueueDialog(question))
    // The question was queued before the session ended. It is held back meanwhile, and the same
    // object is first again after the login.
    expect(getDialogs().firstDialog()).toBeUndefined()
    const asked = getApi().contacts.list()
    await settle()
    // `contacts.list` is missing from the calls: it waits for a session instead of going out with
    // a refused token. No screen has opened and the user does not count as having left.
    expect([app.asked, app.opened, usersLeft(app)]).toEqual([['contacts.add', 'access_token'], [], 0])

    phone.signIn.mockRejectedValueOnce(new Error('The sign-in was cancelled'))
    app.dispatch(loginRequest())
    await until(() => !selectIsLoggingIn(app.store.getState()))
    // A cancelled sign-in changes nothing, so the save and the list can still wait for the next
    // attempt.
    expect(hasEnded(app)).toBe(true)

    await app.logIn({ accessToken: makeToken('ann') })
    await asked
    // The save went out twice, both times for the same user: once refused, once after the login.
    expect([await app.outcome, app.sentBy, hasEnded(app)]).toEqual(['new', ['7:ann', '7:ann'], false])
    expect([app.opened, usersLeft(app), tokens()[1]]).toEqual([[], 0, 'refresh-again'])
    expect(selectCurrentUser(app.store.getState()).first_name).toBe('Ann')
    expect(getDialogs().firstDialog()?.dialog).toBe(question)
  })

  test.each(['somebody else signs in', 'the user logs out'])(
    'nothing goes on, and nothing is left of the user, when %s',
    async (end) => {
      const app = await startEnded()
      app.dispatch(toasts.showToast({ title: 'Sent to Peeters' }))
      getDialogs().enqueueDialog({ kind: 'sheet', options: [{ text: '+32 470 12 34 56' }] })
      // The account cannot load, so the empty permissions further down must come from forgetting,
      // not from a new record that replaced the old one.
      app.service['users.me'] = { status: 500 }
      if (end === 'the user logs out') app.dispatch(logout())
      else await app.logIn({ accessToken: makeToken('bob') })

      expect(await app.outcome).toContain('contacts.add')
      // One sending: the save is given up with an error that names the call, and is not repeated
      // with the token of the next user.
      expect([app.sentBy, hasEnded(app), usersLeft(app)]).toEqual([['7:ann'], false, 1])
      const state = app.store.getState()
      expect([selectPermissions(state), state.newUsers.get('byId').size, state.toasts.get('toasts')]).toEqual([
        [],
        0,
        [],
      ])
      expect(getDialogs().firstDialog()).toBeUndefined()
      await settle()
      expect(tokens()[1]).toBe(end === 'the user logs out' ? undefined : 'refresh-again')
    },
  )

  test('a session that has ended, and then the phone has taken the screen away: the login opens the home screen', async () => {
    const app = await startEnded()
    phone.secrets.clear()
    app.dispatch(unmountApplication())
    app.runRootFlow()
    await until(() => isReady(app))
    await app.logIn({ accessToken: makeToken('ann') })
    await until(() => app.opened.length > 1)
    // The same user returns, but the save is not sent again, unlike when the screen stayed
    // mounted.
    expect([app.opened.length, app.sentBy]).toEqual([2, ['7:ann']])
  })

  test('the next user does not wait for a save of the last one', async () => {
    const app = await start()
    const writes = jest.requireActual<typeof import('@/core/kit/writes')>('@/core/kit/writes')
    app.service['contacts.add'] = () => new Promise(() => {})
    void getApi().contacts.add({ last_name: 'Slow' })
    // The save must have reached the service before it can count as under way. Its answer never
    // comes.
    await until(() => app.asked.length > 0)
    writes.leaveWritesBehind()
    expect(writes.isRenewalAwaited()).toBe(true)
    app.dispatch(logout())
    expect(writes.isRenewalAwaited()).toBe(false)
  })

  test.each([
    ['a page', () => new Response('<h1>Forbidden</h1>', { status: 403 })],
    ['its own JSON', () => Response.json({ error: 'Forbidden' }, { status: 403 })],
  ])('a proxy that refuses the refresh with %s ends no session', async (_case, refusal) => {
    const app = await start()
    const before = tokens()
    // The answer is made anew for each call, because the body of a `Response` can be read once.
    // The next `startApp` puts its own `fetch` back.
    globalThis.fetch = async () => refusal()
    await expect(app.session.refreshSession(await app.session.getAccessToken())).rejects.toThrow()
    await settle()
    expect(hasEnded(app)).toBe(false)
    expect(tokens()).toEqual(before)
  })

  test('a session without a refresh token ends when its access token does', async () => {
    const app = await start()
    // Replaces the session by one without a refresh token, which leaves nothing to renew it with.
    await app.session.startSession({ accessToken: makeToken('ann') })
    void app.session.refreshSession(await app.session.getAccessToken())
    await until(() => hasEnded(app))
  })

  test.each([
    ['a logout', (app: App) => void app.dispatch(logout()), []],
    ['a logout in another page', () => phone.secrets.clear(), []],
    [
      'a login in another page',
      () => void phone.secrets.set('accessToken', 'of bob').set('refreshToken', 'refresh-bob'),
      ['of bob', 'refresh-bob'],
    ],
  ])('a refresh that ends after %s writes nothing', async (_name, end, left) => {
    const app = await start()
    let answer: (value: { body: unknown }) => void = () => {}
    app.service['access_token'] = () => new Promise((resolve) => (answer = resolve))
    const refresh = app.session.refreshSession(await app.session.getAccessToken())
    // By the time the call is listed, `answer` holds the resolver of the open promise. Calling it
    // sooner would do nothing and leave the refresh hanging.
    await until(() => app.asked.length > 0)
    // Two of the three cases change the phone directly, without telling the app. The refresh must
    // notice for itself that the stored tokens are no longer its own, or it would overwrite those
    // of the next login.
    end(app)
    answer({ body: { access_token: makeToken('ann'), refresh_token: 'late' } })
    await expect(refresh).rejects.toThrow('ended')
    await settle()
    expect([...phone.secrets.values()]).toEqual(left)
  })

  test('who asks for a token while the logout is removing it gets none', async () => {
    const app = await start()
    app.dispatch(logout())
    // Asked in the same turn as the logout, with no wait in between, so the removal need not have
    // finished.
    await expect(app.session.getAccessToken()).rejects.toThrow('Nobody')
  })

  test('a call of an ended session gets no token of the next one', async () => {
    const app = await start()
    const former = await app.session.getAccessToken()
    app.dispatch(logout())
    await app.session.startSession({ accessToken: makeToken('bob'), refreshToken: 'refresh-bob' })
    // The former token identifies the session that the caller belonged to. Renewing it must fail,
    // not hand over the new user's token, and the service is not even asked.
    await expect(app.session.refreshSession(former)).rejects.toThrow('ended')
    expect(app.asked).toEqual([])
  })
})

describe('login', () => {
  // Waits for the end of the attempt, whether it succeeded or failed. The next screen may open
  // later, so tests that need it wait for `opened` as well.
  const login = async (app: App) => {
    app.dispatch(loginRequest())
    await until(() => !selectIsLoggingIn(app.store.getState()))
  }

  test('stores the tokens and opens the home screen in the language of the user', async () => {
    const app = startApp()
    await until(() => isReady(app))
    await login(app)
    await until(() => app.opened.length > 1)
    expect(app.opened[1]).toEqual(['main.tabs', { permissions: ['dashboard'] }])
    expect(tokens()[1]).toBe('refresh-login')
    // The phone's language is `nl-BE`; `fr` comes from the account that the login loaded.
    expect(
      jest.requireActual<{ getCurrentLocale: typeof getCurrentLocale }>('@/localisation/locale').getCurrentLocale(),
    ).toBe('fr')
  })

  test('a login that is cut short while the account loads leaves no tokens', async () => {
    const app = startApp({ answers: { 'users.me': () => new Promise(() => {}) } })
    await until(() => isReady(app))
    app.dispatch(loginRequest())
    // Cuts the login at its narrowest point: signed in, with the account still on its way, as that
    // answer never comes.
    await until(() => app.asked.includes('users.me'))
    app.dispatch(unmountApplication())
    app.runRootFlow()
    await until(() => isReady(app))
    expect(app.store.getState().authLogin.get('error')).toBe('generic_error')
    expect(tokens()).toEqual([undefined, undefined])
    expect(app.opened).toEqual(['main.auth', 'main.auth'])
  })

  test('what the store holds is forgotten', async () => {
    // The flags cannot load, so no fresh value can hide one that the login should have dropped.
    const app = startApp({ answers: { flags: { status: 500 } } })
    await until(() => isReady(app))
    app.dispatch(flags.fetchFeatureFlagsSuccess({ 'mobile.tablet-mode': { value: true } }))
    await login(app)
    expect(selectFeatureFlagValueFactory('mobile.tablet-mode')(app.store.getState())).toBe(false)
  })

  test('the same person whose own record does not come has no permissions of the last time', async () => {
    rememberSession()
    const app = startApp()
    await until(() => isReady(app))
    app.dispatch(logout())
    app.service['users.me'] = { status: 500 }
    await login(app)
    expect(selectPermissions(app.store.getState())).toEqual([])
  })

  test('a cancelled sign-in leaves everything as it is, and can be repeated', async () => {
    const app = startApp()
    await until(() => isReady(app))
    // Holds for one sign-in. The second login gets the default answer and clears the error.
    phone.signIn.mockRejectedValueOnce(new Error('The sign-in was cancelled'))
    await login(app)
    expect(app.store.getState().authLogin.get('error')).toBe('generic_error')
    expect(phone.errors).toHaveLength(1)
    await login(app)
    expect(app.store.getState().authLogin.get('error')).toBeNull()
  })

  test.each([
    ['an unreadable token', { accessToken: 'no token', refreshToken: 'refresh-login' }],
    ['no access token', { refreshToken: 'refresh-login' }],
  ])('a sign-in that gives %s fails, and leaves no tokens, not even those of before', async (_case, given) => {
    const app = startApp()
    await until(() => isReady(app))
    // Stored after start-up, so the app is already at its login screen. These tokens must go as
    // well when the sign-in fails.
    rememberSession('bob')
    phone.signIn.mockResolvedValueOnce(given)
    await login(app)
    expect(app.store.getState().authLogin.get('error')).toBe('generic_error')
    expect(tokens()).toEqual([undefined, undefined])
    expect(app.opened).toEqual(['main.auth'])
  })

  test('a retired version is stopped when start-up could not tell', async () => {
    const app = startApp({ answers: { 'versions.info': { status: 503 } } })
    await until(() => isReady(app))
    // Start-up got a 503 and went on to the login. The login asks again, and as 2.5.0 is below
    // 3.0.0, the version screen opens in place of the home screen.
    app.service['versions.info'] = { body: { data: { minimal: '3.0.0' } } }
    await login(app)
    await until(() => app.opened.length > 1)
    expect(app.opened).toEqual(['main.auth', 'main.version'])
  })
})
