import { useEffect, useRef, useState, type ReactNode } from 'react'
import type { ViewProps } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

interface FadeProps extends ViewProps {
  children: ReactNode
  visible?: boolean
  duration?: number
  /** Called at the end of each fade. Each drawing by the parent starts one, whether or not `visible` changed. */
  onComplete?: () => void
}

/** Fades its content in and out, and takes it away after a fade-out. */
export function Fade(props: FadeProps) {
  const { children, visible = true, duration: _duration, onComplete: _onComplete, style, ...rest } = props
  const opacity = useSharedValue(visible ? 1 : 0)
  const [isShown, setIsShown] = useState(visible)
  // The content is in place before it fades in, and stays until it has faded out.
  if (visible && !isShown) setIsShown(true)

  const previous = useRef(props)
  useEffect(() => {
    if (previous.current === props) return
    const { duration = 300 } = previous.current
    previous.current = props
    const { visible: isVisible = true } = props
    const end = () => {
      setIsShown(isVisible)
      props.onComplete?.()
    }
    opacity.value = withTiming(isVisible ? 1 : 0, { duration, easing: Easing.inOut(Easing.ease) }, (isFinished) => {
      'worklet'
      // The end of a fade that another one has stopped would hide what that one shows.
      if (isFinished) scheduleOnRN(end)
    })
  }, [props, opacity])

  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.value }))
  return (
    <Animated.View {...rest} style={[isShown && style, fadeStyle]}>
      {isShown ? children : null}
    </Animated.View>
  )
}
