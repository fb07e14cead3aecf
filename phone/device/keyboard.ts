import type { Phone } from './phone'
import type { View } from './views'

/** The focus, and a keyboard that lies over the app on both systems: the window keeps its size. */
export class Keyboard {
  isUp = false
  field?: View
  private changes = 0

  constructor(private readonly phone: Phone) {}

  get top() {
    const { height, keyboardHeight } = this.phone.model
    return height - keyboardHeight
  }

  focus(field: View) {
    const { fabric, clock, touch } = this.phone
    if (this.field !== field) {
      if (this.field) fabric.fire(this.field, 'topBlur')
      this.field = field
      fabric.fire(field, 'topFocus')
    }
    this.show(true)
    // The system brings the field into sight, once the app has made room.
    clock.after(150, () => this.field === field && touch.reveal(field))
  }

  blur(field: View) {
    if (this.field !== field) return
    this.letGo()
    this.phone.fabric.fire(field, 'topBlur')
    this.phone.fabric.fire(field, 'topEndEditing', { text: field.props.text ?? '' })
  }

  dropLostFocus() {
    if (this.field && !this.phone.screen.isMounted(this.field)) this.letGo()
  }

  setText(field: View, text: string) {
    const event = { text: text.slice(0, field.props.maxLength), eventCount: ++this.changes }
    this.phone.fabric.fire(field, 'topChange', event, 'discrete')
  }

  pressReturn(field: View) {
    const { submitBehavior, text = '' } = field.props
    if (submitBehavior === 'newline') return this.setText(field, `${text}\n`)
    this.phone.fabric.fire(field, 'topSubmitEditing', { text }, 'discrete')
    if (submitBehavior === 'blurAndSubmit') this.blur(field)
  }

  show(isUp: boolean) {
    if (this.isUp === isUp) return
    this.isUp = isUp
    const { phone } = this
    const { width, height, bars, keyboardHeight } = phone.model
    // Android measures without its own bars.
    const { top, bottom } = phone.platform === 'android' ? bars : { top: 0, bottom: 0 }
    const place = isUp
      ? { screenY: this.top, height: keyboardHeight - bottom }
      : { screenY: height - top - bottom, height: 0 }
    const event = { easing: 'keyboard', duration: 0, endCoordinates: { screenX: 0, width, ...place } }
    if (phone.platform === 'ios') phone.emit(isUp ? 'keyboardWillShow' : 'keyboardWillHide', event)
    phone.emit(isUp ? 'keyboardDidShow' : 'keyboardDidHide', event)
    phone.noteChange()
  }

  /** The keyboard stays for a field that takes over at once. */
  private letGo() {
    this.field = undefined
    this.phone.clock.after(10, () => this.field ?? this.show(false))
  }
}
