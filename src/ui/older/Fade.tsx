import { type ReactNode, useEffect, useState } from 'react'
import type { ViewProps } from 'react-native'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'

interface FadeProps extends ViewProps {
  children: ReactNode
  visible?: boolean
  /** Counts from the next fade on. */
  duration?: number
  /** Called at the end of each fade. Each drawing by the parent starts one, whether or not `visible` changed. */
  onComplete?: () => void
}

/** Fades its content in and out, and takes it away after a fade-out. */
export function Fade(props: FadeProps) {
  const { children, visible = true, duration: _duration, onComplete: _onComplete, style, ...rest } = props
  const [isShown, setIsShown] = useState(visible)
  // The content is in place before it fades in, and stays until it has faded out.
  if (visible && !isShown) setIsShown(true)

  const [fade, setFade] = useState<{ props: FadeProps; duration?: number }>({ props })
  if (fade.props !== props) setFade({ props, duration: fade.props.duration ?? 300 })

  useEffect(() => {
    if (fade.duration === undefined) return
    const end = setTimeout(() => {
      setIsShown(fade.props.visible ?? true)
      fade.props.onComplete?.()
    }, fade.duration)
    // The end of a fade that another one has stopped would hide what that one shows.
    return () => clearTimeout(end)
  }, [fade])

  return (
    <MotionView
      {...rest}
      style={[isShown && style, { opacity: visible ? 1 : 0 }, glide({ opacity: fade.duration ?? 0 })]}
    >
      {isShown ? children : null}
    </MotionView>
  )
}
