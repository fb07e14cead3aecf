/*
 * Shows the tags as chips above a row that opens the tag picker. Taking a chip off and saving in
 * the picker both report a whole new list through `onChange`; the component holds no state of its
 * own.
 */
import { StyleSheet, View } from 'react-native'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { Label } from '@/ui/labels/ChipLabel'
import { Metrics } from '@/ui/tokens/metrics'
import { FormSection } from '../FormSection'
import { FieldFrame } from '../kit/FieldFrame'
import type { Binding } from '../kit/types'
import { AddRow } from './SelectRow'

/** A section of its own, "linkedTags": the tags of a record, each of which can be taken off. */
export function LinkedTags({ value, onChange }: Binding<readonly string[], string[]>) {
  // A missing value counts as an empty list, which hides the chips and changes the text of the add
  // row.
  const tags = value ?? []
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_TAGS_SELECT,
      params: { linkedTags: tags, onSave: onChange },
    })
  // Tags are removed by their text, so duplicates go together: taking "a" off "a, b, a" leaves
  // "b". The index in the key keeps such duplicates apart while they are drawn.
  return (
    <FormSection name="linkedTags" title={translate('contact.tags')}>
      {tags.length > 0 && (
        <FieldFrame>
          <View style={styles.chips}>
            {tags.map((tag, index) => (
              <Label key={`${index} ${tag}`} onDelete={() => onChange(tags.filter((other) => other !== tag))}>
                {tag}
              </Label>
            ))}
          </View>
        </FieldFrame>
      )}
      <AddRow text={translate(tags.length > 0 ? 'contact.add_more' : 'contact.add_tag')} onPress={open} />
    </FormSection>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', padding: 2 * Metrics.gridSize, paddingTop: 0 },
})
