/*
 * Ties the invoice screens to the requests behind them. Showing the overview asks for one list per
 * status, and the appearance of a detail screen clears old errors of its invoice. Both run for as
 * long as watchInvoices has its listeners in place.
 */
import { type Flow, put } from '@/core/kit/flow'
import { onAppear, onShow } from '@/core/kit/listen'
import type { Appearance } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { actionCreators as detailActions } from '@/features/invoices/detail/actions'
import { actionCreators as overviewActions, STATUSES } from '@/features/invoices/overview/actions'

type DetailRoute = typeof ROUTES.MENU_INVOICES_DETAIL

export function* watchInvoices(): Flow {
  yield* onShow(ROUTES.MENU_INVOICES_OVERVIEW, fetchInvoicesFlow)
  yield* onAppear<DetailRoute>(ROUTES.MENU_INVOICES_DETAIL, withPermission(PERMISSION_MODULES.INVOICES, forgetErrors))
}

/** Also while a filter is set: these lists show again when it goes, without being asked. */
function* fetchInvoicesFlow(): Flow {
  // One request for each status, so that each list gets its own answer and its own failure.
  for (const status of STATUSES)
    yield* put(overviewActions.fetchInvoicesOverview.request({ filter: { status: [status] } }, { keepsPlace: true }))
}

/**
 * Clears the errors of booking and paying. A running payment, the outdated mark and a payment in
 * doubt stay, as they hold for the invoice and not for one visit.
 */
function* forgetErrors({ payload: { params } }: Appearance<DetailRoute>): Flow {
  yield* put(detailActions.clearErrors(params.invoiceId))
}
