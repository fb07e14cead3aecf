import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { FlatList } from 'react-native'
import { Provider } from 'react-redux'
import { type Action, applyMiddleware, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { service, settle } from '@/core/kit/testService'
import { navigationService } from '@/core/navigation/navigationService'
// oxlint-disable-next-line layers/imports -- only tests load this file
import { rootReducer } from '@/core/root/store'
import { actionCreators as users } from '@/core/users/actions'
import { watchUsersFlow } from '@/core/users/flow'
import * as pickerWatchers from '@/pickers/search/flow'
import { watchCallOutcomes } from '@/records/callOutcomes/flow'
import { watchDepartmentFlow } from '@/records/departments/flow'
import { watchDomainHelpersFlow } from '@/records/included/flow'
import { watchMailTemplateFlow } from '@/records/mailTemplates/flow'
import { watchProductsFlow } from '@/records/products/flow'
import { watchMilestones } from '@/records/projects/milestones/flow'
import { watchTags } from '@/records/tags/flow'
import { watchWorkTypes } from '@/records/workTypes/flow'

// For tests of pickers: the app's slices and the flows that pickers use, before a made-up service. Import this file first.

jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
// It would load the flows of all areas, and with them every part of the phone.
jest.mock('@/core/root/rootFlow', () => ({}))
jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })

/** What the opener of a picker hears, in its order: "back", and whatever is handed to `report`. */
export const heard: unknown[] = []
export const report = (value: unknown) => void heard.push(value)

export const me = { id: 'me', first_name: 'Zoe', last_name: 'Zimmer', permissions: ['contacts', 'companies'] }

const watchers = [
  ...Object.values(pickerWatchers),
  watchUsersFlow,
  watchCallOutcomes,
  watchDepartmentFlow,
  watchDomainHelpersFlow,
  watchMailTemplateFlow,
  watchProductsFlow,
  watchMilestones,
  watchTags,
  watchWorkTypes,
]

function createStore() {
  const flows = createSagaMiddleware()
  const created = legacy_createStore(rootReducer, undefined, applyMiddleware(flows))
  for (const watcher of watchers) flows.run(watcher)
  created.dispatch(users.fetchCurrentUser.success(me))
  return created
}

let store: ReturnType<typeof createStore>

beforeEach(() => {
  store = createStore()
  heard.length = 0
  jest.spyOn(navigationService, 'back').mockImplementation(() => report('back'))
})

const settled = (change: () => unknown) =>
  act(async () => {
    change()
    await settle()
  })

/** Effects of the change run when the first round ends; their requests are answered in the second. */
async function perform(change: () => unknown) {
  await settled(change)
  await settled(() => {})
}

export const dispatch = (action: Action) => perform(() => store.dispatch(action))

const inStore = (picker: ReactElement) => <Provider store={store}>{picker}</Provider>

export async function open(picker: ReactElement) {
  render(inStore(picker))
  await perform(() => {})
}

export const redraw = (picker: ReactElement) => perform(() => screen.rerender(inStore(picker)))
export const close = () => perform(() => screen.unmount())

export const press = (name: string) => perform(() => fireEvent.press(screen.getByText(name)))
export const pressLabelled = (label: string) => perform(() => fireEvent.press(screen.getAllByLabelText(label).at(-1)!))

/** Types, without the pause after which the text is searched. */
export const type = (text: string) => perform(() => fireEvent.changeText(screen.getByPlaceholderText('Search'), text))

export async function search(text: string) {
  await type(text)
  await perform(() => jest.advanceTimersByTime(500))
  await perform(() => jest.advanceTimersByTime(250))
}

export const reachEnd = () => perform(() => fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached'))

/** The whole list, of which only the first rows are drawn. */
export const rowCount = () =>
  (screen.UNSAFE_getByType(FlatList).props as { data: { kind: string }[] }).data.filter(({ kind }) => kind === 'row')
    .length

interface Asked {
  filter?: { term?: string }
  page?: { number?: number }
}

/** Lets the service search and page these records by their texts. */
export function serve(call: string, records: readonly object[], included?: object) {
  service.answers[call] = ({ filter: { term = '' } = {}, page: { number = 1 } = {} }: Asked) => ({
    data: records.filter((record) => JSON.stringify(record).includes(term)).slice((number - 1) * 100, number * 100),
    included,
  })
}

export const lastAsked = (call: string) => service.fieldsOf(call).at(-1)
