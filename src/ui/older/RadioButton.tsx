import { useState } from 'react'
import { TickBox } from '@/ui/controls/TickBox'

interface RadioButtonProps {
  /** Counts when the control is first shown; from then on only presses change it. */
  checked?: boolean
  onChange?: (checked: boolean) => void
  editable?: boolean
  readonly?: boolean
  accessibilityLabel?: string
}

/** The round twin of `CheckBox`. A second press turns it off again. */
export function RadioButton(props: RadioButtonProps) {
  const { checked, onChange, editable = true, readonly, accessibilityLabel } = props
  const [isChecked, setIsChecked] = useState(checked === true)
  return (
    <TickBox
      role="radio"
      radius={12}
      checked={isChecked}
      readonly={readonly === true}
      accessibilityLabel={accessibilityLabel}
      onPress={() => {
        if (!editable) return
        onChange?.(!isChecked)
        setIsChecked(!isChecked)
      }}
    />
  )
}
