/*
 * Shows one call with a tab for its details and one for its attendees. `RecordScreen` gets the id,
 * the permission, the fetch action and the selector, and hands the call on to `CallDetail` with
 * its load and `whenRenewed`. There the loads of the people and of the call's parts are added and
 * passed down to the tabs, so the tabs receive their loads instead of starting them.
 */
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { AttendeesTab } from '@/extensions/agenda/AttendeesTab'
import { EventStatusLabel } from '@/extensions/agenda/EventStatusLabel'
import { useEventPeople } from '@/extensions/agenda/useEventPeople'
import { actionCreators } from '@/features/calls/detail/actions'
import { firstError, useCallLoads } from '@/features/calls/detail/callLoad'
import { DetailsTab } from '@/features/calls/detail/DetailsTab'
import { selectCallFactory } from '@/features/calls/selectors'
import type { Call } from '@/features/calls/types'
import { translate } from '@/localisation/translate'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/**
 * Only the id is taken from the event in the route; the call that is shown comes from the
 * selector.
 */
export const DetailScreen = ({ calendarEvent: { id } }: ScreenProps<typeof ROUTES.MENU_CALLS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.CALENDAR}
    actions={actionCreators.fetchCallDetail}
    request={{ id }}
    selectorFor={selectCallFactory}
  >
    {(call, load, whenRenewed) => <CallDetail call={call} load={load} whenRenewed={whenRenewed} />}
  </RecordScreen>
)

interface CallDetailProps {
  call: Call
  load: RecordLoad
  whenRenewed: WhenRenewed<Call>
}

/**
 * A component of its own because its hooks need a call to work on, and hooks can't be called in
 * the render function above.
 */
function CallDetail({ call, load, whenRenewed }: CallDetailProps) {
  const close = useCloseScreen()
  // Asked for once and given to both tabs, so that an error or a retry is the same in each.
  const people = useEventPeople(call)
  const loads = useCallLoads(call, load)
  // The form gets the call that `whenRenewed` passes in, so that editing doesn't start from an
  // older one on screen. Deleting it there leaves nothing to show here, so this screen closes too.
  const edit = (call: Call) =>
    navigationService.open({
      routeName: ROUTES.MODALS_CALLS_EDIT,
      params: { call, onDeleteSuccessful: close },
    })
  return (
    <Detail
      load={{ ...load, error: firstError(load.error) }}
      title={call.title}
      subtitle={call.subTitle}
      status={<EventStatusLabel status={call} />}
      edit={{ label: translate('call.edit'), onPress: () => whenRenewed(edit, [loads.call]) }}
      tabs={[
        {
          id: 'details',
          title: translate('tabs.details'),
          content: <DetailsTab call={call} whenRenewed={whenRenewed} loads={loads} people={people} />,
        },
        {
          id: 'attendees',
          title: translate('tabs.attendees'),
          content: <AttendeesTab sections={call.attendeeSectionsByType} people={people} />,
          action: 'edit',
        },
      ]}
    />
  )
}
