import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { dragStyle } from '@/ui/motion/tween'
import { Tints } from '@/ui/tokens/tints'
import { extendStroke, type Point, startStroke, type Stroke, toPath } from './strokes'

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

export function SignaturePad({ ref, label, paths, onStrokeEnd }: SignaturePadProps) {
  const svg = useRef<Svg>(null)
  const pen = useRef<{ finger: unknown; corner: Point; stroke: Stroke }>(undefined)
  const [wetPath, setWetPath] = useState<string>()
  useImperativeHandle(ref, () => ({ toPng: (onDone) => svg.current?.toDataURL(onDone) }), [])

  function start({ nativeEvent: { identifier, pageX, pageY, locationX, locationY } }: GestureResponderEvent) {
    // Later places are taken from the page: on Android the local ones change their origin when the finger leaves the pad.
    const corner = { x: pageX - locationX, y: pageY - locationY }
    pen.current = { finger: identifier, corner, stroke: startStroke({ x: locationX, y: locationY }) }
    setWetPath(toPath(pen.current.stroke))
    return true
  }
  function move({ nativeEvent }: GestureResponderEvent) {
    const { current } = pen
    // The hand that holds the phone draws nothing.
    const touch = nativeEvent.changedTouches.find(({ identifier }) => identifier === current?.finger)
    if (!current || !touch) return
    const { corner, stroke } = current
    current.stroke = extendStroke(stroke, { x: touch.pageX - corner.x, y: touch.pageY - corner.y })
    setWetPath(toPath(current.stroke))
  }
  function end() {
    if (pen.current) onStrokeEnd(toPath(pen.current.stroke))
    pen.current = undefined
    setWetPath(undefined)
  }
  return (
    <View
      role="img"
      aria-label={label}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={start}
      onResponderMove={move}
      onResponderRelease={end}
      onResponderTerminate={end}
      style={styles.pad}
    >
      <View style={styles.paper}>
        <Svg ref={svg} width="100%" height="100%">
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
