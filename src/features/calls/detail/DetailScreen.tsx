import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { AttendeesTab } from '@/extensions/agenda/AttendeesTab'
import { EventStatusLabel } from '@/extensions/agenda/EventStatusLabel'
import { useEventPeople } from '@/extensions/agenda/useEventPeople'
import { actionCreators } from '@/features/calls/detail/actions'
import { firstError, useWhatIsCurrent } from '@/features/calls/detail/callLoad'
import { DetailsTab } from '@/features/calls/detail/DetailsTab'
import { selectCallFactory } from '@/features/calls/selectors'
import type { Call } from '@/features/calls/types'
import { translate } from '@/localisation/translate'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import { tellWhyNotCurrent } from '@/ui/kit/tellWhyNotCurrent'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export const DetailScreen = ({ calendarEvent: { id } }: ScreenProps<typeof ROUTES.MENU_CALLS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.CALENDAR}
    actions={actionCreators.fetchCallDetail}
    request={{ id }}
    selectorFor={selectCallFactory}
  >
    {(call, load) => <CallDetail call={call} load={load} />}
  </RecordScreen>
)

function CallDetail({ call, load }: { call: Call; load: RecordLoad }) {
  const close = useCloseScreen()
  const people = useEventPeople(call)
  const current = useWhatIsCurrent(call.id, load)
  const told = { ...load, error: firstError(load.error) }

  function handleEditPress() {
    if (!current.event) return tellWhyNotCurrent(told)
    navigationService.DEPRECATED_navigate({
      routeName: ROUTES.MODALS_CALLS_EDIT,
      params: { call: { id: call.id }, onDeleteSuccessful: close },
    })
  }
  return (
    <Detail
      load={told}
      title={call.title}
      subtitle={call.subTitle}
      status={<EventStatusLabel status={call} />}
      edit={{ label: translate('call.edit'), onPress: handleEditPress, isLocked: !current.event }}
      tabs={[
        {
          id: 'details',
          title: translate('tabs.details'),
          content: <DetailsTab call={call} current={current} people={people} />,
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
