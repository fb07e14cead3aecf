import { TextInput } from 'react-native'

/** A phone has no keyboard focus to keep in place. */
export const holdFocus =
  (_element: unknown): (() => void) =>
  () => {}

/** The system keeps what is hidden out of a screen reader's way. */
export const keepOutOfReach =
  (_element: unknown): (() => void) =>
  () => {}

/** Android runs commands before the changes that were drawn with them, and a disabled input takes no cursor. */
const ENABLED_AFTER_MS = 50

/** Takes the cursor out of what is being locked. Gives back what puts it where it was. */
export function liftCursor(_element: unknown): () => void {
  const input = TextInput.State.currentlyFocusedInput()
  if (!input) return () => {}
  input.blur()
  return () =>
    void setTimeout(() => {
      if (!TextInput.State.currentlyFocusedInput()) input.focus()
    }, ENABLED_AFTER_MS)
}

export const takeFocus =
  (_screen: unknown): (() => void) =>
  () => {}

/** The props of an input whose text is typed over. */
export const selectsOnFocus: object = { selectTextOnFocus: true }
