import { baseRoute, startEditor } from '@/features/workorders/testEditor'
import type { Action } from 'redux'
import { call as mockCall } from '@/core/kit/flow'
import type { RequestActions } from '@/core/kit/requests'
import { service, settle } from '@/core/kit/testService'
import { screenWillDisappear } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { selectToasts } from '@/core/toasts/selectors'
import { actionCreators as fields } from '@/features/workorders/customFields/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import type { FeedState } from '@/features/workorders/draft/types'
import { mapWorkOrderValues } from '@/features/workorders/draft/values'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { actionCreators as hours } from '@/features/workorders/hours/actions'
import { actionCreators as images } from '@/features/workorders/images/actions'
import { selectErrors, selectFailedFinalize, selectIsBuilding } from '@/features/workorders/lifecycle/selectors'
import { actionCreators as products } from '@/features/workorders/products/actions'
import { createSingleUseProduct } from '@/features/workorders/products/lines'
import type { CustomFieldDefinition } from '@/records/types/customFields'
import { actionCreators as workOrders } from '@/records/workOrders/actions'
import { createRandom } from '../../../../service/data/random'
import { groups } from '../../../../service/groups/all'
import { Refusal } from '../../../../service/kit/refusal'
import { read } from '../../../../service/kit/schema'
import { blank, type Kind } from '../../../../service/records/kinds'
import { createState } from '../../../../service/state'
import { collectionOf, lookUp } from '../../../../service/store'

/**
 * A technician works on two drafts at random, on a line that refuses, delays and loses calls, before the sample service's
 * own logic. Whenever that finalizes one, it must hold what the editor last showed, and the signature made for it.
 *
 * One sequence again: `FIRST_SEED=17 SEEDS=1 npx jest sequences`.
 */
const FIRST_SEED = Number(process.env['FIRST_SEED'] ?? 1)
const SEEDS = Number(process.env['SEEDS'] ?? 300)
const STEPS = 60

/** The phone's files, by address. A picture's content is its name. */
const mockFiles = new Map<string, string>()
let mockDownload: (address: string) => Promise<{ uri: string }>
jest.mock('@/platform/temporaryFiles', () => ({
  readAsBase64: async (uri: string) => btoa(mockFiles.get(uri) ?? 'a deleted file'),
  deleteFile: (uri: string) => mockFiles.delete(uri),
}))
jest.mock('@/core/transfers', () => ({ downloadFile: (address: string) => mockCall(mockDownload, address) }))

const IDS = ['Attic', 'Boiler'] as const
type Id = (typeof IDS)[number]
const price = { amount: 2, currency: 'EUR' }
const entry = (n: number) => ({ started_at: '2020-10-05T10:00:00+00:00', duration: 60 * n, user_ids: [] })
const field = (id: string) => ({ id, label: id, context: 'work_orders', type: 'single_line' }) as CustomFieldDefinition

function createAccount() {
  const state = createState('empty', 1)
  const put = (kind: Kind, ...records: { id: string; [field: string]: unknown }[]) => {
    for (const record of records) collectionOf(state.store, kind).put(blank(kind, record as never))
  }
  for (const id of ['mill', 'farm']) {
    put('companies', { id, name: id, addresses: [{ type: 'primary', address: { city: `at the ${id}` } }] })
  }
  for (const id of ['roof', 'cellar']) {
    put('projects', { id })
    const project = { type: 'project', id }
    put('milestones', ...[1, 2].map((n) => ({ id: `${id} ${n}`, status: 'open', project })))
  }
  put('products', ...['Bolt', 'Pump'].map((id) => ({ id, name: id, selling_price: price })))
  put('departments', { id: 'north' }, { id: 'south' })
  put('documentTemplates', { id: 'with prices' }, { id: 'without prices' })
  put('customFieldDefinitions', ...['meter', 'key', 'office'].map((id) => ({ ...field(id) })))
  for (const id of IDS) {
    put('workOrders', {
      id,
      title: id,
      customer: { type: 'company', id: 'mill' },
      department: { type: 'department', id: 'north' },
      time: [{ ...entry(1), users: [] }],
      materials: [{ product: null, name: 'Cable', quantity: 1, unit_price: price }],
      images: [{ id: `old-${id}`, location: `pictures/old-${id}` }],
    })
    state.bytes.set(`old-${id}`, Buffer.from('old'))
  }
  return state
}

