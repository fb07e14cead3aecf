import { baseRoute, startEditor } from '@/features/workorders/testEditor'
import type { Action } from 'redux'
import { call as mockCall } from '@/core/kit/flow'
import type { RequestActions } from '@/core/kit/requests'
import { service, settle } from '@/core/kit/testService'
import { errorLines } from '@/core/errors'
import { screenIsOutdated } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { resetState } from '@/core/session/actions'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { selectToasts } from '@/core/toasts/selectors'
import { actionCreators as fields } from '@/features/workorders/customFields/actions'
import { selectCustomFields } from '@/features/workorders/customFields/selectors'
import {
  selectCurrentDocumentTemplate,
  selectDocumentTemplates,
} from '@/features/workorders/finalize/documentTemplates'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { Replaced } from '@/features/workorders/draft/changes'
import {
  selectToSign,
  selectCurrentWorkOrderId,
  selectDraft,
  selectImages,
  selectIsOutdated,
  selectValues,
  selectWorkHours,
} from '@/features/workorders/draft/selectors'
import type { DraftValues, WorkHourEntry } from '@/features/workorders/draft/types'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { actionCreators as hours } from '@/features/workorders/hours/actions'
import { actionCreators as images } from '@/features/workorders/images/actions'
import { selectErrors, selectFailedFinalize, selectIsBuilding } from '@/features/workorders/lifecycle/selectors'
import {
  type Change,
  changesBetween,
  isList,
  readEditor,
  type Reading,
  readService,
  says,
} from '@/features/workorders/lifecycle/testReading'
import { actionCreators as products } from '@/features/workorders/products/actions'
import { createSingleUseProduct } from '@/features/workorders/products/lines'
import { selectMaterials } from '@/features/workorders/products/selectors'
import { actionCreators as departments } from '@/records/departments/actions'
import type { CustomFieldDefinition } from '@/records/types/customFields'
import { actionCreators as workOrders } from '@/records/workOrders/actions'
import { createRandom } from '../../../../service/data/random'
import { groups } from '../../../../service/groups/all'
import { Refusal } from '../../../../service/kit/refusal'
import { read } from '../../../../service/kit/schema'
import { blank, type Kind, type RecordOf } from '../../../../service/records/kinds'
import { createState } from '../../../../service/state'
import { collectionOf, lookUp } from '../../../../service/store'

/**
 * A technician works on two drafts at random, on a line that refuses, delays and loses calls, before the sample service's
 * own logic; a colleague writes to the same drafts from another phone. Two rules hold, whatever happens:
 *
 * - Whenever that finalizes a draft, it holds what the editor last showed, and the signature that was made for it.
 * - What the colleague wrote stays, until the editor has shown it and the technician has changed it.
 *
 * And on a good line every draft can be finalized in the end.
 *
 * A technician who works alone hears of nobody else, however long the app looks things up, and sees what was chosen last.
 *
 * One sequence again, with its steps: `FIRST_SEED=17 SEEDS=1 npx jest sequences -t alone`. With `KINDS=1` all sequences
 * run, and the failures are counted by kind.
 */
const FIRST_SEED = Number(process.env['FIRST_SEED'] ?? 1)
const KINDS = Boolean(process.env['KINDS'])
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
type WorkOrder = RecordOf<'workOrders'>
const price = (amount = 2) => ({ amount, currency: 'EUR' })
const entry = (n: number) => ({ started_at: '2020-10-05T10:00:00+00:00', duration: 60 * n, user_ids: [] })
const field = (id: string) =>
  ({
    id,
    label: id,
    context: 'work_orders',
    type: id === 'meter' ? 'number' : 'single_line',
  }) as CustomFieldDefinition
/** Only one department has a choice. */
const LAYOUTS = { north: ['with prices', 'without prices'], south: ['southern'] }

function createAccount() {
  const state = createState('empty', 1)
  const put = (kind: Kind, ...records: { id: string; [field: string]: unknown }[]) => {
    for (const record of records) collectionOf(state.store, kind).put(blank(kind, record as never))
  }
  for (const id of ['mill', 'farm', 'barn']) {
    put('companies', { id, name: id, addresses: [{ type: 'primary', address: { city: `at the ${id}` } }] })
  }
  for (const id of ['roof', 'cellar']) {
    const project = { type: 'project', id }
    put('milestones', ...[1, 2].map((n) => ({ id: `${id} ${n}`, status: 'open', project })))
  }
  put('projects', { id: 'roof' }, { id: 'cellar' }, { id: 'without phases' })
  put('products', ...['Bolt', 'Pump', 'Valve'].map((id) => ({ id, name: id, selling_price: price() })))
  put('departments', { id: 'north', status: 'active' }, { id: 'south', status: 'active' })
  for (const [id, layouts] of Object.entries(LAYOUTS)) {
    const department = { type: 'department', id }
    put('documentTemplates', ...layouts.map((name, place) => ({ id: name, name, department, is_default: !place })))
  }
  put('customFieldDefinitions', ...['meter', 'key', 'office'].map((id) => ({ ...field(id) })))
  for (const id of IDS) {
    put('workOrders', {
      id,
      title: id,
      customer: { type: 'company', id: 'mill' },
      department: id === 'Boiler' ? null : { type: 'department', id: 'north' },
      time: [{ ...entry(1), users: [] }],
      materials: [
        { product: null, name: 'Cable', quantity: 1, unit_price: price() },
        { product: { type: 'product', id: 'Valve' }, name: 'Valve', quantity: 1, unit_price: price() },
      ],
      images: [{ id: `old-${id}`, location: `pictures/old-${id}` }],
    })
    state.bytes.set(`old-${id}`, Buffer.from('old'))
  }
  return state
}

