import { Fragment, useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { actionCreators } from '@/extensions/customFields/actions'
import { customFieldDisplaysByType } from '@/extensions/customFields/displays'
import { isFilled, selectCustomFieldsFromEntity } from '@/extensions/customFields/selectors'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { translate } from '@/localisation/translate'
import type { CustomFieldContext, CustomFieldValue } from '@/records/types/customFields'
import { Divider } from '@/ui/bars/Divider'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Tints } from '@/ui/tokens/tints'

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
  const { error } = useDefinitions(context)
  const selectRows = useMemo(
    () => selectCustomFieldsFromEntity({ customFields, entityId, context }),
    [customFields, entityId, context],
  )
  // The service may know types that this version doesn't.
  const rows = useSelector(selectRows).filter(({ type }) => Object.hasOwn(customFieldDisplaysByType, type))
  const hasFailed = Boolean(error) && customFields?.some(({ value }) => isFilled(value))
  if (rows.length === 0 && !hasFailed) return null

  const title = translate('general.custom_fields')
  // The linked records were given up together with the definitions. Asking for them brings both.
  const retry = () => dispatch(actionCreators.fetchCustomFieldDetails({ fields: customFields, entityId, context }))
  return (
    <SectionComponent>
      <SectionComponent.DetailHeader>
        <SectionComponent.DetailHeaderTitle>{title}</SectionComponent.DetailHeaderTitle>
        {onEditPress && (
          <ActionButton
            accessibilityLabel={`${translate('work_orders.edit')} ${title}`}
            icon={icons.edit}
            onPress={() => onEditPress('customFields')}
            style={styles.edit}
          />
        )}
      </SectionComponent.DetailHeader>
      <SectionComponent.Content>
        {hasFailed && <LoadFailedLine error={error} onRetry={retry} />}
        {rows.map(({ id, type, label, value }, place) => {
          const Display = customFieldDisplaysByType[type]
          return (
            <Fragment key={id}>
              <Display label={label} value={value} />
              {place < rows.length - 1 && <Divider />}
            </Fragment>
          )
        })}
      </SectionComponent.Content>
    </SectionComponent>
  )
}

const styles = StyleSheet.create({
  edit: { backgroundColor: Tints.transparent },
})
