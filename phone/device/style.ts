/*
 * Turns the style props of a view into calls on its Yoga node. A table leads from a prop's name to
 * its setter; `applyStyle` sends each prop through it, then sets the paddings that depend on the
 * kind of view. Nothing here resets a node, so its style must be blank beforehand: `Screen` copies
 * an unstyled node over it first, or a prop that React has dropped would live on.
 */
import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node as YogaNode,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load'
import type { Props, View } from './views'

/** The heights of the status bar and the navigation bar, or of what a view has of them. */
export interface Bars {
  /**
   * `Screen` compares these objects by identity to decide whether to style a view again. New
   * heights need a new object; a change in place would go unnoticed.
   */
  top: number
  bottom: number
}

const SIDES = ['Left', 'Top', 'Right', 'Bottom', 'Start', 'End'] as const
const EDGES = [...SIDES, 'Horizontal', 'Vertical', 'All'] as const
type Side = (typeof SIDES)[number]

/** 'flex-start' is `FlexStart` in Yoga's enums, and 'nowrap' is `NoWrap`. */
function keyword<Value>(values: Record<string, Value | string>, word: unknown) {
  // 'space-between' becomes 'spacebetween' and so finds `SpaceBetween`. Only the first hyphen is
  // removed, which is enough for words of two parts.
  const name = Object.keys(values).find((key) => key.toLowerCase() === String(word).replace('-', ''))
  // An unknown word stops the layout with an error instead of quietly leaving Yoga's default.
  if (!name) throw new Error(`Yoga has no "${String(word)}"`)
  return values[name] as Value
}

/** Yoga tells a number from a percentage and from 'auto' by itself. */
type Setter = (yoga: YogaNode, value: number) => unknown

/**
 * Keys are the prop names as React Native spells them. A prop without an entry, such as a colour,
 * has no part in the layout and is passed over.
 */
const setters: Record<string, Setter> = {
  width: (yoga, value) => yoga.setWidth(value),
  height: (yoga, value) => yoga.setHeight(value),
  minWidth: (yoga, value) => yoga.setMinWidth(value),
  minHeight: (yoga, value) => yoga.setMinHeight(value),
  maxWidth: (yoga, value) => yoga.setMaxWidth(value),
  maxHeight: (yoga, value) => yoga.setMaxHeight(value),
  aspectRatio: (yoga, value) => yoga.setAspectRatio(value),
  flex: (yoga, value) => yoga.setFlex(value),
  flexGrow: (yoga, value) => yoga.setFlexGrow(value),
  flexShrink: (yoga, value) => yoga.setFlexShrink(value),
  flexBasis: (yoga, value) => yoga.setFlexBasis(value),
  gap: (yoga, value) => yoga.setGap(Gutter.All, value),
  rowGap: (yoga, value) => yoga.setGap(Gutter.Row, value),
  columnGap: (yoga, value) => yoga.setGap(Gutter.Column, value),
  inset: (yoga, value) => yoga.setPosition(Edge.All, value),
  flexDirection: (yoga, word) => yoga.setFlexDirection(keyword(FlexDirection, word)),
  flexWrap: (yoga, word) => yoga.setFlexWrap(keyword(Wrap, word)),
  alignItems: (yoga, word) => yoga.setAlignItems(keyword(Align, word)),
  alignSelf: (yoga, word) => yoga.setAlignSelf(keyword(Align, word)),
  alignContent: (yoga, word) => yoga.setAlignContent(keyword(Align, word)),
  justifyContent: (yoga, word) => yoga.setJustifyContent(keyword(Justify, word)),
  position: (yoga, word) => yoga.setPositionType(keyword(PositionType, word)),
  display: (yoga, word) => yoga.setDisplay(keyword(Display, word)),
  overflow: (yoga, word) => yoga.setOverflow(keyword(Overflow, word)),
}
// `Edge.Left` is reached by the prop 'left', hence the lower case.
for (const side of SIDES) setters[side.toLowerCase()] = (yoga, value) => yoga.setPosition(Edge[side], value)
for (const edge of EDGES) {
  // The edge `All` has no word in the prop's name: it gives 'margin', 'padding' and 'borderWidth',
  // while `Top` gives 'marginTop', 'paddingTop' and 'borderTopWidth'.
  const name = edge === 'All' ? '' : edge
  setters[`margin${name}`] = (yoga, value) => yoga.setMargin(Edge[edge], value)
  setters[`padding${name}`] = (yoga, value) => yoga.setPadding(Edge[edge], value)
  setters[`border${name}Width`] = (yoga, value) => yoga.setBorder(Edge[edge], value)
}

/**
 * The narrowest prop wins: side, then axis, then all. A zero counts as set, so paddingTop 0 beside
 * padding 16 gives 0; undefined means that none of the three is there.
 */
function paddingOf(props: Props, side: Side) {
  const axis = side === 'Top' || side === 'Bottom' ? 'Vertical' : 'Horizontal'
  return props[`padding${side}`] ?? props[`padding${axis}`] ?? props.padding
}

/** What Android's theme gives a field wherever the app doesn't. */
const FIELD_PADDING = [
  ['Left', 4],
  ['Right', 4],
  ['Top', 10],
  ['Bottom', 11],
] as const

/** Hands a view's layout props to Yoga. `bars` are those of the nearest safe-area provider. */
export function applyStyle(yoga: YogaNode, { name, props }: View, bars: Bars) {
  // The order of the props doesn't matter between 'padding' and 'paddingTop': Yoga keeps them
  // apart and prefers the narrower edge.
  for (const key in props) setters[key]?.(yoga, props[key] as number)

  // Fills gaps only. With paddingVertical 6, top and bottom keep 6, while left and right get 4.
  if (name === 'AndroidTextInput')
    for (const [side, padding] of FIELD_PADDING)
      if (paddingOf(props, side) === undefined) yoga.setPadding(Edge[side], padding)

  if (name === 'RNCSafeAreaView')
    for (const [side, bar] of [
      ['Top', 'top'],
      ['Bottom', 'bottom'],
    ] as const) {
      // Has to be worked out from the props, since the padding set below replaces the one that the
      // loop gave this side.
      const own = Number(paddingOf(props, side) ?? 0)
      // With an own padding of 16 and a top bar of 59, 'additive' gives 75 and 'maximum' gives 59.
      // Any other mode leaves the app's padding alone.
      if (props.edges?.[bar] === 'additive') yoga.setPadding(Edge[side], own + bars[bar])
      if (props.edges?.[bar] === 'maximum') yoga.setPadding(Edge[side], Math.max(own, bars[bar]))
    }
}

/** The width inside a view's padding. */
export const innerWidthOf = ({ box, yoga }: View) =>
  box.width - (yoga ? yoga.getComputedPadding(Edge.Left) + yoga.getComputedPadding(Edge.Right) : 0)
