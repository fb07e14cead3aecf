import { useMemo } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/extensions/customFields/actions'
import { customFieldDisplaysByType } from '@/extensions/customFields/displays'
import { isFilled, selectCustomFieldsFromEntity, selectLinksError } from '@/extensions/customFields/selectors'
import { isReference } from '@/extensions/customFields/types'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { translate } from '@/localisation/translate'
import type { CustomFieldContext, CustomFieldValue } from '@/records/types/customFields'
import { DetailSection } from '@/ui/detail/DetailSection'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'

interface CustomFieldsProps {
  context: CustomFieldContext
  entityId: string
  /** The record's `custom_fields`. */
  customFields: readonly CustomFieldValue[] | null | undefined
  /** Gets the name under which a form knows the section. Without it there is no edit button. */
  onEditPress?: (section: 'customFields') => void
}

/** The filled custom fields of a record, as a section of its detail screen. It asks for their definitions itself. */
export function CustomFields({ context, entityId, customFields, onEditPress }: CustomFieldsProps) {
  const dispatch = useDispatch()
  const definitions = useDefinitions(context)
  const linksError = useSelector((state: RootState) => selectLinksError(state, entityId))
  const selectRows = useMemo(
    () => selectCustomFieldsFromEntity({ customFields, entityId, context }),
    [customFields, entityId, context],
  )
  // The service may know types that this version doesn't.
  const rows = useSelector(selectRows).filter(({ type }) => Object.hasOwn(customFieldDisplaysByType, type))
  const error = definitions.error ?? linksError
  const isMissed = definitions.error ? isFilled : isReference
  const hasFailed = Boolean(error) && customFields?.some(({ value }) => isMissed(value))
  const isAwaited = !definitions.areLoaded && !hasFailed && customFields?.some(({ value }) => isFilled(value))
  // Asking for the linked records brings the definitions too.
  const retry = () => dispatch(actionCreators.fetchCustomFieldDetails({ fields: customFields, entityId, context }))
  return (
    <DetailSection
      title={translate('general.custom_fields')}
      onEditPress={onEditPress && (() => onEditPress('customFields'))}
    >
      {hasFailed && <LoadFailedLine error={error} onRetry={retry} />}
      {isAwaited && <SpinnerRow />}
      {rows.map(({ id, type, label, value }) => {
        const Display = customFieldDisplaysByType[type]
        return <Display key={id} {...{ label, type, value }} />
      })}
    </DetailSection>
  )
}
