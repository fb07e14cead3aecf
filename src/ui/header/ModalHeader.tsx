import { type ReactNode, useRef } from 'react'
import { translate } from '@/localisation/translate'
import { DOUBLE_PRESS_MS } from '@/platform/doublePress'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { Header as HeaderCompound } from './Header'
import { TitleBar } from './TitleBar'

interface ModalHeaderProps {
  title?: string
  subtitle?: string
  /** Shows "Save". While the promise that it may return is pending, further presses don't save again. */
  onSave?: () => unknown
  /** From a caller that knows when its save runs and lets no second one through: every press then reaches it. */
  isSaving?: boolean
  /** Stands in red in place of "Save", where saving would remove something. */
  removeText?: string
  /** Without it "Cancel" closes the modal. */
  onCancel?: () => void
  /** Buttons of its own, for a screen that saves nothing. */
  children?: ReactNode
}

/** The bar of every add, edit and choose modal: "Cancel", the title and, where there is something to save, "Save". */
export function Header({ title, subtitle, onSave, isSaving, removeText, onCancel, children }: ModalHeaderProps) {
  const close = useCloseScreen()
  const saveOnce = useSaveOnce()
  return (
    <TitleBar
      light
      left={
        <HeaderCompound.TextButton
          secondary
          title={translate('cancel')}
          onPress={() => (onCancel ? onCancel() : close())}
        />
      }
      title={title}
      subtitle={subtitle}
    >
      {onSave ? (
        <HeaderCompound.TextButton
          title={removeText ?? translate('navigator.button.save')}
          destructive={removeText !== undefined}
          disabled={isSaving}
          onPress={() => (isSaving === undefined ? saveOnce(onSave) : onSave())}
        />
      ) : (
        children
      )}
    </TitleBar>
  )
}

function useSaveOnce() {
  const last = useRef({ time: -Infinity, isPending: false })
  return (save: () => unknown) => {
    const time = performance.now()
    if (last.current.isPending || time - last.current.time < DOUBLE_PRESS_MS) return
    last.current.time = time
    const result = save()
    if (!(result instanceof Promise)) return
    last.current.isPending = true
    void result.finally(() => {
      last.current.isPending = false
    })
  }
}