/** What a person reads of it, by the label that a toast gives what was typed. */
const TYPED: Readonly<Record<string, readonly string[]>> = {
  Location: ['city'],
  Title: ['title'],
  Description: ['description'],
  Distance: ['distance'],
  fields: ['field meter', 'field key'],
}

/** The editor may have been left while it was still filling in what follows from something else. */
function asShown(held: Reading, shown: Reading): Reading {
  const isUnfinished = (part: string, follows: boolean) => follows && shown[part]?.length === 0
  return {
    ...held,
    ...(isUnfinished('city', held['city']?.[0] === `at the ${shown['customer']?.[0]}`) && { city: [] }),
    ...(isUnfinished('phase', shown['project']?.length === 1) && { phase: [] }),
    ...(isUnfinished('department', true) && { department: [] }),
  }
}

const isSame = (one: Reading | undefined, other: Reading | undefined) =>
  one !== undefined && other !== undefined && changesBetween(one, asShown(other, one)).length === 0

const unpriced = (text: string) => text.replace(/ at \d+$/, '')
/** A line gets its price when it is stored, from a catalogue that may have changed. */
const withoutPrices = (reading: Reading) => ({ ...reading, products: (reading['products'] ?? []).map(unpriced) })

type Place = 'overview' | 'opening' | 'editor' | 'waiting' | 'preparing' | 'finalize' | 'document'

const PLACES: Readonly<Record<string, Place>> = {
  [ROUTES.MENU_WORK_ORDERS_OVERVIEW]: 'overview',
  [ROUTES.MENU_WORK_ORDERS_FEED]: 'opening',
  [ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER]: 'preparing',
  [ROUTES.MENU_WORK_ORDERS_FINALIZE]: 'finalize',
  [ROUTES.MENU_WORK_ORDERS_PDF]: 'document',
}

interface Signed {
  readonly signature?: string
  readonly despitePictures?: boolean
  /** What it was made for. */
  readonly shown?: Reading
}

interface Expected {
  /** What the editor last showed. */
  shown?: Reading
  layout?: string
  /** The technician has asked to finalize it, and has changed nothing since. */
  signed?: Signed
  /** What the technician has picked last, and what follows from it. */
  chosen: Reading
  /** What the colleague has written since. The editor has yet to show it. */
  news: (Change & { readonly at: number; readonly isInDoubt?: boolean })[]
  /** The pictures that the technician has removed, and those that a toast has told of. */
  readonly removed: Set<string>
  readonly told: Set<string>
  /** Whatever the colleague has added, or taken out before the app knew that it was there: it may come back. */
  readonly theirs: Set<string>
  /** The colleague has made it final. */
  isTheirs?: boolean
  /** The calls whose last try has got no answer. */
  readonly inDoubt: Set<string>
  /** When the app has last read the draft, and how often it had come to rest before. */
  lastRead: { at: number; rests: number }
  /** The same when it sent what arrives now. */
  sentAfter: Expected['lastRead']
}

