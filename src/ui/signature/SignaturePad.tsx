import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type GestureResponderEvent, type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { dragStyle } from '@/ui/motion/tween'
import { Tints } from '@/ui/tokens/tints'
import { extendStroke, type Frame, type Point, type Size, startStroke, type Stroke, toPath, viewOf } from './strokes'

export interface PadHandle {
  /** Gives the whole pad as a PNG in Base64: the strokes, on a clear ground. */
  toPng: (onDone: (base64: string) => void) => void
}

interface SignaturePadProps {
  ref: Ref<PadHandle>
  label: string
  /** The finished strokes. The one under the finger is the pad's own, so a movement draws nothing else anew. */
  paths: readonly string[]
  onStrokeEnd: (path: string) => void
}

/** Is signed with a finger. Whoever draws it keeps the finished strokes, and may clear them. */
export function SignaturePad({ ref, label, paths, onStrokeEnd }: SignaturePadProps) {
  const svg = useRef<Svg>(null)
  const size = useRef<Size>(undefined)
  const pen = useRef<{ finger: unknown; toPaper: (page: Point) => Point; stroke: Stroke }>(undefined)
  const [wetPath, setWetPath] = useState<string>()
  /** All that the pad has shown while it was drawn on. */
  const [frame, setFrame] = useState<Frame>()
  useImperativeHandle(ref, () => ({ toPng: (onDone) => svg.current?.toDataURL(onDone) }), [])

  function start({ nativeEvent: { identifier, pageX, pageY, locationX, locationY } }: GestureResponderEvent) {
    const { current: pad } = size
    if (!pad) return true
    const { scale, ...view } = viewOf(paths.length > 0 && frame ? frame : { x: 0, y: 0, ...pad }, pad)
    // Later places are taken from the page: on Android the local ones change their origin when the finger leaves the pad.
    const corner = { x: pageX - locationX, y: pageY - locationY }
    const toPaper = ({ x, y }: Point) => ({ x: view.x + (x - corner.x) / scale, y: view.y + (y - corner.y) / scale })
    pen.current = { finger: identifier, toPaper, stroke: startStroke(toPaper({ x: pageX, y: pageY })) }
    setFrame(view)
    setWetPath(toPath(pen.current.stroke))
    return true
  }
  function move({ nativeEvent }: GestureResponderEvent) {
    const { current } = pen
    // The hand that holds the phone draws nothing.
    const touch = nativeEvent.changedTouches.find(({ identifier }) => identifier === current?.finger)
    if (!current || !touch) return
    current.stroke = extendStroke(current.stroke, current.toPaper({ x: touch.pageX, y: touch.pageY }))
    setWetPath(toPath(current.stroke))
  }
  function end() {
    if (pen.current) onStrokeEnd(toPath(pen.current.stroke))
    pen.current = undefined
    setWetPath(undefined)
  }
  /** The finger is somewhere else on a pad that has turned. */
  function resize({ nativeEvent: { layout } }: LayoutChangeEvent) {
    size.current = layout
    end()
  }
  return (
    <View
      role="img"
      aria-label={label}
      onLayout={resize}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={start}
      onResponderMove={move}
      onResponderRelease={end}
      onResponderTerminate={end}
      style={styles.pad}
    >
      <View style={styles.paper}>
        <Svg
          ref={svg}
          width="100%"
          height="100%"
          viewBox={frame && `${frame.x} ${frame.y} ${frame.width} ${frame.height}`}
        >
          {paths.length > 0 && <Path d={paths.join('')} {...ink} />}
          {wetPath ? <Path d={wetPath} {...ink} /> : null}
        </Svg>
      </View>
    </View>
  )
}

const ink = {
  fill: 'none',
  stroke: Tints.black,
  strokeWidth: 3,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const

const styles = StyleSheet.create({
  pad: { flex: 1, ...dragStyle('none') },
  paper: { position: 'absolute', inset: 0, pointerEvents: 'none' },
})
