import { type Answer, makeToken, phone, settle, startApp, until } from '@/core/root/testApp'
import { resetState } from '@/core/session/actions'
import { actionCreators } from '@/core/users/actions'
import { getEntityName } from '@/core/users/entityName'
import { getUsersListForIds } from '@/core/users/olderActions'
import { selectErrors, selectPermissions, selectUsers, usersByIdsSelectorFactory } from '@/core/users/selectors'

/**
 * By last name, or by id as a number, Bob would come first. Ann leads only when sorting goes by
 * the full name as shown.
 */
const ann = { id: '20', first_name: 'Ann', last_name: 'Zeeman' }
const bob = { id: '3', first_name: 'Bob', last_name: 'Aerts' }

// The session belongs to Ann, whose id is in the token.
beforeEach(() => phone.secrets.set('accessToken', makeToken(ann.id)))

test('a list of users leaves the permissions of the current user as they are', () => {
  const { store, dispatch } = startApp({ isConnected: false })
  dispatch(actionCreators.fetchCurrentUser.success({ ...ann, permissions: ['deals', 'contacts'] }))
  // This row for Ann has no permissions, so replacing her record instead of merging it would lose
  // them.
  dispatch(actionCreators.fetchUsers.success([{ ...ann, first_name: 'Anna' }, bob]))
  expect(selectPermissions(store.getState())).toEqual(['deals', 'contacts'])
  // A shorter list has to win as a whole. Merging the two lists item by item would leave
  // 'contacts' behind.
  dispatch(actionCreators.fetchCurrentUser.success({ ...ann, permissions: ['deals'] }))
  expect(selectPermissions(store.getState())).toEqual(['deals'])
})

test('users are shown by name, and while a term is searched only what it found', () => {
  const { store, dispatch } = startApp({ isConnected: false })
  const names = () => selectUsers(store.getState()).map(getEntityName)
  dispatch(actionCreators.fetchUsers.success([bob, ann]))
  expect(names()).toEqual(['Ann Zeeman', 'Bob Aerts'])
  // The request sets the term in the state, and a success counts as a result only if its own term
  // equals that one.
  dispatch(actionCreators.fetchUsers.request({ filter: { term: 'bo' } }))
  dispatch(actionCreators.fetchUsers.success([bob], { filter: { term: 'bo' } }))
  // One that came with another reply is no result, nor is one that was found by a former term.
  dispatch(actionCreators.fetchUsers.success([ann]))
  // 'b' isn't the current term 'bo', so Ann is stored but the results stay at Bob.
  dispatch(actionCreators.fetchUsers.success([ann, bob], { filter: { term: 'b' } }))
  expect(names()).toEqual(['Bob Aerts'])
  // Without a filter the term is cleared, and both stored users show again.
  dispatch(actionCreators.fetchUsers.request())
  expect(names()).toHaveLength(2)
  expect(usersByIdsSelectorFactory(['3', 'gone'])(store.getState())).toEqual([{ ...bob, type: 'user' }, {}])
})

test('users that two lists ask for at the same time all come', async () => {
  // Replies with just the users whose ids were asked for, so neither reply can make up for the
  // other.
  const usersList = ({ body }: { body: { filter: { ids: string[] } } }) => ({
    body: { data: [ann, bob].filter(({ id }) => body.filter.ids.includes(id)) },
  })
  const { store, dispatch } = startApp({ isConnected: false, answers: { 'users.list': usersList } })
  dispatch(actionCreators.fetchUsers.request({ filter: { ids: [ann.id] } }))
  dispatch(actionCreators.fetchUsers.request({ filter: { ids: [bob.id] } }))
  // The second request overtakes the first, yet both replies must reach the store for the count to
  // become 2.
  await until(() => selectUsers(store.getState()).length === 2)
})

// The same cases run for a single user and for a list; dataOf puts the record in the form that
// each call replies with.
describe.each([
  ['users.info', actionCreators.fetchUser.request({ id: ann.id }), (user: object) => user],
  ['users.list', actionCreators.fetchUsers.request(), (user: object) => [user]],
])('%s is asked twice', (call, request, dataOf) => {
  test.each([
    ['reply', { body: { data: dataOf({ ...ann, first_name: 'Old' }) } }],
    ['failure', { status: 500 }],
  ])('a late %s to the first request changes nothing', async (_case, late) => {
    const { store, dispatch, service, asked } = startApp({ isConnected: false })
    let answer: (late: Answer) => void = () => {}
    // Leaves the first call open and keeps its resolve, so that the test decides when the late
    // answer comes.
    service[call] = () => new Promise((resolve) => (answer = resolve))
    dispatch(request)
    // The first call must have reached the service before the reply is swapped, or it would get
    // the ready answer as well.
    await until(() => asked.length === 1)
    service[call] = { body: { data: dataOf(ann) } }
    dispatch(request)
    await until(() => selectUsers(store.getState()).length === 1)
    answer(late)
    // Nothing visible is expected to change, so there is no state to wait for; the late answer
    // gets time to pass through the flow.
    await settle()
    expect(selectUsers(store.getState())).toMatchObject([ann])
    // An overtaken request doesn't put its failure, so the 500 leaves no error.
    expect(selectErrors(store.getState())).toBeNull()
  })
})

test('older slices get users by id and in the form of their own', async () => {
  const { store, dispatch, asked } = startApp({
    isConnected: false,
    answers: { 'users.list': { body: { data: [ann, bob] } } },
  })
  dispatch(getUsersListForIds(['20', '3']))
  await until(() => store.getState().users.overview.currentPage === 1)
  const { users, entities } = store.getState()
  // Two users came where a page could hold 100, so this counts as the final page.
  expect(users.overview).toMatchObject({ ids: ['20', '3'], hasReachedFinalPage: true, fetching: false })
  // The reply had no phone; the older form of a record fills it in as null.
  expect(entities.users).toMatchObject({ 20: { first_name: 'Ann', phone: null }, 3: { last_name: 'Aerts' } })
  // One call in all: the older request doesn't set off the newer flow too.
  expect(asked).toEqual(['users.list'])
  dispatch(resetState())
  expect(store.getState().entities.users).toEqual({})
})

// Empty parts are dropped before the others are trimmed. Three spaces therefore pass and become
// '', and joining '' with 'Peeters' leaves the space in front.
test.each([
  [null, ''],
  [{ name: 'Peeters NV ' }, 'Peeters NV'],
  [{ first_name: '', last_name: 'Peeters' }, 'Peeters'],
  [{ first_name: '   ', last_name: 'Peeters' }, ' Peeters'],
])('the name of %j is %j', (record, name) => {
  expect(getEntityName(record)).toBe(name)
})