async function play(seed: number, isAlone: boolean, log: string[]) {
  const { chance, pick: oneOf } = createRandom(seed)
  let count = 1
  const next = () => (count += 1)

  const account = createAccount()
  const { store } = account
  const contentOf = (fileId: string) => account.bytes.get(fileId)?.toString() ?? ''
  const isDraft = (id: Id) => store.workOrders.get(id)?.state === 'draft'
  /** Nobody has answered the last try to finalize it. */
  const isInDoubt = (id: Id) => expected[id].inDoubt.has(`workOrders.finalize ${id}`)
  const hold = (id: Id) => {
    const order = store.workOrders.need(id)
    return readService(
      order,
      order.images.map((image) => contentOf(image.id)),
    )
  }
  const expected = Object.fromEntries(
    IDS.map((id) => [
      id,
      {
        chosen: {},
        news: [],
        removed: new Set(),
        told: new Set(),
        inDoubt: new Set(),
        theirs: new Set(),
        lastRead: { at: 0, rests: 0 },
        sentAfter: { at: 0, rests: 0 },
      },
    ]),
  ) as unknown as Record<Id, Expected>
  const faults: unknown[] = []
  let finalized = 0
  let rests = 0

  /** Nobody can know what is written between a reading and the writing that follows: the service offers nothing for it. */
  const isUnknowable = ({ sentAfter }: Expected, { at }: { at: number }) =>
    at > sentAfter.at && rests === sentAfter.rests

  /** What each signature was made for. */
  const drawn = new Map<string, Reading | undefined>()

  function checkDocument(id: Id, signature?: string) {
    const { shown, layout, signed, news } = expected[id]
    finalized += 1
    // Nobody signs twice for the same: "Finalise now" takes a signature that is still good.
    const isKept = signature && !signed?.signature && isSame(drawn.get(signature) ?? {}, shown ?? {})
    if (!isKept && (!signed || signed.signature !== signature))
      throw new Error(`finalized with ${signature}, not as asked`)
    const signedFor = isKept ? drawn.get(signature) : signed?.shown
    if (!shown || !signedFor) throw new Error('finalized unseen')
    const isExcused = (change: Change) =>
      (change.part === 'pictures' && signed?.despitePictures) ||
      news.some((one) => one.part === change.part && isUnknowable(expected[id], one) && says(hold(id), one))
    const differing = changesBetween(shown, hold(id)).filter((change) => !isExcused(change))
    if (differing.length > 0) throw new Error(`finalized with what wasn’t shown: ${describe(differing)}`)
    if (!isSame(signedFor, shown)) throw new Error('finalized with the signature of something else')
    const held = store.workOrders.need(id).document_template?.id
    // Without one on show none is sent.
    if (layout && layout !== held) throw new Error(`finalized with another layout: ${held}, not ${layout}`)
  }

  /** Runs what somebody else writes, and notes the difference. */
  function asNews(id: Id, write: () => void) {
    const before = hold(id)
    write()
    const { news } = expected[id]
    if (!store.workOrders.get(id)) return
    const after = hold(id)
    const changes = changesBetween(before, after).map((change) => {
      const writes = change.part === 'pictures' ? /update|Image/ : /update/
      return { ...change, at: next(), isInDoubt: [...expected[id].inDoubt].some((name) => writes.test(name)) }
    })
    for (const { entry: text, isThere, isInDoubt } of changes)
      if (isThere || isInDoubt) expected[id].theirs.add(text).add(unpriced(text))
    expected[id].news = [...news.filter((former) => says(after, former)), ...changes]
  }

  /** Runs what the technician's app writes. */
  function asOwn(id: Id, write: () => void) {
    write()
    if (!store.workOrders.get(id)) return
    const after = hold(id)
    const lost = expected[id].news.filter((change) => !says(after, change))
    // What this has crossed on its way can still come back.
    expected[id].news = expected[id].news
      .filter((change) => !lost.includes(change))
      .map((change) => (isUnknowable(expected[id], change) ? { ...change, isInDoubt: true } : change))
    // What the technician had written without an answer may never have been there, as far as the app knows.
    const avoidable = lost.filter(
      (change) => !isUnknowable(expected[id], change) && !(change.isInDoubt && !change.isThere),
    )
    if (avoidable.length > 0) throw new Error(`the colleague’s work is lost unseen: ${describe(avoidable)}`)
  }

  // The line.
  let trouble = oneOf([0.2, 0.4, 0.6])
  const delayed: (() => void)[] = []
  /** Counts the restarts. What the app had sent before one still arrives, and nobody hears the answer. */
  let life = 0
  async function carry<R>(name: string, work: (isOwn: boolean) => R): Promise<R> {
    const sender = life
    const pause = (where: string) => {
      log.push(`  ${name} is delayed ${where}`)
      return new Promise<void>((resolve) => delayed.push(resolve))
    }
    const inDoubt = IDS.flatMap((id) => (name.endsWith(` ${id}`) ? [expected[id].inDoubt] : []))
    // The answer for one picture says nothing about another.
    const doubt = name.includes('attach') ? `${name} ${next()}` : name
    for (const names of inDoubt) names.add(doubt)
    const isLookUp = /^(companies|milestones)/.test(name)
    if ((isAlone && trouble > 0 && isLookUp) || chance(trouble / 2)) await pause('on its way')
    // A document can take so long that the next one is signed meanwhile.
    if (name.includes('finalize') && chance(trouble)) for (let turn = 0; turn < 8; turn += 1) await pause('further')
    // There are few of them, and each has to be seen to fail.
    const risk = name.includes('finalize') && trouble > 0 ? 0.8 : trouble
    const fate = chance(risk) ? oneOf([...(isAlone ? [] : ['refused']), 'lost before', 'lost after']) : 'accepted'
    log.push(`  ${name} is ${fate}${sender === life ? '' : ', from before the restart'}`)
    const result = fate === 'accepted' || fate === 'lost after' ? work(sender === life) : undefined
    if (chance(trouble / 2)) await pause('on its way back')
    if (sender !== life) await new Promise(() => {})
    if (!fate.startsWith('lost')) for (const names of inDoubt) names.delete(doubt)
    if (fate !== 'accepted') throw new Refusal(fate === 'refused' ? 422 : 504, fate)
    return result as R
  }

  function run(name: string, { signature: _drawn, ...sent }: { id: Id; signature?: string; [field: string]: unknown }) {
    const [group = '', method = ''] = name.split('.')
    const { schema, run: work } = groups[group]![method]!
    const input = read(schema, sent, { exists: (type, id) => lookUp(store, type, id) !== undefined })
    const me = store.users.need(account.userId)
    return work(input as never, { state: account, store, me, address: (_: string, id: string) => id }) ?? {}
  }
  function serve(name: string, sent: { id: Id; signature?: string }, isOwn: boolean) {
    let reply: object = {}
    const write = () => void (reply = run(name, sent))
    try {
      if (!name.startsWith('workOrders.') || name === 'workOrders.info') write()
      else if (isOwn) asOwn(sent.id, write)
      else asNews(sent.id, write)
      if (name === 'workOrders.finalize' && isOwn) checkDocument(sent.id, sent.signature)
    } catch (fault) {
      if (fault instanceof Refusal) throw fault
      faults.push(fault)
    }
    return Response.json(reply)
  }
  service.reset()
  service.answers = new Proxy(service.answers, {
    get: (_answers, name: string) => async (sent: { id: Id }) => {
      let at = 0
      const sentAfter = expected[sent.id]?.lastRead
      try {
        const reply = await carry(`${name} ${sent.id ?? ''}`, (isOwn) => {
          at = next()
          if (sentAfter) expected[sent.id].sentAfter = sentAfter
          return serve(name, sent, isOwn)
        })
        if (name === 'workOrders.info') expected[sent.id].lastRead = { at, rests }
        return reply
      } catch (error) {
        if (!(error instanceof Refusal)) faults.push(error)
        return Response.json((error as Refusal).body, { status: (error as Refusal).status })
      }
    },
  })
  function newFile(content: string) {
    const uri = `file ${next()}`
    mockFiles.set(uri, content)
    return { uri, name: uri, type: 'image/jpeg', size: 1 }
  }
  mockDownload = (fileId) => carry('a download', () => newFile(contentOf(fileId) || store.files.need(fileId).id))

  // The technician.
  let app = startEditor()
  const receiveDepartments = () => app.dispatch(departments.fetchDepartments.success(store.departments.all() as never))
  receiveDepartments()
  let screens = 0
  let at = 'overview' as Place
  let id: Id = 'Attic'
  /** A form or a picker covers the editor: nobody sees what comes in. It starts from what was on show, or was told. */
  let form: { readonly name: string; from?: DraftValues; isSaving?: boolean; entry?: WorkHourEntry } | undefined
  /** As the phone has it: the prices may be from yesterday. */
  let catalogue = store.products.all()
  const offers = () => selectToasts(app.getState()).filter(({ customAction }) => customAction)
  const draftOf = (title = '') => IDS.find((one) => title.includes(one) && title.includes('finalised'))

  function go(to: Place, action: Action) {
    at = to
    app.dispatch(action)
  }
  function change(...actions: Action[]) {
    expected[id].signed = undefined
    for (const action of actions) app.dispatch(action)
  }
  /** A message has told what the colleague wrote. The editor may show it only when the draft is opened again. */
  function seeNews(one: Id, part: string) {
    const others = expected[one].news.filter((change) => change.part !== part)
    expected[one].news = [...others, { part, entry: '', isThere: false, at: next() }]
  }
  /** It stays open until it is saved, or the technician walks away from it. */
  function saveForm<P>(actions: RequestActions<P, void>, payload: P, part = 'none') {
    const own = form
    if (own) own.isSaving = true
    const answer = (outcome: object) => {
      if (!own || form !== own) return
      form = undefined
      if (!('error' in outcome)) return
      app.dispatch(draft.takeBack({ error: outcome.error }))
      const isTold = outcome.error instanceof Replaced
      form = { ...own, isSaving: false, from: isTold ? undefined : own.from }
      if (isTold) seeNews(id, part)
    }
    change(actions.request(payload, { answer }))
  }
  /** A picker closes at once. */
  function pick(action: Action, chosen: Reading = {}) {
    form = undefined
    Object.assign(expected[id].chosen, chosen)
    change(action)
  }
  function finalize(request: Omit<Signed, 'shown'>, { isAgain = false } = {}) {
    const former = expected[id]
    if (request.signature && !isAgain) drawn.set(request.signature, former.shown)
    former.signed = { ...request, shown: isAgain && former.signed ? former.signed.shown : former.shown }
    go('document', workOrders.finalizeWorkOrder.request({ ...request, id }))
  }
  function press({ title, timestamp, customAction, customActionText }: ReturnType<typeof offers>[number]) {
    log.push(`  “${title}”`)
    const about = draftOf(title)
    const signed = about && expected[about].signed
    if (signed && customActionText !== 'Retry') expected[about].signed = { ...signed, despitePictures: true }
    // Without a signature, what is on show is all that is asked for.
    else if (about && !signed) expected[about].signed = { shown: expected[about].shown }
    const [, label = ''] = /(\w+): Somebody else/.exec(title ?? '') ?? []
    for (const part of TYPED[label] ?? []) {
      const one = IDS.find((other) => title?.startsWith(other)) ?? id
      seeNews(one, part)
    }
    customAction?.()
    app.dispatch(toasts.hideToast(timestamp))
  }
  const withOne = <T>(list: readonly T[] | undefined, act: (item: T) => void) => list?.length && act(oneOf(list))
  /** Nothing but text tells entries apart for a person: so each is new, also when the technician repeats themselves. */
  const forms: Record<string, (from: DraftValues) => unknown> = {
    title: (from) => saveForm(header.setTitle, { title: `${id} ${next()}`, from }, 'title'),
    description: (from) =>
      saveForm(workOrders.updateDraftWorkOrder, { description: oneOf([null, `Text ${next()}`]), from }, 'description'),
    distance: (from) =>
      saveForm(workOrders.updateDraftWorkOrder, { distance: { value: `${next()}`, unit: 'km' }, from }, 'distance'),
    customer(from) {
      const customer = oneOf(['mill', 'farm'])
      const isNew = customer !== from.customer?.id
      const chosen = { customer: [customer], city: [`at the ${customer}`], ...(isNew && { project: [], phase: [] }) }
      pick(header.updateCustomer.request({ type: 'company', id: customer, from }), chosen)
    },
    location(from) {
      const city = `City ${next()}`
      pick(header.updateLocation.request({ address: { city }, from }), { city: [city] })
    },
    department: (from) => pick(header.updateDepartment.request({ id: oneOf(['north', 'south']), from })),
    project(from) {
      const project = oneOf(['roof', 'cellar', null, ...(isAlone ? [] : ['without phases'])])
      const chosen = { project: project ? [project] : [], phase: project ? [`${project} 1`] : [] }
      pick(header.updateProject.request({ project_id: project, from }), chosen)
    },
    phase(from) {
      const project = from.phase?.project_id
      if (!project || project === 'without phases') return
      const phase = `${project} ${oneOf([1, 2])}`
      pick(header.updateMilestone.request({ milestone_id: phase, from }), { phase: [phase] })
    },
    'add hours': (from) => saveForm(hours.addWorkHours, { ...entry(next()), from }),
    'change hours': (from) =>
      withOne(form?.entry ? [form.entry] : from.time, (initialWorkHour) => {
        if (form) form.entry = initialWorkHour
        saveForm(hours.updateWorkHours, { initialWorkHour, updatedWorkHour: entry(next()), from })
      }),
    'pick products'(from) {
      const lines = from.materials ?? []
      // What is gone can't be found any more.
      if (chance(0.5)) catalogue = store.products.all()
      const library = catalogue.flatMap(({ id: product, name, selling_price }) =>
        store.products.get(product) ? [{ id: product, name, selling_price, quantity: next() }] : [],
      )
      const others = [...library, createSingleUseProduct(`Part ${next()}`, price())]
      const offered = [...lines, ...others.filter((line) => !lines.some(({ name }) => name === line.name))]
      pick(products.updateProducts.request({ materials: offered.filter(() => chance(0.7)), from }))
    },
    'type a field': (from) =>
      saveForm(
        fields.updateCustomField,
        { customField: { ...field('meter'), value: `0${next()}.50` }, from },
        'field meter',
      ),
    'pick a field': (from) =>
      pick(fields.updateCustomField.request({ customField: { ...field('key'), value: `${next()}` }, from })),
  }
  const openForm = (name: string) => (form = { name, from: selectValues(app.getState()) })
  const coverings: Record<string, () => unknown> = {
    save() {
      if (!form || form.isSaving) return
      const { name, from = selectValues(app.getState()) } = form
      forms[name]?.(from)
      // There was nothing to choose.
      if (form && !form.isSaving) form = undefined
    },
    cancel: () => (form = undefined),
  }
  const edits: Record<string, () => unknown> = {
    ...Object.fromEntries(
      Object.keys(forms).map((name) => [
        name,
        () => {
          openForm(name)
          if (chance(0.6)) coverings['save']?.()
        },
      ]),
    ),
    'remove hours': () => withOne(selectWorkHours(app.getState()), (one) => change(hours.deleteWorkHours.request(one))),
    quantity: () =>
      withOne(selectMaterials(app.getState()), (line) =>
        change(products.updateProduct({ ...line, quantity: next() }), products.saveProducts.request({})),
      ),
    'remove a product': () =>
      withOne(selectMaterials(app.getState()), (line) => change(products.deleteProducts.request({ products: [line] }))),
    'clear a field': () =>
      withOne(
        selectCustomFields(app.getState()).filter((one) => one.id !== 'office'),
        (one) => change(fields.deleteCustomField.request(field(one.id))),
      ),
    'add pictures': () =>
      change(images.addImages(oneOf([[next()], [next(), next()]]).map((n) => newFile(`picture ${n}`)))),
    'remove a picture': () =>
      withOne(selectImages(app.getState()), (image) => {
        expected[id].removed.add(mockFiles.get(image.uri) ?? '')
        change(images.removeImages([image.id]))
      }),
  }
  /** What the app looks up, or looks something up for. */
  const picks = Object.fromEntries(['customer', 'location', 'project', 'phase'].map((name) => [name, edits[name]!]))
  const leave = () => go('overview', draft.clearStore())
  const retry = () =>
    withOne([selectFailedFinalize(app.getState())].filter(Boolean), (failed) =>
      finalize({ ...failed }, { isAgain: true }),
    )
  const edit = () => go('opening', workOrders.showDraftWorkOrderRequest({ id, baseRoute }))
  /** The press waits for the latest word on the draft. Only when that is what was on show does the screen open. */
  const goOn = () => {
    const answer = (outcome: object) => {
      if (at !== 'waiting') return
      at = 'error' in outcome ? 'editor' : 'finalize'
      if (at === 'finalize') app.dispatch(draft.sign({ id, signed: selectToSign(app.getState(), id) }))
    }
    go('waiting', draft.prepareSigning.request(undefined, { answer }))
  }
  const ifCurrent = (act: () => void) => () => at === 'finalize' && !selectIsOutdated(app.getState()) && act()
  const sign = ifCurrent(() => finalize({ signature: `signature ${next()}` }))
  /** The office goes on while the phone sleeps. */
  function comeBack() {
    if (chance(0.7)) letColleagueWrite()
    app.dispatch(screenIsOutdated({ routeName: ROUTES.MENU_WORK_ORDERS_FEED }))
  }
  coverings['come back to the app'] = comeBack
  const moves: Record<Place, Record<string, () => unknown>> = {
    overview: {
      edit,
      'finalize from the overview': () => go('preparing', workOrders.finalizeWorkOrderFromOverviewRequest(id)),
    },
    opening: { leave },
    preparing: { leave },
    editor: { leave, 'go on': goOn, 'come back to the app': comeBack },
    waiting: { leave },
    finalize: {
      leave,
      'come back to the app': comeBack,
      back: () => (at = 'editor'),
      'go back for another department'() {
        at = 'editor'
        openForm('department')
        coverings['save']?.()
      },
      layout: ifCurrent(() =>
        withOne(selectDocumentTemplates(app.getState()), (layout) =>
          change(workOrders.updateDraftWorkOrder.request({ document_template_id: layout.id })),
        ),
      ),
      sign,
      'finalize now': ifCurrent(() => finalize({})),
    },
    document: {
      leave,
      retry,
      'come back to the app': comeBack,
      'finalize anyway': () =>
        (selectErrors(app.getState()) as Error | null)?.name === 'PicturesFailed' &&
        finalize({ signature: expected[id].signed?.signature, despitePictures: true }, { isAgain: true }),
    },
  }
  const anywhere = {
    'press a toast': () => withOne(offers(), press),
    'close a toast': () =>
      withOne(
        offers().filter(({ title }) => !draftOf(title)),
        ({ timestamp }) => app.dispatch(toasts.hideToast(timestamp)),
      ),
  }

  // The colleague, who has a good line, and an app that reads before it writes.
  const update = (one: Id, values: object) => void run('workOrders.update', { id: one, ...values })
  const hoursOf = ({ time }: WorkOrder) =>
    time.map(({ users, ...row }) => ({ ...row, user_ids: users.map((user) => user.id) }))
  const linesOf = ({ materials }: WorkOrder) =>
    materials.map(({ product, ...line }) => ({ ...line, product_id: store.products.get(product?.id)?.id }))
  /** The list with one entry changed or, without a change, taken out. */
  function withOneChanged<T>(list: readonly T[], changes?: Partial<T>): T[] {
    const chosen = oneOf(list)
    return list.flatMap((item) => (item !== chosen ? [item] : changes ? [{ ...item, ...changes }] : []))
  }
  const asColleague: Record<string, (order: WorkOrder & { id: Id }) => unknown> = {
    'fills in a field'({ id: one, custom_fields: rows }) {
      const name = oneOf(['office', 'meter', 'key'])
      const others = rows.map((row) => ({ ...row, id: row.definition.id })).filter((row) => row.id !== name)
      update(one, { custom_fields: [...others, { id: name, value: name === 'meter' ? next() : `note ${next()}` }] })
    },
    'adds a picture': ({ id: one }) =>
      run('workOrders.attachImage', { id: one, image: `data:image/png;base64,${btoa(`theirs ${next()}`)}` }),
    'removes a picture': ({ id: one, images: files }) =>
      withOne(files, (file) => run('workOrders.deleteImage', { id: one, file_id: file.id })),
    'writes the title': ({ id: one }) => update(one, { title: `${one}, theirs ${next()}` }),
    'writes a description': ({ id: one }) => update(one, { description: oneOf([null, `theirs ${next()}`]) }),
    'writes the distance': ({ id: one }) => update(one, { distance: { value: next(), unit: 'km' } }),
    'adds hours': (order) => update(order.id, { time: [...hoursOf(order), entry(next())] }),
    'changes hours': (order) => update(order.id, { time: withOneChanged(hoursOf(order), { duration: 60 * next() }) }),
    'removes hours': (order) => update(order.id, { time: withOneChanged(hoursOf(order)) }),
    'adds a line': (order) =>
      update(order.id, {
        materials: [...linesOf(order), { name: `Theirs ${next()}`, quantity: 1, unit_price: price() }],
      }),
    'changes a quantity': (order) =>
      update(order.id, { materials: withOneChanged(linesOf(order), { quantity: next() }) }),
    'changes a price': (order) =>
      update(order.id, { materials: withOneChanged(linesOf(order), { unit_price: price(next()) }) }),
    'removes a line': (order) => update(order.id, { materials: withOneChanged(linesOf(order)) }),
    'changes the catalogue’s prices': () =>
      store.products.all().forEach((product) => store.products.change(product.id, { selling_price: price(next()) })),
    'takes a product out of the catalogue': () =>
      chance(0.3) && withOne(store.products.all(), (product) => store.products.remove(product.id)),
    'changes the customer': ({ id: one, customer }) =>
      customer?.id !== 'barn' &&
      update(one, { customer: { type: 'company', id: 'barn' }, location: { city: 'at the barn' }, milestone_id: null }),
    'writes the address': ({ id: one }) => update(one, { location: { city: `Their city ${next()}` } }),
    'finalizes the draft': ({ id: one }) => {
      if (!isInDoubt(one) && !chance(0.2)) return
      update(one, { description: `theirs ${next()}` })
      run('workOrders.finalize', { id: one })
      expected[one].isTheirs = true
    },
    'deletes the draft': ({ id: one }) => chance(0.1) && store.workOrders.remove(one),
  }
  function letColleagueWrite() {
    if (isAlone) return
    const one = at === 'overview' || chance(0.2) ? oneOf(IDS) : id
    if (!isDraft(one)) return
    const name = isInDoubt(one) && chance(0.7) ? 'finalizes the draft' : oneOf(Object.keys(asColleague))
    log.push(`the colleague ${name} (${one})`)
    asNews(one, () => asColleague[name]?.(store.workOrders.need(one) as never))
  }
  /** Since the session has ended: the calls that go on when the same user has signed in again. */
  let waiting: (() => void)[] | undefined
  service.getToken = () =>
    new Promise((resolve) => {
      const goOn = () => resolve('token')
      if (waiting) waiting.push(goOn)
      else goOn()
    })
  function endSession() {
    log.push('the session ends')
    waiting = []
  }
  function signInAgain() {
    log.push('the same user signs in again')
    waiting?.forEach((goOn) => goOn())
    waiting = undefined
  }
  function logOut() {
    log.push('the user logs out')
    app.dispatch(resetState())
    receiveDepartments()
    waiting = undefined
    forget()
  }
  function restart() {
    log.push('the app starts anew')
    app = startEditor()
    receiveDepartments()
    screens = 0
    waiting = undefined
    forget()
  }
  function forget() {
    life += 1
    at = 'overview'
    for (const one of IDS) Object.assign(expected[one], { shown: undefined, signed: undefined, layout: undefined })
    for (const one of IDS) for (const seen of [expected[one].removed, expected[one].told]) seen.clear()
  }

  /** What the technician has before them when all has come to rest. */
  async function look() {
    await settle()
    if (faults.length > 0) throw faults[0]
    const isOpened = at === 'opening' || at === 'preparing'
    if (app.opened.length > screens) at = PLACES[app.screen() ?? ''] ?? at
    screens = app.opened.length
    const state = app.getState()
    const open = selectCurrentWorkOrderId(state) as Id | undefined
    if (form && at !== 'editor') form = undefined
    if (form && !form.isSaving) form.from ??= selectValues(state)
    if (open && isDraft(open) && !form && (at === 'opening' || at === 'editor' || (at === 'finalize' && isOpened))) {
      id = open
      if (at === 'opening') at = 'editor'
      see(isOpened)
    }
    if (at === 'finalize') expected[id].layout = selectCurrentDocumentTemplate(state)?.id
    const isShownAsFinal = at === 'document' && !selectIsBuilding(state) && !selectErrors(state)
    if (isShownAsFinal && store.workOrders.get(id)?.state !== 'finalized') throw new Error('a draft is shown as final')
    const { isTheirs, signed } = expected[id]
    const mayBeOurs = () => isInDoubt(id) && isSame(signed?.shown, hold(id))
    if (isShownAsFinal && isTheirs && !mayBeOurs())
      throw new Error('the colleague’s document passes for the signed one')
    const told = [...selectToasts(state).map(({ title }) => title), ...errorLines(selectErrors(state))]
    const blame = isAlone && told.find((text) => /somebody else|already finalised/i.test(text ?? ''))
    if (blame) throw new Error(`nobody else is there: ${blame}`)
    if (delayed.length === 0 && !waiting?.length) rests += 1
  }
  function see(isOpened: boolean) {
    const state = app.getState()
    const { shown, news, removed, told, theirs } = expected[id]
    if (isOpened) told.clear()
    const known = (selectDraft(state, id)?.shown.images ?? []).map(({ fileId = '' }) => contentOf(fileId))
    // Whoever finalizes from the overview gets the pictures that there are.
    const isUnseen = at === 'finalize'
    if (isUnseen || selectToasts(state).some(({ title }) => /download/i.test(title ?? '')))
      for (const picture of hold(id)['pictures'] ?? [])
        if (!removed.has(picture) && (isUnseen || known.includes(picture))) told.add(picture)
    const pictures = isUnseen
      ? (shown?.['pictures'] ?? []).filter((name) => !news.some((one) => one.entry === name && !one.isThere))
      : selectImages(state).map(({ uri }) => mockFiles.get(uri) ?? 'a deleted file')
    if (new Set(pictures).size < pictures.length) throw new Error(`a picture is shown twice: ${String(pictures)}`)
    const now = readEditor(state, [
      ...new Set([
        ...pictures,
        ...[...told].filter((name) => !removed.has(name) && hold(id)['pictures']?.includes(name)),
      ]),
    ])
    const { chosen } = expected[id]
    const replaced = isAlone ? changesBetween(now, asShown(chosen, now)) : []
    if (replaced.length > 0) throw new Error(`what was chosen last isn’t on show: ${describe(replaced)}`)
    if (isOpened && shown) {
      // Taken out again while a reading was on its way, it comes back with the next writing.
      const isTheirs = ({ part, entry: text, isThere }: Change) =>
        (isThere && theirs.has(text)) ||
        // A place and a project go with their customer.
        (['city', 'project', 'phase'].includes(part) && news.some((one) => one.part === 'customer')) ||
        news.some(
          (one) => one.part === part && (!isList(part) || (unpriced(one.entry) === text && one.isThere === isThere)),
        )
      const gone = changesBetween(withoutPrices(shown), withoutPrices(asShown(now, shown))).filter(
        // A project without open phases is refused, if need be when the editor has been left.
        (one) => !isTheirs(one) && !(one.part === 'project' && shown['project']?.[0] === 'without phases'),
      )
      if (gone.length > 0) throw new Error(`the draft opens with something else: ${describe(gone)}`)
    }
    // What isn't on show yet can go without anybody seeing that, until the draft is read again.
    const isSeen = (one: Expected['news'][number]) =>
      says(now, one) && (one.isThere || one.at < expected[id].lastRead.at)
    Object.assign(expected[id], { shown: now, news: news.filter((one) => !isSeen(one)) })
  }

  for (let step = 0; step < STEPS && IDS.some(isDraft); step += 1) {
    if (delayed.length > 0 && chance(0.35)) {
      log.push('time passes')
      delayed.splice(delayed.indexOf(oneOf(delayed)), 1)[0]?.()
    } else if (chance(at === 'document' && isInDoubt(id) ? 0.6 : 0.15)) {
      letColleagueWrite()
    } else if (waiting) {
      if (chance(0.3)) signInAgain()
      else if (chance(0.1) && !isAlone) logOut()
      // What the app had sent before a restart still arrives, and looks like somebody else's.
    } else if (chance(0.04)) oneOf([isAlone ? endSession : restart, endSession])()
    else {
      if (at === 'overview') id = oneOf(IDS)
      // What is being finalized may not open any more, and says why.
      if (at === 'overview' && isAlone && expected[id].signed) continue
      const steps = form ? coverings : at === 'editor' && chance(0.8) ? (isAlone ? picks : edits) : moves[at]
      const [name, act] = oneOf(Object.entries(chance(0.08) ? anywhere : steps))
      // Most drafts are worked on before they are finalized.
      if (name === 'finalize from the overview' && !expected[id].shown && chance(0.7)) continue
      log.push(`${id}: ${name}`)
      act()
    }
    await look()
  }

  // The line gets well. Every signature that still counts has been kept, and "Retry" finalizes with it.
  log.push('the line gets well')
  trouble = 0
  form = undefined
  if (waiting) signInAgain()
  await look()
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
  /** They have left the catalogue before the service heard of the line. */
  const unknownProducts = (one: Id) =>
    (selectDraft(app.getState(), one)?.shown.materials ?? []).filter(
      ({ id: product, name }) =>
        product &&
        !store.products.get(product) &&
        !store.workOrders.need(one).materials.some((line) => line.name === name),
    )
  /** A project without open phases is refused while the customer signs, and that has to be seen first. */
  const counts = ({ signed, shown, news }: Expected) =>
    signed?.signature &&
    news.length === 0 &&
    shown?.['project']?.[0] !== 'without phases' &&
    isSame(signed.shown, shown)
  const forgotten = IDS.filter((one) => isDraft(one) && counts(expected[one]) && unknownProducts(one).length === 0)
  if (forgotten.length > 0) throw new Error(`a signature is lost: ${String(forgotten)}`)

  function removeUnknownProducts() {
    const unknown = unknownProducts(id)
    if (unknown.length > 0) change(products.deleteProducts.request({ products: unknown }))
  }

  // And whatever else is a draft can be finalized.
  for (const one of IDS) {
    for (let tries = 0; tries < 3 && isDraft(one); tries += 1) {
      log.push(`${one}: from the beginning`)
      leave()
      await look()
      id = one
      for (const step of [edit, removeUnknownProducts, goOn, sign]) {
        step()
        await look()
      }
    }
    if (isDraft(one)) throw new Error(`it can’t be finalized any more: ${String(selectErrors(app.getState()))}`)
  }
  leave()
  await look()
  const left = offers().map(({ title }) => title)
  if (left.length > 0) throw new Error(`an offer leads nowhere: ${String(left)}`)
  return finalized
}

