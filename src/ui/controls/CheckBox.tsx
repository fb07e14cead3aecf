import { useState } from 'react'
import { TickBox } from './TickBox'

export interface CheckBoxProps {
  checked?: boolean
  readonly?: boolean
  onChange?: (checked: boolean) => void
  accessibilityLabel?: string
}

/** A square tick box with a state of its own, which takes `checked` whenever its parent draws it again. */
export function CheckBox(props: CheckBoxProps) {
  const { checked, readonly = false, onChange, accessibilityLabel } = props
  const [isChecked, setIsChecked] = useState(checked === true)
  // React hands over a new object at each drawing by the parent, and the same one after a change of the own state.
  const [seenProps, setSeenProps] = useState(props)
  if (props !== seenProps) {
    setSeenProps(props)
    if (typeof checked === 'boolean') setIsChecked(checked)
  }
  return (
    <TickBox
      role="checkbox"
      radius={5}
      checked={isChecked}
      readonly={readonly}
      accessibilityLabel={accessibilityLabel}
      onPress={() => {
        onChange?.(!isChecked)
        setIsChecked(!isChecked)
      }}
    />
  )
}