/** What a person reads of the values that the technician edits. */
const reading = (values: Omit<FeedState, 'feedSections'>) => ({
  title: values.title || null,
  description: values.description || null,
  distance: values.distance ? Number(values.distance.value) : null,
  customer: values.customer?.id,
  city: values.location?.city || null,
  department: values.department_id,
  project: values.project_id ?? null,
  phase: values.milestone_id ?? null,
  hours: (values.time ?? []).map(({ duration }) => duration),
  products: (values.materials ?? []).map(({ name, quantity }) => `${quantity} ${name}`),
  fields: Object.fromEntries(
    (values.custom_fields ?? []).flatMap(({ id, value }) => (id === 'office' ? [] : [[id, value]])),
  ),
})
type Reading = ReturnType<typeof reading>

/** The editor may have been left while it was still looking up a customer's address, or a project's phase. */
const asShown = (held: Reading, shown: Reading): Reading => ({
  ...held,
  city: shown.city === null && held.city === `at the ${shown.customer}` ? null : held.city,
  phase: shown.phase === null && shown.project !== null ? null : held.phase,
})

type Place = 'overview' | 'opening' | 'editor' | 'preparing' | 'finalize' | 'document'

interface Expected {
  shown?: Reading
  layout?: string
  pictures: Set<string>
  /** Made for the draft as it is now. */
  signed?: { signature?: string; despitePictures?: boolean }
  /** What a colleague has written in a field that the technician never touches. */
  office?: string
  /** A colleague has changed the hours since the draft was last opened: it needn't be possible to finalize it. */
  hasUnseenHours?: boolean
}

