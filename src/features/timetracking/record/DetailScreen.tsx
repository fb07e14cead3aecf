/*
 * Shows a stored time record for editing or deletion. The screen requests the record by its id and
 * reads it from the store, and the kind of its subject decides whether subject and billing can be
 * changed. Saving and deleting are separate requests; both report their status to the form and
 * close the screen when they succeed.
 */
import { useSelector } from 'react-redux'
import { ApiError } from '@/core/api/error'
import { isSame } from '@/core/kit/byValue'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { DeleteTimeTrackingButton } from '@/extensions/timeOnSubject/DeleteTimeTrackingButton'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/timeRecords/actions'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { useLastKnown } from '@/ui/kit/useLastKnown'
import { useRecordLoad } from '@/ui/kit/useRecordLoad'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { Tints } from '@/ui/tokens/tints'
import { BillableSection, SubjectSections } from '../form/sections'
import { useBilling } from '../form/useBilling'
import { kindOf } from '../kinds'
import { fetchTimeTrackingWithSubject } from './actions'
import { LockedSubject } from './LockedSubject'
import { DurationSection, LunchBreakSection } from './sections'
import { changesOf, detailTimeTrackingByIdSelectorFactory, type RecordValues } from './values'

/** Time on these keeps its subject. An event of unknown kind may be a call or a meeting. */
const LOCKED = ['ticket', 'call', 'meeting', 'event']

export function DetailScreen({ id }: ScreenProps<typeof ROUTES.TIME_TRACKING_DETAIL>) {
  const close = useCloseScreen()
  const load = useRecordLoad(fetchTimeTrackingWithSubject, { id }, { of: [id], once: true })
  // Compared by value, so a new object with equal contents causes no render.
  const current = useSelector(detailTimeTrackingByIdSelectorFactory(id), isSame)
  const stored = useLastKnown(current)
  // Without a known kind the fallback matches nothing in LOCKED, and the subject can be edited.
  const kind = useSelector((state: RootState) => kindOf(state, stored?.storedSubject) ?? '')
  const isLocked = LOCKED.includes(kind)
  const billing = useBilling()
  const save = useRequest(actionCreators.editTimeTracking, close)
  const remove = useRequest(actionCreators.deleteTimeTracking, close)
  // An error with a status, such as a 404, is still an answer from the service; a lost connection
  // has none. Until there is an answer the form gets no stored values, even if the store has some.
  const hasAnswered = load.hasLoaded || (load.error instanceof ApiError && load.error.status !== undefined)

  function submit(values: RecordValues) {
    // Without a stored record there is nothing to compare the edit with, so nothing is sent.
    if (!stored) return
    // A locked record has no billing section on screen, so the hook isn't asked and changesOf gets
    // undefined in its place.
    const timeTracking = changesOf(values, isLocked ? undefined : billing.toSend(values))
    // The old values go through changesOf as well, which gives both sides of the edit the same
    // shape.
    save.send({ id, timeTracking, before: changesOf(stored, stored.invoiceable) })
  }

  return (
    <FormScreen
      title={translate('timetracking.timetracking')}
      stored={hasAnswered ? stored : undefined}
      load={load}
      status={[save, remove]}
      isWaiting={load.awaitsSave || (load.isPending && !load.hasLoaded)}
      isOutdated={!load.hasLoaded}
      topMargin={0}
      onSubmit={submit}
    >
      {load.error && !save.error ? <LoadFailedLine error={load.error} onRetry={load.retry} /> : null}
      {isLocked ? (
        <LockedSubject kind={kind} description={stored?.description} customer={stored?.customer} />
      ) : (
        <SubjectSections />
      )}
      <DurationSection />
      {isLocked ? null : <BillableSection billing={billing} />}
      <LunchBreakSection />
      <DeleteTimeTrackingButton
        description={stored?.description}
        onDelete={() => remove.send({ id })}
        color={Tints.rubyDark}
      />
    </FormScreen>
  )
}
