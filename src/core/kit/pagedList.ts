import { Map as ImmutableMap } from 'immutable'
import type { Payload } from '@/core/kit/actions'
import { valueKey } from '@/core/kit/byValue'
import { PAGE_SIZE } from '@/core/kit/pages'
import { createReducer, on } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { creatorWithMeta, requestActions, type RequestActions, type RequestName } from '@/core/kit/requests'

/**
 * A list that screens load page by page as people scroll, and search. What is listed without a term ("overview") stays
 * while a term is searched.
 *
 * The request travels with its answer: the page is filed under the number, term and filter that were asked for, and the
 * answer to a term or filter that no longer holds changes nothing. Only pages that came count, so a failed one is asked
 * again: `currentPage + 1` is always the page to ask for next.
 */
export interface PagedList<P = readonly string[], Q extends ListRequest = ListRequest> {
  readonly searchTerm: string
  readonly overview: Section<P>
  readonly search: Section<P>
  /** The last request. The next page and a refresh follow from it. */
  readonly request: Q | undefined
  readonly isLoading: boolean
  /** The last request only renews the list: see `ListActions`. */
  readonly keepsPlace: boolean
  /** Of the last request. It remembers what was asked, so that "Retry" asks the same, be it the first page or the fifth. */
  readonly failure: { readonly error: unknown; readonly request: Q } | null
}

interface Section<P> {
  /** The term and filter that its pages answer. */
  readonly query: string
  readonly pages: ImmutableMap<number, P>
  /** So many came with or after the last first page. Those below only hold the user's place until they have come again. */
  readonly renewed: number
  /** What the former term found. It stays on show until the first page has come, or can't be had. */
  readonly former: readonly P[]
}

/** Each page that a renewal keeps costs a call. A longer list starts anew. */
export const MOST_PAGES_KEPT = 5

/**
 * What a list is asked: `ListRequest<{ user_id?: string }>`. It may have further fields, such as its owner. All but the
 * page says what is listed and is compared by value, so a filter that moves with the clock is added by the flow.
 */
export interface ListRequest<Filter extends object = object> {
  readonly filter?: { readonly term?: string } & Filter
  readonly page?: { readonly number?: number; readonly size?: number }
}

/** What a list with a search field asks for: without a term everybody is listed, without a page the first one comes. */
export const createQuery = (term: string, pageNumber?: number): ListRequest => ({
  ...(term && { filter: { term } }),
  ...(pageNumber && { page: { size: PAGE_SIZE, number: pageNumber } }),
})

const nothing = { query: '', pages: ImmutableMap<number, never>(), renewed: 0, former: [] }

export const emptyList: PagedList<never, never> = {
  searchTerm: '',
  overview: nothing,
  search: nothing,
  request: undefined,
  isLoading: false,
  keepsPlace: false,
  failure: null,
}

const pageOf = (request: ListRequest) => request.page?.number ?? 1
const termOf = (request: ListRequest) => request.filter?.term ?? ''

/** The same text for all pages of one list. */
export const queryOf = (request: ListRequest, term = termOf(request)) =>
  valueKey({ ...request, filter: { ...request.filter, term }, page: undefined })

/** Both search, and only for another term. */
const isRefined = (newer: ListRequest, older: ListRequest = {}) =>
  termOf(newer) !== '' && termOf(older) !== '' && queryOf(newer, '') === queryOf(older, '')

/** The same page is asked again, or the first: what is on its way for a later one then no longer fits below it. */
export const takesOver = (newer: ListRequest, older: ListRequest) =>
  [1, pageOf(older)].includes(pageOf(newer)) && queryOf(newer) === queryOf(older)

const sectionFor = (term: string) => (term ? 'search' : 'overview')
const currentSection = <P>(list: PagedList<P>): Section<P> => list[sectionFor(list.searchTerm)]

/** The pages of another filter go at once. Those of another term stay on show, so that typing on doesn't empty the list. */
export function askPage<P, Q extends ListRequest>(
  list: PagedList<P, Q>,
  asked: Q | void,
  { meta }: Pick<AskingPage<Q>, 'meta'> = {},
): PagedList<P, Q> {
  const request = (asked ?? {}) as Q
  const searchTerm = termOf(request)
  const name = sectionFor(searchTerm)
  const query = queryOf(request)
  const former = isRefined(request, list.request) ? shownPages(list) : []
  const section = list[name].query === query ? list[name] : { ...nothing, query, former }
  const keepsPlace = meta?.keepsPlace ?? false
  return { ...list, searchTerm, [name]: section, request, isLoading: true, keepsPlace, failure: null }
}

/** An answer without its request came with something else, and belongs on no page. */
const isAwaited = <Q extends ListRequest>(list: PagedList<unknown, Q>, request: Q | undefined): request is Q =>
  request !== undefined && currentSection(list).query === queryOf(request)

