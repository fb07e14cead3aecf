/*
 * Lists the files linked to one subject, page by page, below a heading row, or shows a picture
 * with a message when there are none. The rows come from selectors made for that subject, and each
 * row opens its own file. When the list is no longer in front it announces that opening must stop,
 * so that a running download doesn't bring up a viewer elsewhere.
 */
import { useEffect, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { EmptyView } from '@/ui/feedback/EmptyMessage'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { useEdges } from '@/ui/pagedList/useEdges'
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
  // The selectors are kept for as long as the subject is the same object; a parent that passes a
  // new object at each render has them made again each time.
  const list = usePagedList(useMemo(() => filesOfSubjectSelectorFactory(subject), [subject]))
  // Not over another screen, on which the user may be typing.
  const isInFront = useIsScreenInFront()
  // All the work is in the cleanup, which runs when the screen leaves the front, when the subject
  // changes and at unmount, with the subject it was made for. Behind another screen there is no
  // cleanup, so one departure gives one stopOpening.
  useEffect(
    () => (isInFront ? () => void dispatch(actionCreators.stopOpening(subject)) : undefined),
    [dispatch, isInFront, subject],
  )
  return (
    <PagedSectionList
      {...list}
      ignoresTabletMode
      header={list.state === 'ready' ? <Heading /> : undefined}
      renderRow={(file, place) => (
        <View style={place.isLast && styles.last}>
          <LinkedFile subject={subject} file={file} {...place} isFirst={false} />
        </View>
      )}
      empty={<NoFiles />}
    />
  )
}

/** The top of the card that the rows make. */
function Heading() {
  const edges = useEdges({ ignoresTabletMode: true, isFlat: true })
  // First but not last, while the file rows are told they aren't first: together they read as one
  // card.
  return (
    <View style={styles.apart}>
      <SectionRow isFirst isLast={false} edges={edges}>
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

const styles = StyleSheet.create({
  apart: { marginTop: 2 * Metrics.gridSize },
  // It can be scrolled out from under the floating button, which stays.
  last: { marginBottom: isAndroidLook ? 9 * Metrics.gridSize : 0 },
})
