/*
 * Draws the timer's bar: a start button while the store holds no timer, otherwise an editable
 * description, the ticking digits and the stop button. Typed text lives in local state and reaches
 * the store only through requests. Leaving the field sends it as a request of its own, and a stop
 * carries it along; while a stop is pending, leaving the field sends nothing. Failures of start
 * and stop are handed to `showError`.
 */
import { memo, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, TextInput, TouchableOpacity, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { showError } from '@/core/toasts/showError'
import { translate } from '@/localisation/translate'
import type { Timer } from '@/records/types/time'
import { PrimaryButtonLight } from '@/ui/buttons/PrimaryButton'
import { Lockable } from '@/ui/frame/Lockable'
import { useRequest } from '@/ui/kit/useRequest'
import { centred } from '@/ui/layout/centred'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'
import { actionCreators as actions } from './actions'
import { ElapsedTime } from './ElapsedTime'
import { PulsatingButton } from './PulsatingButton'
import { selectIsFetching, selectTimer } from './selectors'

/** The timer above the day: a button that starts one, or the one that runs. */
export const TimerBar = memo(function TimerBar() {
  const dispatch = useDispatch()
  const timer = useSelector(selectTimer)
  const isFetching = useSelector(selectIsFetching)
  const start = useRequest(actions.startTimer, undefined, showError)
  // The key ties the local state to one timer: another id mounts the bar afresh, so a half-typed
  // text isn't shown for, or sent to, the next timer.
  if (timer) return <RunningTimer key={timer.id} timer={timer} />
  return (
    <View style={styles.bar}>
      <PrimaryButtonLight
        text={translate('timer.start_new_timer')}
        icon={start.isPending ? undefined : icons.playFilled}
        backgroundColor={Tints.violet}
        disabled={isFetching || start.isPending}
        isLoading={start.isPending}
        onPress={() => {
          // Tracked at the press, so a start that then fails is counted too.
          dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, SOURCES.TIMETRACKING.PLAY))
          start.send()
        }}
        style={styles.startButton}
      />
    </View>
  )
})

/** What is typed stays until the timer's own description changes; a change that comes while one types leaves it too. */
function useDescription(stored: string) {
  // `stored` is the description last seen from outside, kept to notice when a new one arrives.
  // `isTyping` decides whether that new one may replace the text.
  const [field, setField] = useState({ stored, text: stored, isTyping: false })
  // Set during the render, so that the old text isn't painted first; it doesn't loop, because
  // `field.stored` then equals `stored`. When 'A' becomes 'B' in the store, a field that is only
  // shown turns to 'B', while one in which 'Ax' is being typed keeps 'Ax'.
  if (field.stored !== stored) setField({ ...field, stored, text: field.isTyping ? field.text : stored })
  // `typed` has three states: undefined when there is nothing to send, null for a field that was
  // emptied, otherwise the text. After the field is left, a text that differs from the stored one
  // still counts as typed until the store has caught up.
  return {
    text: field.text,
    /** Nothing for a text that is only shown: another device may have changed it since. */
    typed: field.isTyping || field.text !== stored ? field.text || null : undefined,
    type: (text: string) => setField({ stored, text, isTyping: true }),
    leave: () => setField((former) => ({ ...former, isTyping: false })),
  }
}

function RunningTimer({ timer }: { timer: Timer }) {
  const dispatch = useDispatch()
  const { text, typed, type, leave } = useDescription(timer.description ?? '')
  const stop = useRequest(actions.stopTimerOverview, undefined, showError)

  // Not one at a time: each text is sent, and the flow keeps their order.
  function saveDescription() {
    // "Stop" takes the text along.
    if (stop.isPending) return
    // The new state shows only in the next render, so `typed` below is still the value from before
    // leaving. A text that was typed back to the stored one is therefore sent as well.
    leave()
    if (typed !== undefined) dispatch(actions.updateTimerDescription.request(typed))
  }

  function openDetail() {
    // On a phone a press beside the field doesn't leave it, and leaving it is what saves the text.
    Keyboard.dismiss()
    navigationService.open({ routeName: ROUTES.TIME_TRACKING_TIMER_DETAIL })
    dispatch(track(EVENTS.TIMETRACKING.DETAIL, SOURCES.TIMETRACKING.RUNNING))
  }

  // The order of the children matters: the pressable fills the bar underneath, and the row drawn
  // over it has `pointerEvents: 'box-none'`. Presses in the row's gaps fall through to the
  // pressable, while the field, the digits and the stop button take their own.
  return (
    <View style={[styles.bar, styles.running]}>
      {/* The whole bar opens the timer. For a screen reader and a keyboard the digits do. */}
      <Pressable accessible={false} tabIndex={-1} onPress={openDetail} style={StyleSheet.absoluteFill} />
      <View style={[centred, styles.row]}>
        <Lockable isLocked={stop.isPending} style={styles.place}>
          <TextInput
            accessibilityLabel={translate('timer.placeholder')}
            value={text}
            placeholder={translate('timer.no_description')}
            placeholderTextColor={colorString(Tints.white, { alpha: 0.7 })}
            selectionColor={Tints.white}
            underlineColorAndroid="transparent"
            returnKeyType="done"
            onChangeText={type}
            onBlur={saveDescription}
            style={[styles.description, text ? FontStyles.title : FontStyles.body]}
          />
        </Lockable>
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={translate('timer.edit')}
          activeOpacity={0.9}
          onPress={openDetail}
          style={styles.digits}
        >
          <ElapsedTime startedAt={timer.started_at} />
        </TouchableOpacity>
        <PulsatingButton
          isBusy={stop.isPending}
          onPress={() => {
            dispatch(track(EVENTS.TIMETRACKING.ADDED, SOURCES.TIMETRACKING.STOP))
            // Carries the text even when leaving the field has just sent it, since `typed` holds
            // until the store has it. Undefined means that the user has typed nothing, and null
            // that the description was emptied.
            stop.send({ description: typed })
          }}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 10 * Metrics.gridSize,
    justifyContent: 'center',
    paddingHorizontal: 2 * Metrics.gridSize,
    borderBottomWidth: Metrics.lineWidth,
    borderColor: Tints.neutral,
    backgroundColor: Tints.white,
  },
  running: { borderColor: Tints.violetDarkest, backgroundColor: Tints.violetDark },
  startButton: { width: '100%', maxWidth: Metrics.tabBarMaxWidth, minHeight: 44, alignSelf: 'center' },
  row: { minHeight: 46, flexDirection: 'row', pointerEvents: 'box-none' },
  place: { flex: 1, minWidth: '50%' },
  description: { flex: 1, padding: 0, color: Tints.white, outlineStyle: 'solid', outlineWidth: 0 },
  digits: { justifyContent: 'center', paddingHorizontal: 1.5 * Metrics.gridSize },
})
