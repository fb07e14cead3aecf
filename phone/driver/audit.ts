import type { Phone } from '../device/phone'
import { innerWidthOf } from '../device/style'
import { measureText } from '../device/text'
import { rangeOf } from '../device/touch'
import {
  clips,
  isScroll,
  isText,
  isWithin,
  lineOf,
  middleOf,
  scrollsDown,
  scrollsSideways,
  translationOf,
  type View,
} from '../device/views'
import { describe, elementsOn, roleOf, SystemView, textOf } from './elements'

/** Looks over the screen for what a browser lays out well and a phone doesn't. */

const CONTROLS = ['button', 'link', 'checkbox', 'radio', 'switch', 'tab', 'menuitem', 'textbox', 'searchbox']
const isControl = (view: View) => CONTROLS.includes(roleOf(view) ?? '')
const hasText = (view: View) => isText(view) && textOf(view).trim() !== ''

/** What somebody is meant to see or to press. */
const matters = (view: View) =>
  (isControl(view) || hasText(view) || /Image|Pdf|Camera|WebView|SvgView/.test(view.name)) &&
  !(view instanceof SystemView) &&
  lineOf(view).every(({ props }) => props.opacity !== 0) &&
  // A picture that is only loaded ahead.
  view.props.width !== 0

type Check = (view: View, phone: Phone) => string | false

const hasNoSize: Check = ({ box }) => (box.width < 1 || box.height < 1) && 'an element without size'

const isClipped: Check = (view, { screen, model }) => {
  if (!hasText(view)) return false
  const box = screen.boxOf(view)
  if (measureText(view, innerWidthOf(view) + 1).height > box.height + 3)
    return 'a text that is clipped by its own height'

  const line = lineOf(view.parent)
  const slides = lineOf(view).some((step) => scrollsSideways(step) || translationOf(step).x !== 0)
  if (!slides && (box.x < -1 || box.x + box.width > model.width + 1))
    return "a text that is clipped by the screen's edge"

  // What a list cuts off can be scrolled to, and what is wholly out of sight is folded away.
  const list = line.findIndex(isScroll)
  const isCut = (list < 0 ? line : line.slice(0, list)).filter(clips).some((outer) => {
    const frame = screen.boxOf(outer)
    const seen = Math.min(box.y + box.height, frame.y + frame.height) - Math.max(box.y, frame.y)
    return seen > 1 && seen < box.height - 3
  })
  return isCut && 'a text that is clipped by a view around it'
}

/** What lies over a height of the screen. */
export function coverAt(phone: Phone, y: number) {
  const free = phone.freeArea()
  if (y < free.y) return 'the status bar'
  if (y > free.y + free.height) return phone.keyboard.isUp ? 'the keyboard' : 'the navigation bar'
  return undefined
}

/** A control whose middle no scrolling brings out. */
const isOutOfReach: Check = (view, phone) => {
  if (!isControl(view)) return false
  const { screen, touch } = phone
  const { x, y } = middleOf(screen.boxOf(view))
  const lists = lineOf(view.parent).filter(scrollsDown)
  const lowest = lists.reduce((sum, list) => sum + list.scroll.y, y)
  const highest = lists.reduce((sum, list) => sum - rangeOf(list).y, lowest)
  const best = Math.max(highest, Math.min(middleOf(phone.freeArea()).y, lowest))
  const cover = coverAt(phone, best)
  // What lies under a sheet or off the screen is not on offer.
  const isOnOffer = () => isWithin(touch.viewAt({ x, y: best }), lists.at(-1) ?? view)
  return cover !== undefined && isOnOffer() && `a control behind ${cover}`
}

export function audit(phone: Phone) {
  for (const view of elementsOn(phone).filter(matters)) {
    const fault = hasNoSize(view, phone) || isClipped(view, phone) || isOutOfReach(view, phone)
    if (!fault) continue
    const { x, y, width, height } = phone.screen.boxOf(view)
    const place = `${Math.round(width)}x${Math.round(height)} at ${Math.round(x)},${Math.round(y)}`
    phone.faults.add(`${fault}: ${describe(view)}, ${place}`)
  }
}
