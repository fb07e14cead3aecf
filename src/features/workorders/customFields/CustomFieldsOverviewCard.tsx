/*
 * Draws the card of one custom section from the answered fields that the store has for it. A lone
 * field without a group becomes a plain value card that opens its editor when pressed; otherwise
 * each field is a cell in an editable card. Both forms take their text, chips, avatar and actions
 * from one hook, so a value is worked out the same way in either.
 */
import { StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Chips, LinkedAvatar } from '@/extensions/customFields/parts'
import { optionsOf, recordOf, valueText } from '@/extensions/customFields/types'
import { CardChevron, CollapsableText, ValueCard } from '@/ui/sheet/PullSheetCard'
import { CardCell } from '@/features/workorders/cards/CardCell'
import { EditableCard } from '@/features/workorders/cards/ListCard'
import { actionCreators } from '@/features/workorders/customFields/actions'
import {
  customFieldsByGroupSelectorFactory,
  customFieldValueSelectorFactory,
} from '@/features/workorders/customFields/selectors'
import { getSectionName } from '@/features/workorders/customFields/fields'
import type { CustomSection } from '@/features/workorders/draft/types'
import type { CustomFieldDefinition } from '@/records/types/customFields'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { Metrics } from '@/ui/tokens/metrics'

/** A group of custom fields, or one field that belongs to none. */
export function CustomFieldsOverviewCard({ section }: { section: CustomSection }) {
  const fields = useSelectorFor(customFieldsByGroupSelectorFactory, section)
  // Two fields without a group that are both labelled "Note" fall into the section custom:Note, so
  // the count is 2 and they take the list below.
  const [first] = fields
  // Fields without a group that have one label share a card too, and each must be within reach.
  if (first && !first.group && fields.length === 1) return <SingleFieldCard field={first} />
  // The last cell has no border: of three fields, places 0 and 1 get one.
  return (
    <EditableCard section={section} title={getSectionName(section)}>
      {fields.map((field, place) => (
        <CustomField key={field.id} field={field} hasBorder={place < fields.length - 1} />
      ))}
    </EditableCard>
  )
}

function useField(customField: CustomFieldDefinition) {
  const dispatch = useDispatch()
  const { id, type } = customField
  const value = useSelector(customFieldValueSelectorFactory(id))
  // The selector has already swapped a reference for its record, which is why recordOf can find
  // one here. A product still shows its name as text but gets no avatar.
  const record = type === 'product' ? undefined : recordOf(value)
  return {
    text: valueText(type, value),
    chips: Array.isArray(value) ? <Chips isSmall options={optionsOf(value)} /> : undefined,
    avatar: record && (
      <View aria-hidden style={styles.avatar}>
        <LinkedAvatar type={type} record={record} />
      </View>
    ),
    // The service gives these numbers out.
    edit: type === 'auto_increment' ? undefined : () => dispatch(actionCreators.editCustomField({ customField })),
    // Goes out as a request of its own; the flow turns it into an update with null.
    remove: () => dispatch(actionCreators.deleteCustomField.request(customField)),
  }
}

/**
 * Without edit the card has no press handler and shows no chevron. It leaves out the hook's
 * removal, which only the cells offer.
 */
function SingleFieldCard({ field }: { field: CustomFieldDefinition }) {
  const { text, chips, avatar, edit } = useField(field)
  return (
    <ValueCard title={field.label} onPress={edit}>
      <View style={styles.row}>
        {avatar}
        <View style={styles.value}>{chips ?? <CollapsableText text={text} />}</View>
        {edit && <CardChevron />}
      </View>
    </ValueCard>
  )
}

function CustomField({ field, hasBorder }: { field: CustomFieldDefinition; hasBorder: boolean }) {
  const { text, chips, avatar, edit, remove } = useField(field)
  return (
    <CardCell name={field.label} avatar={avatar} border={hasBorder && 'wide'} onPress={edit} onDelete={remove}>
      <CardCell.SubTitle>{field.label}</CardCell.SubTitle>
      {chips ?? <CardCell.Title>{text}</CardCell.Title>}
    </CardCell>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  value: { flex: 1 },
  avatar: { marginLeft: -Metrics.gridSize, marginRight: 12 },
})
