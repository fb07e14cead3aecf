/*
 * Edits which companies a contact is linked to and the function held at each. The existing links
 * come from `companies` in the form values, and changes collect in `links`. A company that was
 * just picked gets the cursor in its function field once the form is in front again.
 */
import { useEffect, useRef, useState } from 'react'
import { LinkedCustomers } from '@/extensions/customers/LinkedCustomers'
import { contactFormSections } from '@/features/contacts/formSections'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import type { Binding, Input } from '@/forms/kit/types'
import { translate } from '@/localisation/translate'
import type { ContactFormValues } from '@/records/contacts/types'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

const { Field, useValue } = formOf<ContactFormValues>()

/** Where the contact works, and as what. */
export function LinkedCompanies() {
  const stored = useValue(({ companies }) => companies) ?? []
  const changes = useValue(({ links }) => links) ?? []
  // Never set again: it holds the changes from the first render, so earlier picks do not count as
  // new after a remount.
  const [atFirst] = useState(changes)
  // Compares objects, not contents, so a replaced entry counts as new too. The check for an
  // undefined position below narrows this to picks without a function.
  const isNew = (id: string) => changes.some((change) => change.id === id && !atFirst.includes(change))
  return (
    <Field
      name="links"
      as={LinkedCustomers}
      type="company"
      section={contactFormSections.LINKED_COMPANIES}
      title={translate('contact.linked_companies')}
      stored={stored.map(({ company, position }) => ({ id: company.id, position }))}
      addText={translate('contact.link_company')}
    >
      {({ id, position }, onChange) => (
        <FunctionField
          value={position}
          onChange={(typed) => onChange({ id, position: typed })}
          wasJustPicked={isNew(id) && position === undefined}
        />
      )}
    </Field>
  )
}

/** That of a new company takes the cursor. Not by `autoFocus`: it appears while the picker still covers the form. */
function FunctionField({ wasJustPicked, ...field }: Binding<string> & { wasJustPicked: boolean }) {
  const isInFront = useIsScreenInFront()
  const input = useRef<Input>(null)
  // Remembers the first render's answer, since the prop turns false once a position is filled in.
  const wantsCursor = useRef(wasJustPicked)
  // The wish is cleared inside the frame, not before it. If the screen loses the front first, the
  // frame is cancelled and the wish stands for the next time; once focused, the field does not
  // take the cursor again.
  useEffect(() => {
    if (!isInFront || !wantsCursor.current) return
    const frame = requestAnimationFrame(() => {
      wantsCursor.current = false
      input.current?.focus()
    })
    return () => cancelAnimationFrame(frame)
  }, [isInFront])
  return (
    <TextField {...field} label={translate('communication.function')} passRef={(own) => void (input.current = own)} />
  )
}
