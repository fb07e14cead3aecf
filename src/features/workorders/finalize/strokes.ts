export interface Point {
  readonly x: number
  readonly y: number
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
