/*
 * Answers each page request of the overview with ids alone. The invoices themselves are stored by
 * `handleFetchInvoices`, so the lists and the detail share one record.
 */
import type { Flow } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import type { Failed } from '@/core/kit/result'
import { actionCreators } from '@/features/invoices/overview/actions'
import type { InvoicesQuery } from '@/features/invoices/records/actions'
import { handleFetchInvoices } from '@/features/invoices/records/flow'

export function* watchInvoicesOverview(): Flow {
  yield* onPageRequest(actionCreators.fetchInvoicesOverview, handleFetchInvoiceList)
}

/**
 * A failure comes back as a value, and is passed on as it is.
 */
function* handleFetchInvoiceList(payload: InvoicesQuery): Flow<readonly string[] | Failed> {
  const result = yield* handleFetchInvoices({ payload })
  return 'error' in result ? result : toIds(result.invoices)
}
