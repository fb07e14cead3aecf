export interface Point {
  readonly x: number
  readonly y: number
}

export interface Size {
  readonly width: number
  readonly height: number
}

/** A part of the paper, which has no end. */
export type Frame = Point & Size

/**
 * What of the paper a pad shows that must show this frame: all of it, as large as it fits, in the middle. So a drawing
 * stays whole when the phone turns.
 */
export function viewOf({ x, y, width, height }: Frame, pad: Size): Frame & { readonly scale: number } {
  const scale = Math.min(pad.width / width, pad.height / height)
  const shown = { width: pad.width / scale, height: pad.height / scale }
  return { ...shown, x: x - (shown.width - width) / 2, y: y - (shown.height - height) / 2, scale }
}

/** A line that is being drawn: its smooth part as a path, and where the finger is. */
export interface Stroke {
  readonly path: string
  readonly last: Point
}

const write = ({ x, y }: Point) => `${x.toFixed(1)} ${y.toFixed(1)}`

export const startStroke = (point: Point): Stroke => ({ path: `M${write(point)}`, last: point })

/** A quick hand gives few points. Curves from one middle between them to the next leave no corners. */
export function extendStroke({ path, last }: Stroke, point: Point): Stroke {
  const middle = { x: (last.x + point.x) / 2, y: (last.y + point.y) / 2 }
  return { path: `${path}Q${write(last)} ${write(middle)}`, last: point }
}

/** Ends a hair beside the finger, so that a mere touch leaves a dot. */
export const toPath = ({ path, last }: Stroke) => `${path}L${write({ x: last.x + 0.1, y: last.y })}`
