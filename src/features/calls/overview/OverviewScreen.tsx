/*
 * Shows the calls in the shared agenda overview, with a button for adding one. The search actions
 * are picked from the store, so the screen follows the feature flag, while the lists it reads stay
 * the same whichever family filled them. Each row looks up its own customer and done mark.
 */
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { AgendaOverview } from '@/extensions/agenda/AgendaOverview'
import { type AgendaRowPlace, EventRow } from '@/extensions/agenda/rows'
import { callLists, selectIsShownAsDone, selectSearchActions } from '@/features/calls/overview/selectors'
import { selectCustomerOfEvent, titleOfCallWith } from '@/features/calls/selectors'
import { translate } from '@/localisation/translate'
import type { CalendarEvent } from '@/records/types/calendar'
import { EmptyViewCalls } from '@/ui/feedback/emptyViews'

const navigateToAddModal = () => navigationService.open({ routeName: ROUTES.MODALS_CALLS_ADD })

export function OverviewScreen() {
  return (
    <AgendaOverview<CalendarEvent>
      type="call"
      title={translate('calls.title')}
      actions={useSelector(selectSearchActions)}
      lists={callLists}
      renderRow={(event, place) => <CallRow event={event} {...place} />}
      add={{ icon: icons.phoneAdd, label: translate('calls.add'), onPress: navigateToAddModal }}
      Empty={EmptyViewCalls}
      events={EVENTS.CALL}
      sources={{ overview: SOURCES.CALL.OVERVIEW, empty: SOURCES.CALL.OVERVIEW_EMPTY_STATE }}
    />
  )
}

/** Its name and its mark show as soon as their records are there. */
function CallRow({ event, ...place }: AgendaRowPlace & { event: CalendarEvent }) {
  // Selected by each row for itself, so a customer that arrives later changes the title of its own
  // row without the list having to pass it down.
  const customer = useSelector((state: RootState) => selectCustomerOfEvent(state, event.id))
  // False as long as there is no call record for the event, so a row starts without the mark.
  const isDone = useSelector((state: RootState) => selectIsShownAsDone(state, event.id))
  return <EventRow {...place} event={event} title={titleOfCallWith(customer)} isDone={isDone} />
}
