import { memo, useEffect, useState } from 'react'
import { Image, StyleSheet, TouchableOpacity } from 'react-native'
import { icons } from '@/common/assets/images'
import type { Toast as ToastRecord } from '@/core/toasts/types'
import { translate } from '@/localisation/translate'
import { isSecondPress, noteViewChange } from '@/platform/doublePress'
import { Spinner } from '@/ui/feedback/Spinner'
import { useLatest } from '@/ui/kit/useLatest'
import { glide } from '@/ui/motion/glide'
import { MotionView, riseFrom } from '@/ui/motion/MotionView'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'

const SLIDE_DURATION = 100
const SLIDE_DISTANCE = 72

interface ToastProps extends ToastRecord {
  hideToast: (timestamp: number) => void
}

/** One message. It slides in, leaves by itself, by its cross or after its action, and is forgotten once it has gone. */
export const Toast = memo(function Toast({
  timestamp,
  title,
  isLoading = false,
  isClearable = true,
  hideAfterTimeout = true,
  timeoutDuration = 5000,
  customAction,
  customActionText,
  hideToast,
}: ToastProps) {
  const [isLeaving, setIsLeaving] = useState(false)

  const duration = useLatest(timeoutDuration)
  // The time counts from the moment that the toast may hide itself: later changes neither extend nor shorten it.
  useEffect(() => {
    if (!hideAfterTimeout || isLeaving) return
    const countdown = setTimeout(() => setIsLeaving(true), duration.current)
    return () => clearTimeout(countdown)
  }, [hideAfterTimeout, isLeaving, duration])

  useEffect(() => {
    if (!isLeaving) return
    const slide = setTimeout(() => hideToast(timestamp), SLIDE_DURATION)
    return () => clearTimeout(slide)
  }, [isLeaving, timestamp, hideToast])

  const leave = (action?: () => void) => {
    // A toast comes up under a finger that is busy with something else, or slides into the place of another.
    if (isLeaving || isSecondPress()) return
    noteViewChange()
    action?.()
    setIsLeaving(true)
  }

  return (
    <MotionView style={[styles.toast, rising, gliding, isLeaving ? styles.gone : styles.inPlace]}>
      {isLoading && <Spinner aria-hidden size="small" color={Tints.neutralLight} style={styles.spinner} />}
      {/* Who has to decide needs the reason, which stands last. */}
      <Body numberOfLines={hideAfterTimeout ? 3 : 8} style={styles.title}>
        {title}
      </Body>
      {customAction && customActionText ? (
        <TouchableOpacity
          accessibilityRole="button"
          onPress={() => leave(customAction)}
          style={[styles.touchArea, styles.half]}
        >
          <Body style={styles.action}>{customActionText}</Body>
        </TouchableOpacity>
      ) : null}
      {isClearable && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={translate('communication.close')}
          onPress={() => leave()}
          style={styles.touchArea}
        >
          <Image source={icons.close} style={styles.cross} />
        </TouchableOpacity>
      )}
    </MotionView>
  )
})

const rising = riseFrom(SLIDE_DISTANCE, SLIDE_DURATION)
const gliding = glide({ transform: SLIDE_DURATION, opacity: SLIDE_DURATION })

const styles = StyleSheet.create({
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    marginBottom: Metrics.gridSize,
    paddingVertical: Metrics.gridSize / 2,
    paddingLeft: 2 * Metrics.gridSize,
    paddingRight: Metrics.gridSize,
    borderRadius: Metrics.gridSize / 2,
    backgroundColor: Tints.tealDark,
  },
  inPlace: { transform: [{ translateY: 0 }], opacity: 1 },
  gone: { transform: [{ translateY: SLIDE_DISTANCE }], opacity: 0 },
  spinner: { marginRight: 1.5 * Metrics.gridSize },
  title: {
    flex: 1,
    marginVertical: Metrics.gridSize,
    marginRight: Metrics.gridSize,
    color: Tints.white,
    fontSize: 14,
    lineHeight: 21,
  },
  action: { color: Tints.neutralLight, fontSize: 14, lineHeight: 21, textDecorationLine: 'underline' },
  touchArea: { margin: -4, padding: Metrics.gridSize + 4 },
  // A long action in a large system text leaves the title its room.
  half: { maxWidth: '50%' },
  cross: {
    width: Metrics.iconSize.large,
    height: Metrics.iconSize.large,
    tintColor: colorString(Tints.white, { alpha: 0.38 }),
  },
})
