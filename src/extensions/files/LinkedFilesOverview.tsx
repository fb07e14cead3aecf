import { useEffect, useMemo } from 'react'
import { useDispatch } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { EmptyView } from '@/ui/feedback/EmptyMessage'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { usePagedList } from '@/ui/pagedList/usePagedList'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { actionCreators } from './actions'
import { LinkedFile } from './LinkedFile'
import { filesOfSubjectSelectorFactory } from './selectors'
import type { FileSubject } from './types'

/** What stands in the tab of `useFilesTab`, which also asks for the first page. */
export function LinkedFilesOverview({ subject }: { subject: FileSubject }) {
  const dispatch = useDispatch()
  const list = usePagedList(useMemo(() => filesOfSubjectSelectorFactory(subject), [subject]))
  useEffect(() => () => void dispatch(actionCreators.stopOpening(subject)), [dispatch, subject])
  return (
    <PagedSectionList
      {...list}
      header={list.state === 'ready' ? <Heading /> : undefined}
      renderRow={(file, place) => <LinkedFile subject={subject} file={file} {...place} />}
      empty={<NoFiles />}
    />
  )
}

const Heading = () => (
  <SectionComponent.DetailHeader>
    <SectionComponent.DetailHeaderTitle>{translate('linked_files.overview')}</SectionComponent.DetailHeaderTitle>
  </SectionComponent.DetailHeader>
)

const NoFiles = () => (
  <EmptyView>
    <EmptyView.Icon source={emptystates.emptySearch} />
    <EmptyView.Message>{translate('empty.no_linked_files')}</EmptyView.Message>
  </EmptyView>
)