/** The first page starts the list anew, or its renewal. The others join it. */
export function receivePage<P, Q extends ListRequest>(
  list: PagedList<P, Q>,
  request: Q | undefined,
  page: P,
): PagedList<P, Q> {
  if (!isAwaited(list, request)) return list
  const number = pageOf(request)
  const { query, pages, renewed } = currentSection(list)
  const startsAnew = number === 1 && !(list.keepsPlace && pages.size <= MOST_PAGES_KEPT)
  const section = {
    query,
    pages: (startsAnew ? ImmutableMap<number, P>() : pages).set(number, page),
    renewed: number === 1 ? 1 : Math.max(renewed, number),
    former: [],
  }
  // The same page may have been asked twice, and have failed once.
  const failure = list.failure && pageOf(list.failure.request) === number ? null : list.failure
  return { ...list, [sectionFor(list.searchTerm)]: section, isLoading: false, failure }
}

export function failPage<P, Q extends ListRequest>(
  list: PagedList<P, Q>,
  request: Q | undefined,
  error: unknown,
): PagedList<P, Q> {
  if (!isAwaited(list, request)) return list
  const section = { ...currentSection(list), former: [] }
  return { ...list, [sectionFor(list.searchTerm)]: section, isLoading: false, failure: { error, request } }
}

/** A record made just now stands first, in lists that have their first page; the others will hear of it from the service. */
export function putFirst(list: PagedList, id: string): PagedList {
  const join = ({ pages, ...section }: PagedList['overview']) => ({
    ...section,
    pages: pages.has(1) ? pages.update(1, [], (ids) => [id, ...ids.filter((other) => other !== id)]) : pages,
  })
  return { ...list, overview: join(list.overview), search: join(list.search) }
}

/** The pages that have come: all from the first on, up to one that isn't there. */
export function loadedPages<P>(list: PagedList<P>): readonly P[] {
  const { pages } = currentSection(list)
  const loaded: P[] = []
  for (let number = 1; pages.has(number); number += 1) loaded.push(pages.get(number)!)
  return loaded
}

/** The pages to show. */
export function shownPages<P>(list: PagedList<P>): readonly P[] {
  const loaded = loadedPages(list)
  return loaded.length > 0 ? loaded : currentSection(list).former
}

/** The first page that is from before the list's renewal, if there is one. */
export function outdatedPage(list: PagedList<unknown>): number | undefined {
  const { pages, renewed } = currentSection(list)
  return pages.has(renewed + 1) ? renewed + 1 : undefined
}

type AskingPage<Q> = Payload<Q | void> & { meta?: { readonly keepsPlace: boolean } }

export interface ListActions<Q extends ListRequest = ListRequest, P = readonly string[]> extends Pick<
  RequestActions<Q, P>,
  'success' | 'failure'
> {
  /**
   * With `keepsPlace` the first page only renews the list, as on the way back from one of its rows: the pages below it
   * stay, and with them the place to which the user has scrolled. `usePagedList` then asks for them again, one by one.
   */
  readonly request: ((request: Q | void, options?: AskingPage<Q>['meta']) => AskingPage<Q>) & { readonly type: string }
}

/**
 * The creators of a list that is asked with Q, and whose pages are P. A page goes in as it came: with ids left out, it
 * would be taken for the last one.
 */
export function listActions<Q extends ListRequest = ListRequest, P = readonly string[]>(
  name: RequestName,
): ListActions<Q, P> {
  const { request, success, failure } = requestActions<Q, P>(name)
  return { request: creatorWithMeta<Q | void, AskingPage<Q>['meta']>(request.type), success, failure }
}

/** Holds one such list. It can be a whole slice; one with several lists is a `combineReducers` of them. */
export const createPagedListReducer = <Q extends ListRequest, P>({ request, success, failure }: ListActions<Q, P>) =>
  createReducer<PagedList<P, Q>>(
    emptyList,
    on(request, (list, asked, action) => askPage(list, asked as Q | void, action)),
    on(success, (list, _page, { payload, meta }) => receivePage(list, meta, payload)),
    on(failure, (list, error, { meta }) => failPage(list, meta, error)),
  )

/** One list for each owner, such as the files of each customer. */
export type ListsByOwner<P = readonly string[], Q extends ListRequest = ListRequest> = ImmutableMap<
  string,
  PagedList<P, Q>
>

export const listOf = <P, Q extends ListRequest>(lists: ListsByOwner<P, Q>, owner: string): PagedList<P, Q> =>
  lists.get(owner, emptyList)

/** The request says whose list it is meant for. */
export function createListsByOwnerReducer<Q extends ListRequest, P>(
  actions: ListActions<Q, P>,
  ownerOf: (request: Q) => string,
) {
  const reduce = createPagedListReducer(actions)
  const change = (lists: ListsByOwner<P, Q>, request: Q | undefined, action: Payload<unknown>) =>
    request ? lists.update(ownerOf(request), (list) => reduce(list, action)) : lists
  return createReducer<ListsByOwner<P, Q>>(
    ImmutableMap(),
    on(actions.request, (lists, _request, action) => change(lists, action.payload ?? undefined, action)),
    on(actions.success, (lists, _page, action) => change(lists, action.meta, action)),
    on(actions.failure, (lists, _error, action) => change(lists, action.meta, action)),
    on(endRuns, (lists, _nothing, action) => lists.map((list) => reduce(list, action))),
  )
}
