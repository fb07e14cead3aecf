import { useEffect, useMemo, useState, useSyncExternalStore } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { bindActionCreators } from 'redux'
import { isRenewalAwaited, watchRenewals } from '@/core/kit/writes'
import { selectHasSessionEnded } from '@/core/session/selectors'
import { actionCreators } from '@/core/toasts/actions'
import { selectToasts } from '@/core/toasts/selectors'
import { translate } from '@/localisation/translate'
import { useIsKeyboardUp } from '@/ui/kit/useIsKeyboardUp'
import { Metrics } from '@/ui/tokens/metrics'
import { useToastBottom } from './clearance'
import { Toast } from './Toast'

/** Draws the toasts of the store over every screen and sheet, the newest at the bottom. The app mounts it once. */
export function ToastContainer() {
  const toasts = useSelector(selectToasts)
  // What they tell of waits below the sign-in, and so do they.
  const isWaiting = useSelector(selectHasSessionEnded)
  const bottom = useToastBottom()
  const isKeyboardUp = useIsKeyboardUp()
  const dispatch = useDispatch()
  const hideToast = useMemo(() => bindActionCreators(actionCreators.hideToast, dispatch), [dispatch])

  return (
    <SafeAreaView
      // Screen readers say what changes inside a view that was there before.
      accessibilityLiveRegion="polite"
      edges={isKeyboardUp ? ['left', 'right'] : ['bottom', 'left', 'right']}
      pointerEvents="box-none"
      style={[styles.container, { bottom }]}
    >
      {!isWaiting && <SavingToast />}
      {!isWaiting && toasts.map((toast) => <Toast key={toast.timestamp} {...toast} hideToast={hideToast} />)}
    </SafeAreaView>
  )
}

/** A save shorter than this is over before anybody misses it. */
const NOTICED_AFTER_MS = 500

/** Whoever has walked away from a save sees wherever they are that it goes on, and that it has ended. */
function SavingToast() {
  const isSaving = useSyncExternalStore(watchRenewals, isRenewalAwaited)
  const [isNoticed, setIsNoticed] = useState(false)
  useEffect(() => {
    if (!isSaving) return
    const wait = setTimeout(() => setIsNoticed(true), NOTICED_AFTER_MS)
    return () => {
      clearTimeout(wait)
      setIsNoticed(false)
    }
  }, [isSaving])
  return isNoticed ? <Toast {...goesOn} title={translate('alert.saving_meanwhile')} /> : null
}

const goesOn = { timestamp: 0, isLoading: true, isClearable: false, hideAfterTimeout: false, hideToast: () => {} }

const styles = StyleSheet.create({
  container: { position: 'absolute', right: Metrics.gridSize, left: Metrics.gridSize, zIndex: 10 },
})
