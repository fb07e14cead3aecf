import { type ImageSourcePropType, StyleSheet } from 'react-native'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { Tints } from '@/ui/tokens/tints'

interface RowButtonProps {
  icon: ImageSourcePropType
  color: string
  /** A screen reader says both: a form has several such buttons. */
  action: string
  subject?: string
  atEnd?: boolean
  onPress: () => void
}

/** A button beside a row's own touch area, never inside it: a screen reader can't reach a button within a button. */
export const RowButton = ({ action, subject, atEnd, ...button }: RowButtonProps) => (
  <ActionButton
    {...button}
    accessibilityLabel={subject ? `${action}: ${subject}` : action}
    small
    style={[styles.button, atEnd ? styles.atEnd : styles.atStart]}
  />
)

const styles = StyleSheet.create({
  button: { width: 44, height: 44, backgroundColor: Tints.transparent },
  atStart: { marginLeft: 6 },
  atEnd: { marginRight: 6 },
})
