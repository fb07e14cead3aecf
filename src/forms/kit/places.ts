import { createContext, type RefObject } from 'react'
import { Keyboard, Platform, type ScrollView, TextInput, type View } from 'react-native'
import type { Input } from './types'

/** Where a field or a section stands on the screen. */
export interface Place {
  name: string
  view: RefObject<View | null>
  input?: RefObject<Input | null>
}

export type Places = Set<Place>

export const PlacesContext = createContext<Places | null>(null)

/** What stays in sight above a field that was scrolled to. */
const MARGIN = 29

const FOLLOWS = 4

/** The phone's views and the browser's elements both know their order; the views of unit tests don't. */
const knowsOrder = (view: unknown): view is { compareDocumentPosition: (other: unknown) => number } =>
  typeof view === 'object' && view !== null && 'compareDocumentPosition' in view

function compare({ view: { current: one } }: Place, { view: { current: other } }: Place) {
  if (!knowsOrder(one) || !other) return 0
  return one.compareDocumentPosition(other) & FOLLOWS ? -1 : 1
}

/** From top to bottom, also when a field came later than the ones under it. */
export const getInputs = (places: Places) => [...places].filter(({ input }) => input).sort(compare)

export const findInput = (inputs: readonly Place[], isWrong: (name: string) => boolean) =>
  inputs.find(({ name }) => isWrong(name))

/** Moves the cursor on to the next typed field; after the last one the keyboard closes. */
export function focusAfter(places: Places, place: Place) {
  const inputs = getInputs(places)
  const next = inputs.slice(inputs.indexOf(place) + 1).find(({ input }) => input?.current)
  if (next) next.input?.current?.focus()
  else place.input?.current?.blur()
}

/** Android's back button closes the keyboard and leaves the cursor where it is; to that input `focus` does nothing. */
export function giveCursor(input: Input | null) {
  if (Platform.OS === 'android' && !Keyboard.isVisible() && input?.isFocused?.()) input.blur()
  input?.focus()
}

/** Gives a typed field the cursor. Any other field would lie behind the keyboard, which therefore closes. */
export function activate({ input }: Place) {
  if (input?.current) giveCursor(input.current)
  else Keyboard.dismiss()
}

/** Brings a view, however deep it lies in the scroll view's content, to the top. */
export function scrollToChild(child: View | null, scrollView: ScrollView | null, margin = MARGIN) {
  const content = knowsContent(scrollView) ? scrollView.getInnerViewRef() : null
  if (!content) return
  child?.measureLayout(content, (_left, top) => scrollView?.scrollTo({ y: Math.max(0, top - margin), animated: true }))
}

/** For a scroll view that the keyboard has made lower. Android and browsers do this by themselves. */
export function keepCursorInSight(scrollView: ScrollView | null) {
  if (Platform.OS !== 'ios') return
  const input = TextInput.State.currentlyFocusedInput()
  const content = knowsContent(scrollView) ? scrollView.getInnerViewRef() : null
  if (!input || !content) return
  input.measureLayout(content, (_left, top, _width, height) =>
    content.measureInWindow((_x, contentY) =>
      scrollView?.getNativeScrollRef()?.measureInWindow((_x, frameY, _width, frameHeight) => {
        const y = Math.min(top, top + height + MARGIN - frameHeight)
        if (y > frameY - contentY) scrollView.scrollTo({ y })
      }),
    ),
  )
}

/** Phone and browser have this method; React Native's types leave it out. */
const knowsContent = (scrollView: unknown): scrollView is { getInnerViewRef: () => View | null } =>
  typeof scrollView === 'object' && scrollView !== null && 'getInnerViewRef' in scrollView