const describe = (changes: readonly Change[]) =>
  changes.map(({ part, entry: text, isThere }) => `${part} ${isThere ? '+' : '-'}${text}`).join(', ')

test.each([
  { who: 'with a colleague', isAlone: false, seeds: 250 },
  { who: 'alone', isAlone: true, seeds: 50 },
])(
  '$who: a finalized work order holds what the editor last showed, and its own signature',
  async ({ isAlone, seeds }) => {
    const count = Number(process.env['SEEDS'] ?? seeds)
    let documents = 0
    const kinds = new Map<string, number[]>()
    for (let seed = FIRST_SEED; seed < FIRST_SEED + count; seed += 1) {
      const log: string[] = []
      mockFiles.clear()
      try {
        documents += await play(seed, isAlone, log)
      } catch (cause) {
        const { message } = cause as Error
        if (!KINDS) throw new Error(`Seed ${seed}\n${log.join('\n')}\n\n${message}`, { cause })
        const parts = message.match(/\w+( \w+)?(?= [+-])/g) ?? []
        const kind = parts.length > 0 ? `${message.split(':')[0]}: ${[...new Set(parts)].join(', ')}` : message
        kinds.set(kind, [...(kinds.get(kind) ?? []), seed])
      }
    }
    const found = [...kinds].toSorted(([, one], [, other]) => other.length - one.length)
    expect(found.map(([kind, seeds]) => `${seeds.length}× ${kind} (${seeds.slice(0, 3).join(', ')})`)).toEqual([])
    // Sequences that never finalize would prove nothing.
    expect(documents).toBeGreaterThanOrEqual(Math.floor(count / 2))
  },
  60_000 + Number(process.env['SEEDS'] ?? 300) * 1000,
)
