import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { bindActionCreators } from 'redux'
import { actionCreators } from '@/core/toasts/actions'
import { selectToasts } from '@/core/toasts/selectors'
import { useIsKeyboardUp } from '@/ui/kit/useIsKeyboardUp'
import { Metrics } from '@/ui/tokens/metrics'
import { useToastBottom } from './clearance'
import { Toast } from './Toast'

/** Draws the toasts of the store over every screen and sheet, the newest at the bottom. The app mounts it once. */
export function ToastContainer() {
  const toasts = useSelector(selectToasts)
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
      {toasts.map((toast) => (
        <Toast key={toast.timestamp} {...toast} hideToast={hideToast} />
      ))}
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  container: { position: 'absolute', right: Metrics.gridSize, left: Metrics.gridSize, zIndex: 10 },
})
