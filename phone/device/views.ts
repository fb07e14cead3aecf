import type { Insets, TextStyle, ViewProps, ViewStyle } from 'react-native'
import type { Node as YogaNode } from 'yoga-layout/load'

export interface Point {
  x: number
  y: number
}

export interface Box extends Point {
  width: number
  height: number
}

/** What React Native hands to a native view: the style is spread among the other props. */
export interface Props
  extends
    Omit<ViewStyle, 'transform'>,
    Pick<TextStyle, 'fontFamily' | 'fontSize' | 'lineHeight' | 'letterSpacing' | 'textTransform'>,
    Pick<ViewProps, 'accessible' | 'accessibilityLabel' | 'accessibilityState' | 'importantForAccessibility'> {
  transform?: { translateX?: number | string; translateY?: number | string }[]
  hitSlop?: number | Insets
  role?: string
  accessibilityRole?: string
  text?: string
  placeholder?: string
  maxLength?: number
  numberOfLines?: number
  edges?: { top?: string; bottom?: string }
  [other: string]: unknown
}

/** What React commits. It never changes: an update is a new node of the same view. */
export interface Node {
  view: View
  props: Props
  children: Node[]
}

/** Stands for a native view. */
export class View {
  node: Node = { view: this, props: {}, children: [] }
  props: Props = {}
  /** Set past React, as animations do. */
  directProps?: Props
  parent?: View
  children: View[] = []
  yoga?: YogaNode
  /** Within its parent. */
  box: Box = { x: 0, y: 0, width: 0, height: 0 }
  scroll: Point = { x: 0, y: 0 }

  constructor(
    readonly name: string,
    readonly tag = 0,
    /** React's own object for it. */
    readonly handle?: unknown,
  ) {}
}

export const isText = ({ name }: View) => name === 'RCTText' || name === 'RCTSelectableText'
export const isInput = ({ name }: View) => name.includes('TextInput')
export const isPdf = ({ name }: View) => name === 'RNPDFPdfView'
export const isScroll = ({ name }: View) => name === 'RCTScrollView' || name === 'AndroidHorizontalScrollView'
export const scrollsSideways = (view: View) => isScroll(view) && view.props.flexDirection === 'row'
export const scrollsDown = (view: View) => isScroll(view) && !scrollsSideways(view)
export const clips = (view: View) => isScroll(view) || (view.props.overflow ?? 'visible') !== 'visible'
/** Takes no part: `display: none`, or a screen that its navigator has detached. */
export const isAway = ({ props }: View) => props.display === 'none' || props.activityState === 0

export const textOfNode = ({ view, props, children }: Node): string =>
  view.name === 'RCTRawText' ? String(props.text) : children.map(textOfNode).join('')

/** The view and all that it lies in, from the inside out. */
export function lineOf(view: View | undefined) {
  const line: View[] = []
  for (let step = view; step; step = step.parent) line.push(step)
  return line
}

export const isWithin = (view: View | undefined, outer: View) => lineOf(view).includes(outer)

export const middleOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 })

/** Of the transforms only translation counts. */
export function translationOf({ props, box }: View): Point {
  const length = (value: number | string = 0, whole: number) =>
    typeof value === 'string' ? (parseFloat(value) * whole) / 100 : value
  const shift = { x: 0, y: 0 }
  for (const step of Array.isArray(props.transform) ? props.transform : []) {
    shift.x += length(step.translateX, box.width)
    shift.y += length(step.translateY, box.height)
  }
  return shift
}
