import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { keepOutOfReach } from '@/platform/focus'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'

interface SliderProps {
  children?: ReactNode
  isOpen?: boolean
  duration?: number
  style?: StyleProp<ViewStyle>
}

/**
 * Slides its content open and shut. The content keeps its natural height whatever part of it shows; when it grows or
 * shrinks by itself, the slider follows at once.
 */
export function Slider({ children, isOpen = false, duration = 250, style }: SliderProps) {
  const [contentHeight, setContentHeight] = useState(0)
  const [slide, setSlide] = useState({ isOpen, isMoving: false })
  if (slide.isOpen !== isOpen) setSlide({ isOpen, isMoving: true })

  useEffect(() => {
    if (!slide.isMoving) return
    const end = setTimeout(() => setSlide({ ...slide, isMoving: false }), duration)
    return () => clearTimeout(end)
  }, [slide, duration])

  const content = useRef<View>(null)
  useEffect(() => (isOpen ? undefined : keepOutOfReach(content.current)), [isOpen])

  return (
    <MotionView
      style={[
        styles.window,
        style,
        { height: isOpen ? contentHeight || 1 : 0 },
        glide({ height: slide.isMoving ? duration : 0 }),
      ]}
    >
      <View
        ref={content}
        aria-hidden={!isOpen}
        style={styles.outsideFlow}
        onLayout={({ nativeEvent }) => {
          if (nativeEvent.layout.height > 0) setContentHeight(nativeEvent.layout.height)
        }}
      >
        {children}
      </View>
    </MotionView>
  )
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  // In the flow of the window a phone would measure it no higher than the window is.
  outsideFlow: { position: 'absolute', top: 0, left: 0, right: 0 },
})
