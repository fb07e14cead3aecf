/*
 * Lets several tags be picked, starting from those linked, and passes the result to `onSave`.
 * `useReferenceList` is called for its effect alone, while `usePagedList` supplies the rows, taken
 * from its first section.
 */
import { translate } from '@/localisation/translate'
import { MultiSelect } from '@/pickers/generic/MultiSelect'
import type { SelectTagsParams } from '@/pickers/params'
import { tabStatus } from '@/pickers/search/usePickerList'
import { firstTags, tagList } from '@/records/tags/selectors'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { usePagedList } from '@/ui/pagedList/usePagedList'

export function TagsPicker({ linkedTags, onSave }: SelectTagsParams) {
  useReferenceList(firstTags)
  const tags = usePagedList(tagList)
  return (
    <MultiSelect
      title={translate('general.choose_tags')}
      tabs={{ tags: { ...tabStatus(tags), data: tags.sections[0]?.data } }}
      selectedItems={linkedTags}
      onSave={onSave}
    />
  )
}
