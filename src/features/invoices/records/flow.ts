import { api } from '@/core/api/api'
import { ApiError } from '@/core/api/error'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toList } from '@/core/kit/records'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type InvoicesQuery } from '@/features/invoices/records/actions'
import type { Invoice } from '@/records/types/invoices'

const isWhole = ({ invoicee, total }: Partial<Invoice>) => Boolean(invoicee && total)

/** What the detail shows beyond a row, and what a payment is made up from. */
const hasDetails = ({ invoicee, total, payments }: Invoice) =>
  [invoicee.customer, total.due, total.payable, ...(payments ?? []).map(({ payment }) => payment)].every(Boolean)

/** Stores a page of invoices, and gives them back in the order of the list. */
export function* handleFetchInvoices({
  payload,
}: Request<InvoicesQuery>): Flow<Result<{ invoices: readonly Invoice[] }>> {
  try {
    const fields = { ...payload, page: { size: PAGE_SIZE, number: 1, ...payload.page } }
    const reply = yield* call(api.invoices.list, fields, { plugins: { response: [normalize] } })
    const invoices = toList(reply.invoices)
    if (!invoices.every(isWhole)) throw new ApiError('invoices.list')
    yield* put(actionCreators.fetchInvoices.success(invoices, payload))
    return { invoices }
  } catch (error) {
    yield* put(actionCreators.fetchInvoices.failure(error, payload))
    return { error }
  }
}

/** Stores one invoice in the place of what was known of it. Throws when it can't be had. */
export function* handleFetchInvoice(id: string): Flow<Invoice> {
  const { data } = yield* call(api.invoices.info, { id })
  if (!isWhole(data) || !hasDetails(data)) throw new ApiError('invoices.info')
  yield* put(actionCreators.fetchInvoice.success(data, id))
  return data
}
