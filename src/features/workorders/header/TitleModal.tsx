/*
 * Lets the user change or remove the title of the work order in a form with a single field.
 * Submitting and removing both go through the same `save`, so the form shows the progress of
 * either, and removing is simply saving an empty title.
 */
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { RemovalButton } from '@/features/workorders/cards/RemovalButton'
import { selectTitle } from '@/features/workorders/draft/selectors'
import { useChange } from '@/features/workorders/draft/useChange'
import { actionCreators } from '@/features/workorders/header/actions'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { translate } from '@/localisation/translate'

const { Field } = formOf<{ title: string }>()

export function TitleModal() {
  // Holds on to the title from the first render, so a change in the store does not touch what is
  // being typed. The selector still runs at each render, as a hook must.
  const [initialValues] = useState({ title: useSelector(selectTitle) ?? '' })
  // Follows the field and not the saved title: the removal button goes as soon as the text is
  // emptied.
  const [hasText, setHasText] = useState(initialValues.title !== '')
  const save = useChange(actionCreators.setTitle)
  const label = translate('work_orders.work_order_title')
  return (
    <FormScreen
      title={label}
      initialValues={initialValues}
      status={save}
      onSubmit={({ title }) => save.send({ title })}
      bottom={
        <RemovalButton
          isVisible={hasText}
          title={translate('work_orders.remove_title')}
          onPress={() => save.send({ title: '' })}
        />
      }
    >
      <FormSection>
        <Field
          name="title"
          as={TextField}
          label={label}
          returnKeyType="done"
          afterChange={(text) => setHasText(text !== '')}
        />
      </FormSection>
    </FormScreen>
  )
}
