import { createContext, type ReactNode, use, useLayoutEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { keepOutOfReach, liftCursor } from '@/platform/focus'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { useIsScreenOpen } from '@/ui/navigation/useIsScreenOpen'

const LockContext = createContext(false)

/** For what a hardware keyboard, or a picker that was opened before, could still change. */
export const useIsLocked = () => use(LockContext)

interface LockableProps {
  isLocked: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * What a running save has sent. While it is locked, neither a finger, a key nor a screen reader changes anything in it,
 * and it looks so. Afterwards the cursor is where it was, unless the save has closed the screen.
 */
export function Lockable({ isLocked, style, children }: LockableProps) {
  const view = useRef<View>(null)
  const putCursorBack = useRef<() => void>(undefined)
  const isOpen = useIsScreenOpen()
  const isInFront = useIsScreenInFront()
  useLayoutEffect(() => {
    if (!isLocked) return
    putCursorBack.current = liftCursor(view.current)
    return keepOutOfReach(view.current)
  }, [isLocked])
  useLayoutEffect(() => {
    if (isLocked || !isInFront || !isOpen()) return
    putCursorBack.current?.()
    putCursorBack.current = undefined
  }, [isLocked, isInFront, isOpen])
  return (
    <LockContext value={isLocked}>
      <View ref={view} aria-hidden={isLocked} style={[style, isLocked && styles.locked]}>
        {children}
      </View>
    </LockContext>
  )
}

const styles = StyleSheet.create({
  locked: { opacity: 0.5, pointerEvents: 'none' },
})
