/*
 * Flattens the view tree into a list of elements in tree order, and derives from each view the
 * role, name and text by which locators and matchers pick it. While a system dialog is open, a
 * small tree of SystemViews is built from it and takes the place of the app's tree. That tree is
 * new on each call, so its views can't be compared between calls.
 */
import type { SystemDialog } from '../device/dialogs'
import { readPdf } from '../device/files'
import type { Phone } from '../device/phone'
import { isAway, isInput, isPdf, isText, type Props, textOfNode, View } from '../device/views'

/** The screen as a screen reader finds it. */

/** A dialog of the system, or a part of one. It has no place on the screen. */
export class SystemView extends View {
  constructor(
    props: Props,
    readonly press?: () => void,
  ) {
    super('System')
    this.props = props
  }
}

function viewOfDialog(phone: Phone, dialog: SystemDialog) {
  const { role, title, message, buttons } = dialog
  const view = new SystemView({ role, accessibilityLabel: title || message })
  view.children = [
    ...[title, message].filter(Boolean).map((text) => new SystemView({ text })),
    ...buttons.map(
      ({ text, press }) =>
        new SystemView({ role: role === 'menu' ? 'menuitem' : 'button', text }, () => closeDialog(phone, press)),
    ),
  ]
  return view
}

/**
 * The dialog goes before the answer runs, so one that the answer opens is not popped in its place.
 */
export function closeDialog(phone: Phone, answer: () => void) {
  phone.dialogs.pop()
  phone.enter(answer)
}

const isHidden = (view: View) =>
  isAway(view) ||
  view.props.importantForAccessibility === 'no-hide-descendants' ||
  view.props.accessibilityElementsHidden === true

function withAllInside(view: View, found: View[] = []): View[] {
  if (isHidden(view)) return found
  found.push(view)
  for (const child of view.children) withAllInside(child, found)
  return found
}

/**
 * Leaves out the view itself, so a search inside an element doesn't find that element.
 */
export const elementsIn = ({ children }: View) => children.flatMap((child) => withAllInside(child))

/** In the order of the tree. A dialog of the system hides the app. */
export function elementsOn(phone: Phone) {
  phone.screen.layOut()
  const dialog = phone.dialogs.at(-1)
  return dialog ? withAllInside(viewOfDialog(phone, dialog)) : elementsIn(phone.screen.root)
}

export const hasOwnText = (view: View) => isText(view) || (view instanceof SystemView && view.props.text !== undefined)

const tidy = (text: string) => text.replace(/\s+/g, ' ').trim()

/**
 * Skips only children that are away, whereas nameOf also skips those hidden from accessibility.
 * Parts are joined without a space, those of a name with one.
 */
export function textOf(view: View): string {
  if (isPdf(view)) return readPdf(String(view.props.path)) ?? ''
  if (hasOwnText(view)) return isText(view) ? textOfNode(view.node) : String(view.props.text)
  return view.children
    .filter((child) => !isAway(child))
    .map(textOf)
    .join('')
}

/**
 * A label wins over everything inside, even if it is empty. "Home, tab, 2 of 5" becomes "Home".
 */
export function nameOf(view: View): string {
  const { accessibilityLabel, placeholder = '' } = view.props
  // iOS adds its place to the name of a tab.
  if (accessibilityLabel !== undefined) return accessibilityLabel.replace(/, tab, \d of \d$/, '')
  if (isInput(view)) return placeholder
  if (hasOwnText(view)) return textOf(view)
  return tidy(
    view.children
      .filter((child) => !isHidden(child))
      .map(nameOf)
      .join(' '),
  )
}

const WEB_ROLES: Record<string, string> = { header: 'heading', image: 'img', imagebutton: 'button' }

export function roleOf(view: View) {
  const { props } = view
  const role = props.accessibilityRole === 'tablist' ? 'tablist' : (props.role ?? props.accessibilityRole)
  // An input gets one of these two roles, whatever other role its props give.
  if (isInput(view)) return role?.startsWith('search') || props.returnKeyType === 'search' ? 'searchbox' : 'textbox'
  // On iOS the navigator makes buttons of its tabs.
  if (role === 'button' && props.accessibilityShowsLargeContentViewer) return 'tab'
  return role && (WEB_ROLES[role] ?? role)
}

export const isDisabled = ({ props }: View) => props.accessibilityState?.disabled === true

export type Wanted = string | RegExp

/** Playwright's rule for names and texts. */
export function matches(text: string, wanted: Wanted, exact = false) {
  // A pattern is tested against the tidied text, and exact has no effect on it.
  if (wanted instanceof RegExp) return wanted.test(tidy(text))
  // By default "save" fits "Save all". With exact, case and the whole text must agree, but the
  // length of a run of white space still doesn't matter.
  return exact ? tidy(text) === tidy(wanted) : tidy(text).toLowerCase().includes(tidy(wanted).toLowerCase())
}

export const describe = (view: View | undefined) =>
  view ? `${roleOf(view) ?? view.name} "${tidy(nameOf(view)).slice(0, 60)}"` : 'nothing'

/** All texts on the screen, in one line. */
export const readScreen = (phone: Phone) =>
  elementsOn(phone)
    .filter((view) => hasOwnText(view) || isInput(view))
    .map((view) => (isInput(view) ? `[${view.props.text ?? ''}]` : tidy(textOf(view))))
    .join(' | ')
