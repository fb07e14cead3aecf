/*
 * A confirmation band whose visibility and record both come from the store, so it takes no props.
 * Confirming sends the record's id through the switchTimer request, and cancelling dispatches the
 * action that closes the band. While the request is pending both buttons are locked, and a failure
 * is handed to showError.
 */
import { StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { showError } from '@/core/toasts/showError'
import { translate } from '@/localisation/translate'
import { PrimaryButton, PrimaryButtonNegativePurple } from '@/ui/buttons/PrimaryButton'
import { useRequest } from '@/ui/kit/useRequest'
import { Body } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { actionCreators as timer } from '../timer/actions'
import { actionCreators } from './actions'
import { selectIsConfirmResumeModalOpen, selectSelectedRecordId } from './selectors'

/** Asks, in a band under the running timer, whether that may be stopped for the record that is resumed. */
export function ConfirmResume() {
  const dispatch = useDispatch()
  const isOpen = useSelector(selectIsConfirmResumeModalOpen)
  const recordId = useSelector(selectSelectedRecordId)
  const switchTimer = useRequest(timer.switchTimer, undefined, showError)
  // Has to stay below the hooks: React needs the same hooks in the same order on each render,
  // whether the band is open or not.
  if (!isOpen) return null

  // Doesn't close the band itself; it stays until the flag in the store turns false.
  function confirm() {
    // Without a selected record there is nothing to switch to, so no request goes out.
    if (recordId) switchTimer.send(recordId)
    dispatch(track(EVENTS.TIMETRACKING.ADDED, SOURCES.TIMETRACKING.OVERVIEW))
  }

  // Disabling OK while pending keeps a second press from sending the request twice, and disabling
  // Cancel keeps the band open until the outcome is known.
  return (
    <View style={styles.band}>
      <Body role="alert" style={styles.text}>
        {translate('communication.resuming_timer')}
      </Body>
      <View style={styles.buttons}>
        <PrimaryButtonNegativePurple
          text={translate('alert.cancel')}
          disabled={switchTimer.isPending}
          onPress={() => dispatch(actionCreators.closeConfirmResumeModal())}
          style={styles.button}
        />
        <PrimaryButton
          text={translate('alert.ok')}
          backgroundColor={Tints.violetDark}
          disabled={switchTimer.isPending}
          isLoading={switchTimer.isPending}
          onPress={confirm}
          style={styles.button}
        />
      </View>
    </View>
  )
}

/**
 * Gaps, padding and button width scale with the grid: a gridSize of 8 would give a gap of 16 and
 * buttons at least 120 wide. The minimum height of 44 doesn't scale.
 */
const styles = StyleSheet.create({
  band: { gap: 2 * Metrics.gridSize, padding: 2 * Metrics.gridSize, backgroundColor: Tints.violet },
  text: { textAlign: 'center', color: Tints.white },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 2 * Metrics.gridSize },
  button: { minWidth: 15 * Metrics.gridSize, minHeight: 44 },
})
