import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { AttendeesTab } from '@/extensions/agenda/AttendeesTab'
import { EventStatusLabel } from '@/extensions/agenda/EventStatusLabel'
import { useEventPeople } from '@/extensions/agenda/useEventPeople'
import { DetailsTab } from '@/features/calls/detail/DetailsTab'
import { useLoadCall } from '@/features/calls/detail/useLoadCall'
import { selectCallFactory } from '@/features/calls/selectors'
import type { Call } from '@/features/calls/types'
import { translate } from '@/localisation/translate'
import { Detail, DetailPlaceholder } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function DetailScreen({ calendarEvent: { id } }: ScreenProps<typeof ROUTES.MENU_CALLS_DETAIL>) {
  const isPermitted = useHasPermission(PERMISSION_MODULES.CALENDAR)
  const load = useLoadCall(id, { skip: !isPermitted })
  const call = useSelectorFor(selectCallFactory, id)
  // The flow puts another screen in this one's place.
  if (!isPermitted) return null
  return call ? <CallDetail call={call} load={load} /> : <DetailPlaceholder load={load} />
}

function CallDetail({ call, load }: { call: Call; load: LoadStatus }) {
  const close = useCloseScreen()
  const people = useEventPeople(call)
  // What a list left in the store may be out of date, and an edit would send it back.
  const isLocked = load.isPending && !load.hasLoaded

  function handleEditPress() {
    if (isLocked) return
    navigationService.DEPRECATED_navigate({
      routeName: ROUTES.MODALS_CALLS_EDIT,
      params: { call: { id: call.id }, onDeleteSuccessful: close },
    })
  }
  return (
    <Detail
      load={load}
      title={call.title}
      subtitle={call.subTitle}
      status={<EventStatusLabel status={call} />}
      edit={{ label: translate('call.edit'), onPress: handleEditPress, isLocked }}
      tabs={[
        {
          id: 'details',
          title: translate('tabs.details'),
          content: <DetailsTab call={call} isTimeKnown={load.hasLoaded} />,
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