async function play(seed: number, log: string[]) {
  const { chance, pick: oneOf } = createRandom(seed)
  let count = 1
  const next = () => (count += 1)

  const account = createAccount()
  const { store } = account
  const contentOf = (fileId: string) => account.bytes.get(fileId)?.toString() ?? ''
  const expected = Object.fromEntries(IDS.map((id) => [id, { pictures: new Set(['old']) }])) as Record<Id, Expected>
  const faults: unknown[] = []
  let finalized = 0

  function checkDocument(id: Id, signature?: string) {
    const { shown, layout, pictures, signed, office } = expected[id]
    const order = store.workOrders.need(id)
    const held = reading(mapWorkOrderValues(order as never))
    const heldPictures = order.images.map((image) => contentOf(image.id)).sort()
    expect({ isAskedFor: Boolean(signed), signature }).toEqual({ isAskedFor: true, signature: signed?.signature })
    if (shown) expect(asShown(held, shown)).toEqual(shown)
    expect(order.document_template?.id).toBe(layout)
    expect(heldPictures).toEqual([...(signed?.despitePictures ? new Set(heldPictures) : pictures)].sort())
    expect(order.custom_fields.find(({ definition }) => definition.id === 'office')?.value).toBe(office)
    finalized += 1
  }

  // The line.
  let trouble = oneOf([0.2, 0.4, 0.6])
  const delayed: (() => void)[] = []
  async function carry<R>(name: string, work: () => R): Promise<R> {
    const pause = (where: string) => {
      log.push(`  ${name} is delayed ${where}`)
      return new Promise<void>((resolve) => delayed.push(resolve))
    }
    if (chance(trouble / 2)) await pause('on its way')
    // A document can take so long that the next one is signed meanwhile.
    if (name.includes('finalize') && chance(trouble)) for (let turn = 0; turn < 8; turn += 1) await pause('further')
    const fate = chance(trouble) ? oneOf(['refused', 'lost before', 'lost after']) : 'accepted'
    log.push(`  ${name} is ${fate}`)
    const result = fate === 'accepted' || fate === 'lost after' ? work() : undefined
    if (chance(trouble / 2)) await pause('on its way back')
    if (fate !== 'accepted') throw new Refusal(fate === 'refused' ? 422 : 504, fate)
    return result as R
  }

  function serve(name: string, { signature, ...sent }: { id: Id; signature?: string }) {
    const [group = '', method = ''] = name.split('.')
    const { schema, run } = groups[group]![method]!
    const input = read(schema, sent, { exists: (type, id) => lookUp(store, type, id) !== undefined })
    const context = {
      state: account,
      store,
      me: store.users.need(account.userId),
      address: (_: string, id: string) => id,
    }
    const reply = Response.json(run(input as never, context) ?? {})
    try {
      if (name === 'workOrders.finalize') checkDocument(sent.id, signature)
    } catch (fault) {
      faults.push(fault)
    }
    return reply
  }
  service.reset()
  service.answers = new Proxy(service.answers, {
    get: (_answers, name: string) => (sent: { id: Id }) =>
      carry(`${name} ${sent.id ?? ''}`, () => serve(name, sent)).catch((error: unknown) => {
        if (!(error instanceof Refusal)) faults.push(error)
        return Response.json((error as Refusal).body, { status: (error as Refusal).status })
      }),
  })
  function newFile(content: string) {
    const uri = `file ${next()}`
    mockFiles.set(uri, content)
    return { uri, name: uri, type: 'image/jpeg', size: 1 }
  }
  mockDownload = (fileId) => carry('a download', () => newFile(contentOf(fileId) || store.files.need(fileId).id))

  // The technician.
  const app = startEditor()
  let at = 'overview' as Place
  let id: Id = 'Attic'
  let openForm: object | undefined
  const isDraft = (one: Id) => store.workOrders.need(one).state === 'draft'
  const offers = () => selectToasts(app.getState()).filter(({ customAction }) => customAction)
  const draftOf = (title = '') => IDS.find((one) => title.includes(one) && title.includes('not finalised'))

  function go(to: Place, action: Action) {
    at = to
    app.dispatch(action)
  }
  function change(...actions: Action[]) {
    expected[id].signed = undefined
    for (const action of actions) app.dispatch(action)
  }
  /** It stays open until the technician does something else. */
  function saveForm<P>(actions: RequestActions<P, void>, payload: P) {
    const form = (openForm = {})
    const answer = (outcome: object) =>
      'error' in outcome && openForm === form && app.dispatch(draft.takeBack({ error: outcome.error }))
    change(actions.request(payload, { answer }))
  }
  function finalize(signed: NonNullable<Expected['signed']>) {
    expected[id].signed = signed
    go('document', workOrders.finalizeWorkOrder.request({ ...signed, id }))
  }
  function press({ title, timestamp, customAction, customActionText }: ReturnType<typeof offers>[number]) {
    const about = draftOf(title)
    const signed = about && expected[about].signed
    if (signed && customActionText !== 'Retry') signed.despitePictures = true
    customAction?.()
    app.dispatch(toasts.hideToast(timestamp))
    if (selectIsBuilding(app.getState())) at = 'document'
  }
  const withOne = <T>(list: readonly T[] | undefined, act: (item: T) => void) => list?.length && act(oneOf(list))

  const edits: Record<string, (feed: FeedState) => unknown> = {
    title: () => saveForm(header.setTitle, `${id} ${next()}`),
    description: () => saveForm(workOrders.updateDraftWorkOrder, { description: oneOf([null, `Text ${next()}`]) }),
    distance: () => saveForm(workOrders.updateDraftWorkOrder, { distance: { value: `${next()}`, unit: 'km' } }),
    customer: () => change(header.updateCustomer.request({ type: 'company', id: oneOf(['mill', 'farm']) })),
    location: () => change(header.updateLocation.request({ address: { city: `City ${next()}` } })),
    department: () => change(header.updateDepartment.request({ id: oneOf(['north', 'south']) })),
    project: () => change(header.updateProject.request(oneOf(['roof', 'cellar', null]))),
    phase: ({ project_id }) => project_id && change(header.updateMilestone.request(`${project_id} ${oneOf([1, 2])}`)),
    'add hours': () => saveForm(hours.addWorkHours, entry(next())),
    'change hours': ({ time }) =>
      withOne(time, (initialWorkHour) =>
        saveForm(hours.updateWorkHours, { initialWorkHour, updatedWorkHour: entry(next()) }),
      ),
    'remove hours': ({ time }) => withOne(time, (one) => change(hours.deleteWorkHours.request(one))),
    'pick products': ({ materials = [] }) => {
      const library = ['Bolt', 'Pump'].map((name) => ({ id: name, name, quantity: 1 }))
      const others = [...library, createSingleUseProduct(`Part ${next()}`, price)]
      const lines = [...materials, ...others.filter((line) => !materials.some(({ name }) => name === line.name))]
      change(products.updateProducts.request(lines.filter(() => chance(0.7))))
    },
    quantity: ({ materials }) =>
      withOne(materials, (line) =>
        change(products.updateProduct({ ...line, quantity: next() }), products.saveProducts.request()),
      ),
    'remove a product': ({ materials }) =>
      withOne(materials, (line) => change(products.deleteProducts.request([line]))),
    'type a field': () =>
      saveForm(fields.updateCustomField, { customField: { ...field('meter'), value: `${next()}` } }),
    'pick a field': () =>
      change(fields.updateCustomField.request({ customField: { ...field('key'), value: `${next()}` } })),
    'clear a field': ({ custom_fields = [] }) =>
      withOne(
        custom_fields.filter((one) => one.id !== 'office'),
        (one) => change(fields.deleteCustomField.request(field(one.id))),
      ),
    'add pictures': () => {
      const names = oneOf([[next()], [next(), next()]]).map((n) => `picture ${n}`)
      for (const name of names) expected[id].pictures.add(name)
      change(images.addImages(names.map(newFile)))
    },
    'remove a picture': (feed) =>
      withOne(feed.images, (image) => {
        expected[id].pictures.delete(mockFiles.get(image.uri) ?? '')
        change(images.removeImages([image.id]))
      }),
  }
  const leave = () => go('overview', draft.clearStore())
  const retry = () =>
    withOne([selectFailedFinalize(app.getState())].filter(Boolean), (failed) => finalize({ ...failed }))
  const moves: Record<Place, Record<string, (feed: FeedState) => unknown>> = {
    overview: {
      edit: () => go('opening', workOrders.showDraftWorkOrderRequest({ id, baseRoute })),
      'finalize from the overview': () => go('preparing', workOrders.finalizeWorkOrderFromOverviewRequest(id)),
    },
    opening: { leave },
    preparing: { leave },
    editor: { leave, 'go on': () => go('finalize', screenWillDisappear({ routeName: ROUTES.MENU_WORK_ORDERS_FEED })) },
    finalize: {
      leave,
      layout: () =>
        change(
          workOrders.updateDraftWorkOrder.request({ document_template_id: oneOf(['with prices', 'without prices']) }),
        ),
      sign: () => finalize({ signature: `signature ${next()}` }),
      'finalize now': () => finalize({}),
    },
    document: {
      leave,
      retry,
      'finalize anyway': () =>
        (selectErrors(app.getState()) as Error | null)?.name === 'PicturesFailed' &&
        finalize({ ...expected[id].signed, despitePictures: true }),
    },
  }
  const anywhere = {
    'press a toast': () => withOne(offers(), (toast) => (log.push(`  ${toast.title}`), press(toast))),
    'close a toast': () =>
      withOne(
        offers().filter(({ title }) => !draftOf(title)),
        ({ timestamp }) => app.dispatch(toasts.hideToast(timestamp)),
      ),
    // Not between the reading and the writing of a whole list: the service offers nothing against that.
    'a colleague writes': () => {
      if (delayed.length > 0 || !isDraft(id)) return
      const { custom_fields: rows } = store.workOrders.need(id)
      const others = rows
        .filter((row) => row.definition.id !== 'office')
        .map((row) => ({ ...row, id: row.definition.id }))
      const value = (expected[id].office = `note ${next()}`)
      serve('workOrders.update', { id, custom_fields: [...others, { id: 'office', value }] } as never)
      serve('workOrders.attachImage', { id, image: `data:image/png;base64,${btoa(value)}` } as never)
      expected[id].pictures.add(value)
    },
    'a colleague changes the hours': () => {
      const isAtRest = delayed.length === 0 && at !== 'opening' && at !== 'preparing'
      if (!isAtRest || !isDraft(id) || !expected[id].shown) return
      serve('workOrders.update', { id, time: [entry(next())] } as never)
      expected[id].hasUnseenHours = true
    },
  }

  /** What the technician has before them when all has come to rest. */
  async function look() {
    await settle()
    if (faults.length > 0) throw faults[0]
    const feed = app.feed()
    const { pictures, hasUnseenHours } = expected[id]
    if (hasUnseenHours && (at === 'opening' || at === 'preparing') && feed.workOrderId) {
      const { hours: found } = reading(feed)
      const { shown: before } = expected[id]
      if (before && String(found) !== String(before.hours)) {
        Object.assign(expected[id], { shown: { ...before, hours: found }, signed: undefined, hasUnseenHours: false })
      }
    }
    const { shown } = expected[id]
    if (at === 'opening' && feed.workOrderId) {
      at = 'editor'
      if (shown) expect(asShown(reading(feed), shown)).toEqual(shown)
    }
    if (at === 'preparing' && feed.workOrderId) at = 'finalize'
    if (app.screen() === baseRoute.routeName) at = 'overview'
    if (at === 'editor') {
      expected[id].shown = reading(feed)
      const onShow = (feed.images ?? []).map(({ uri }) => mockFiles.get(uri))
      expect(onShow).toEqual([...new Set(onShow)].filter((name) => pictures.has(name ?? '')))
    }
    if (at === 'finalize') expected[id].layout = feed.document_template_id
    if (at === 'document' && !selectIsBuilding(app.getState()) && !selectErrors(app.getState())) {
      expect(`shown as final: ${id} is ${store.workOrders.need(id).state}`).toMatch(/finalized$/)
    }
  }

  for (let step = 0; step < STEPS && IDS.some(isDraft); step += 1) {
    if (delayed.length > 0 && chance(0.35)) {
      log.push('time passes')
      delayed.splice(delayed.indexOf(oneOf(delayed)), 1)[0]?.()
    } else {
      openForm = undefined
      if (at === 'overview') id = oneOf(IDS)
      const [name, act] = oneOf(
        Object.entries(chance(0.12) ? anywhere : at === 'editor' && chance(0.8) ? edits : moves[at]),
      )
      // Most drafts are worked on before they are finalized.
      if (name === 'finalize from the overview' && !expected[id].shown && chance(0.7)) continue
      log.push(`${id}: ${name}`)
      act(app.feed())
    }
    await look()
  }

  // The line gets well. Every signature that still counts has been kept, and "Retry" finalizes with it.
  log.push('the line gets well')
  trouble = 0
  while (delayed.length > 0) {
    delayed.shift()?.()
    await look()
  }
  if (at === 'document') retry()
  await look()
  for (const toast of offers()) {
    press(toast)
    await look()
  }
  const counts = ({ signed, hasUnseenHours }: Expected) => signed?.signature && !hasUnseenHours
  expect(IDS.filter((one) => counts(expected[one]) && isDraft(one))).toEqual([])
  return finalized
}

test(
  'a finalized work order holds what the editor last showed, and its own signature',
  async () => {
    let documents = 0
    for (let seed = FIRST_SEED; seed < FIRST_SEED + SEEDS; seed += 1) {
      const log: string[] = []
      mockFiles.clear()
      try {
        documents += await play(seed, log)
      } catch (cause) {
        throw new Error(`Seed ${seed}\n${log.join('\n')}\n\n${(cause as Error).message}`, { cause })
      }
    }
    // Sequences that never finalize would prove nothing.
    expect(documents).toBeGreaterThanOrEqual(Math.floor(SEEDS / 2))
  },
  60_000 + SEEDS * 1000,
)
