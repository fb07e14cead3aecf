import { useLayoutEffect, useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { useSelector } from 'react-redux'
import { CustomFieldEditor, customFieldEditorsByType, validatorFor } from '@/extensions/customFields/editors'
import { selectBlankCustomFields } from '@/extensions/customFields/selectors'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { translate } from '@/localisation/translate'
import { type CustomFieldRow, type CustomFieldsInForm, nameOfCustomField } from '@/records/kit/customFields'
import type { CustomFieldContext } from '@/records/types/customFields'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { Spinner } from '@/ui/feedback/Spinner'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const { useForm } = formOf<{ customFields?: CustomFieldsInForm }>()
const { Field } = formOf<{ customFields: CustomFieldsInForm }>()

/**
 * The custom fields of a form, as its section "customFields". It asks for their definitions; the rest of the form
 * doesn't wait for them. An edit starts from `customFieldsInForm`, and a new record gets its blank fields here.
 */
export function EditableCustomFields({ context }: { context: CustomFieldContext }) {
  const { areLoaded, error, retry } = useDefinitions(context, { once: true })
  const selectBlanks = useMemo(() => selectBlankCustomFields(context), [context])
  const blanks = useSelector(selectBlanks)
  useKnownFieldsOnly(blanks)
  const shown = blanks?.filter(({ type }) => customFieldEditorsByType[type]) ?? []
  if (areLoaded && shown.length === 0) return null

  return (
    <FormSection name="customFields" title={translate('general.custom_fields')}>
      {error ? <LoadFailedLine error={error} onRetry={retry} /> : null}
      {!areLoaded && !error ? <Spinner color={Tints.teal} style={styles.spinner} /> : null}
      {shown.map((blank) => (
        <Field
          key={blank.id}
          name={`customFields.${nameOfCustomField(blank.id)}`}
          as={CustomFieldEditor}
          field={blank}
          validate={validatorFor(blank.type)}
        />
      ))}
    </FormSection>
  )
}

/** What was typed in a field that is gone goes with it: the service would refuse the save, and nobody could clear it. */
function useKnownFieldsOnly(blanks: readonly CustomFieldRow[] | undefined) {
  const form = useForm()
  useLayoutEffect(() => {
    if (!blanks) return
    const { values, initialValues } = form.getState()
    const known = blanks.flatMap(({ id, value }) => {
      const name = nameOfCustomField(id)
      const field = values.customFields?.[name] ?? (initialValues?.customFields ? undefined : { id, value })
      return field ? [[name, field] as const] : []
    })
    form.change('customFields', { ...initialValues?.customFields, ...Object.fromEntries(known) })
  }, [blanks, form])
}

const styles = StyleSheet.create({
  spinner: { padding: 2 * Metrics.gridSize },
})
