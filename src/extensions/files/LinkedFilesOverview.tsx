import { useEffect, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { EmptyView } from '@/ui/feedback/EmptyMessage'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { usePagedList } from '@/ui/pagedList/usePagedList'
import { TableCell } from '@/ui/rows/TableCell'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { actionCreators } from './actions'
import { LinkedFile } from './LinkedFile'
import { filesOfSubjectSelectorFactory } from './selectors'
import type { FileSubject } from './types'

/** What stands in the tab of `useFilesTab`, which also asks for the first page. */
export function LinkedFilesOverview({ subject }: { subject: FileSubject }) {
  const dispatch = useDispatch()
  const list = usePagedList(useMemo(() => filesOfSubjectSelectorFactory(subject), [subject]))
  // Not over another screen, on which the user may be typing.
  const isInFront = useIsScreenInFront()
  useEffect(
    () => (isInFront ? () => void dispatch(actionCreators.stopOpening(subject)) : undefined),
    [dispatch, isInFront, subject],
  )
  return (
    <PagedSectionList
      {...list}
      header={list.state === 'ready' ? <Heading /> : undefined}
      renderRow={(file, place) => <LinkedFile subject={subject} file={file} {...place} isFirst={false} />}
      empty={<NoFiles />}
    />
  )
}

/** In a wide window it is the top of the box that the rows make. */
function Heading() {
  const { hasReachedMaxWidth } = useDimensionInfo()
  return (
    <View style={hasReachedMaxWidth && styles.box}>
      <SectionRow isFirst isLast={false} isInBox={hasReachedMaxWidth}>
        <TableCell>
          <SectionComponent.DetailHeaderTitle>{translate('linked_files.overview')}</SectionComponent.DetailHeaderTitle>
        </TableCell>
      </SectionRow>
    </View>
  )
}

const NoFiles = () => (
  <EmptyView>
    <EmptyView.Icon source={emptystates.emptySearch} />
    <EmptyView.Message>{translate('empty.no_linked_files')}</EmptyView.Message>
  </EmptyView>
)

const styles = StyleSheet.create({ box: { marginTop: 2 * Metrics.gridSize } })
