import { useLayoutEffect, useMemo, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { useSelector } from 'react-redux'
import {
  CustomFieldEditor,
  customFieldEditorsByType,
  validateCustomField,
} from '@/extensions/customFields/CustomFieldEditor'
import { isSame } from '@/core/kit/byValue'
import { selectCustomFieldsForContext, selectEditableCustomFieldsFromEntity } from '@/extensions/customFields/selectors'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { translate } from '@/localisation/translate'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { CustomFieldContext, CustomFieldInput, CustomFieldValue } from '@/records/types/customFields'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { Spinner } from '@/ui/feedback/Spinner'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** An entry whose definition isn't known is only carried along: it gets no field. */
type Rows = readonly (CustomFieldRow | CustomFieldInput)[]

const { useForm, useValue } = formOf<{ customFields?: Rows }>()
const { Field } = formOf<{ customFields: readonly CustomFieldRow[] }>()

interface EditableCustomFieldsProps {
  context: CustomFieldContext
  /** The record that is edited; none for a new one. */
  record?: { readonly custom_fields?: readonly CustomFieldValue[] | null }
}

/**
 * The custom fields of a form, as its section "customFields". It asks for their definitions, and only when those are
 * there it gives the form the value `customFields`, which `customFieldsBody` turns into a part of the request. The rest
 * of the form doesn't wait for that.
 */
export function EditableCustomFields({ context, record }: EditableCustomFieldsProps) {
  const { areLoaded, error, retry } = useDefinitions(context, { once: true })
  const isNew = !record
  const entries = record?.custom_fields
  const selectRows = useMemo(
    () => (isNew ? selectCustomFieldsForContext(context) : selectEditableCustomFieldsFromEntity(entries, context)),
    [context, entries, isNew],
  )
  const fields = useRowsInForm(useSelector(selectRows)).flatMap((row, place) =>
    'type' in row && customFieldEditorsByType[row.type] ? (
      <Field key={row.id} name={`customFields[${place}]`} as={CustomFieldEditor} validate={validateCustomField} />
    ) : (
      []
    ),
  )
  if (areLoaded && fields.length === 0) return null

  return (
    <FormSection name="customFields" title={translate('general.custom_fields')}>
      {error ? <LoadFailedLine error={error} onRetry={retry} /> : null}
      {!areLoaded && !error ? <Spinner color={Tints.teal} style={styles.spinner} /> : null}
      {fields}
    </FormSection>
  )
}

/** Hands the rows to the form. When the record or its definitions come anew, what the user has changed stays. */
function useRowsInForm(rows: Rows | undefined): Rows {
  const form = useForm()
  const former = useRef<Rows>([])
  useLayoutEffect(() => {
    if (!rows) return
    const inForm = form.getState().values.customFields ?? []
    const withChange = (row: Rows[number]) => {
      const [now, before] = [inForm, former.current].map((list) => list.find(({ id }) => id === row.id))
      return now && !isSame(now.value, before?.value) ? { ...row, value: now.value } : row
    }
    form.change('customFields', rows.map(withChange))
    former.current = rows
  }, [form, rows])
  return useValue(({ customFields }) => customFields) ?? []
}

const styles = StyleSheet.create({
  spinner: { padding: 2 * Metrics.gridSize },
})
