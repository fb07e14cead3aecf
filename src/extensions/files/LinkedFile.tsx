/*
 * Shows one linked file as a row with an icon for its type, its name and its date, and asks for it
 * to be opened on a press. The row keeps track of its own request: a spinner shows while it is
 * pending, and a failure ends in a toast. The downloading and showing are left to the flow that
 * answers openFile.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { actionCreators as toastActions } from '@/core/toasts/actions'
import { dateToShortDateString, isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { Spinner } from '@/ui/feedback/Spinner'
import { useRequest } from '@/ui/kit/useRequest'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { actionCreators, type OpenFile } from './actions'

/** A press downloads the file and shows it in the viewer that is made for it. */
export const LinkedFile = memo(function LinkedFile({ subject, file, ...place }: OpenFile & RowPlace) {
  const dispatch = useDispatch()
  const open = useRequest(actionCreators.openFile, undefined, () => {
    dispatch(toastActions.showToast({ title: translate('file.open_failed') }))
  })
  return (
    <SectionRow {...place}>
      <TableCell onPress={() => open.send({ subject, file })}>
        <TableCell.Icon icon={getFileIcon(file.mimeType)} iconStyle={styles.ownColours} />
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body ellipsizeMode="middle">{file.name}</Body>
          </TableCell.Title>
          <TableCell.Subtitle>
            <Meta>{dateToShortDateString(isoToDate(file.updatedAt))}</Meta>
          </TableCell.Subtitle>
        </TableCell.TitleGroup>
        {open.isPending && <Spinner color={Tints.mint} style={styles.busy} />}
      </TableCell>
    </SectionRow>
  )
})

/**
 * The comparison is exact, so other images, such as image/webp, and a type with parameters behind
 * it get the general icon.
 */
function getFileIcon(mimeType: string) {
  switch (mimeType) {
    case 'application/vnd.ms-excel':
    case 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet':
      return icons.excel
    case 'application/msword':
    case 'application/vnd.openxmlformats-officedocument.wordprocessingml.document':
      return icons.word
    case 'application/pdf':
      return icons.pdf
    case 'image/jpeg':
    case 'image/png':
    case 'image/gif':
      return icons.image
    default:
      return icons.other
  }
}

/**
 * In a list of styles a later undefined tintColor still replaces an earlier colour, so the icon
 * can keep the colours of its image. Without the key an earlier tint would stay.
 */
const styles = StyleSheet.create({
  ownColours: { tintColor: undefined },
  busy: { marginHorizontal: Metrics.gridSize },
})
