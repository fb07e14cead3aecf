import { translate } from '@/localisation/translate'
import { MultiSelect } from '@/pickers/generic/MultiSelect'
import type { SelectTagsParams } from '@/pickers/params'
import { tabStatus } from '@/pickers/search/usePickerList'
import { tagList } from '@/records/tags/selectors'
import { usePagedList } from '@/ui/pagedList/usePagedList'

/** The first page came at start-up. */
export function TagsPicker({ linkedTags, onSave }: SelectTagsParams) {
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
