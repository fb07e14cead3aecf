/*
 * Shows the chosen gender as a row and offers the three options in an action sheet, each of which
 * writes its own value to the form.
 */
import { icons } from '@/common/assets/images'
import type { FieldProps } from '@/forms/kit/types'
import { SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import { showActionSheet } from '@/platform/dialogs'
import { genderTypes } from '@/records/contacts/gender'
import type { Gender } from '@/records/types/people'

const { MALE, FEMALE, UNKNOWN } = genderTypes

/**
 * The translations need an entry under `gender.` for each value.
 */
const nameOf = (gender: Gender) => translate(`gender.${gender}`)

export function GenderSelection({ label, value, onChange }: FieldProps<Gender>) {
  const open = () =>
    showActionSheet({
      title: label,
      options: [MALE, FEMALE, UNKNOWN].map((gender) => ({ text: nameOf(gender), onPress: () => onChange(gender) })),
      cancelText: translate('alert.cancel'),
    })
  // A missing or unfamiliar value reads as unknown; the form value itself is left alone.
  return (
    <SelectRow
      label={label}
      text={nameOf(value === MALE || value === FEMALE ? value : UNKNOWN)}
      icon={icons.chevronDown}
      onPress={open}
    />
  )
}
