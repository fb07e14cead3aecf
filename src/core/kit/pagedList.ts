import { Map as ImmutableMap } from 'immutable'
import { creator, type Payload } from '@/core/kit/actions'
import { PAGE_SIZE } from '@/core/kit/pages'
import { createReducer, on } from '@/core/kit/reducer'

/**
 * A list that screens load page by page as people scroll, and search. What is listed without a term ("overview") stays
 * while a term is searched.
 *
 * The request travels with its answer: the page is filed under the number, term and filter that were asked for, and the
 * answer to a term or filter that no longer holds changes nothing. Only pages that came count, so a failed one is asked
 * again: `currentPage + 1` is always the page to ask for next.
 */
export interface PagedList<P = readonly string[]> {
  readonly searchTerm: string
  readonly overview: Section<P>
  readonly search: Section<P>
  readonly isLoading: boolean
  /** Of the last request. It remembers what was asked, so that "Retry" asks the same, be it the first page or the fifth. */
  readonly failure: { readonly error: unknown; readonly request: ListRequest } | null
}

interface Section<P> {
  /** The term and filter that its pages answer. */
  readonly query: string
  readonly pages: ImmutableMap<number, P>
}

/** The part of a list request's fields that says what is listed. The rest goes to the service as it is. */
export interface ListRequest {
  readonly filter?: { readonly term?: string }
  readonly page?: { readonly number?: number; readonly size?: number }
}

/** What a list with a search field asks for: without a term everybody is listed, without a page the first one comes. */
export const createQuery = (term: string, pageNumber?: number): ListRequest => ({
  ...(term && { filter: { term } }),
  ...(pageNumber && { page: { size: PAGE_SIZE, number: pageNumber } }),
})

const nothing = { query: '', pages: ImmutableMap<number, never>() }

export const emptyList: PagedList<never> = {
  searchTerm: '',
  overview: nothing,
  search: nothing,
  isLoading: false,
  failure: null,
}

type Asked = ListRequest | void

const pageOf = (request: Asked) => request?.page?.number ?? 1
const termOf = (request: Asked) => request?.filter?.term ?? ''
const queryOf = (request: Asked) => JSON.stringify({ ...request?.filter, term: termOf(request) })

const sectionFor = (term: string) => (term ? 'search' : 'overview')
const currentSection = <P>(list: PagedList<P>): Section<P> => list[sectionFor(list.searchTerm)]

/** Another term or filter: the pages of the former one go at once. */
export function askPage<P>(list: PagedList<P>, request: Asked): PagedList<P> {
  const searchTerm = termOf(request)
  const name = sectionFor(searchTerm)
  const query = queryOf(request)
  const section = list[name].query === query ? list[name] : { query, pages: ImmutableMap<number, P>() }
  return { ...list, searchTerm, [name]: section, isLoading: true, failure: null }
}

/** The request that an answer brings along. Without one it came with something else, and belongs on no page. */
type Answered = ListRequest | undefined

const isAwaited = (list: PagedList<unknown>, request: Answered): request is ListRequest =>
  request !== undefined && currentSection(list).query === queryOf(request)

/** The first page starts the list anew, the others join it. */
export function receivePage<P>(list: PagedList<P>, request: Answered, page: P): PagedList<P> {
  if (!isAwaited(list, request)) return list
  const number = pageOf(request)
  const { query, pages } = currentSection(list)
  const section = { query, pages: (number === 1 ? ImmutableMap<number, P>() : pages).set(number, page) }
  return { ...list, [sectionFor(list.searchTerm)]: section, isLoading: false }
}

export const failPage = <P>(list: PagedList<P>, request: Answered, error: unknown): PagedList<P> =>
  isAwaited(list, request) ? { ...list, isLoading: false, failure: { error, request } } : list

/** A record made just now stands first, in lists that have their first page; the others will hear of it from the service. */
export function putFirst(list: PagedList, id: string): PagedList {
  const join = ({ query, pages }: PagedList['overview']) => ({
    query,
    pages: pages.has(1) ? pages.update(1, [], (ids) => [id, ...ids.filter((other) => other !== id)]) : pages,
  })
  return { ...list, overview: join(list.overview), search: join(list.search) }
}

/** The pages to show: all from the first on, up to one that isn't there. */
export function loadedPages<P>(list: PagedList<P>): readonly P[] {
  const { pages } = currentSection(list)
  const loaded: P[] = []
  for (let number = 1; pages.has(number); number += 1) loaded.push(pages.get(number)!)
  return loaded
}

export interface Answer<P> extends Payload<P> {
  meta?: Answered
}

/**
 * Creators of a list's success and failure: `fetchProductsSuccess(products, request)`. A page goes in as it came: with ids
 * left out, it would be taken for the last one.
 */
export function answerCreator<P>(type: string) {
  const create = creator<P>(type)
  const answer = (payload: P, request?: ListRequest): Answer<P> =>
    request ? { ...create(payload), meta: request } : create(payload)
  return Object.assign(answer, { type })
}

interface ListCreators<P> {
  request: { (request: Asked): Payload<Asked>; readonly type: string }
  success: ReturnType<typeof answerCreator<P>>
  failure: ReturnType<typeof answerCreator<unknown>>
}

/** Holds one such list. It can be a whole slice; one with several lists is a `combineReducers` of them. */
export const createPagedListReducer = <P>({ request, success, failure }: ListCreators<P>) =>
  createReducer<PagedList<P>>(
    emptyList,
    on(request, askPage),
    on(success, (list, page, { meta }) => receivePage(list, meta, page)),
    on(failure, (list, error, { meta }) => failPage(list, meta, error)),
  )
