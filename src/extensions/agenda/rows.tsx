/*
 * Draws the rows of an agenda: a general row of title, note and badge, and one for calendar events
 * that works out the note and the badge from the event and leaves the drawing to the first. The
 * clock is read while an event row is drawn, so its badge changes at the next drawing and not by
 * itself.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { translate } from '@/localisation/translate'
import type { CalendarEvent } from '@/records/types/calendar'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { getEventStatus, getTimeSlot } from './eventTimes'

/** What the overview hands to each of its rows. */
export interface AgendaRowPlace extends RowPlace {
  /**
   * Gets the id of the row, so one function can serve a whole list. A new function at each drawing
   * would undo the memo of AgendaRow.
   */
  onPress: (id: string) => void
}

interface AgendaRowProps extends AgendaRowPlace {
  id: string
  /** Without one the note stands alone. */
  title?: string
  /**
   * An empty string is treated like a missing note, and the same goes for the title.
   */
  note?: string
  isDone?: boolean
  /**
   * Has no effect on a row that is done, as there is room for one badge and isDone is tested
   * first.
   */
  isNow?: boolean
}

export const AgendaRow = memo(function AgendaRow(props: AgendaRowProps) {
  // What remains in place goes on to SectionRow as it came.
  const { id, title, note, isDone, isNow, onPress, ...place } = props
  return (
    <SectionRow {...place}>
      <TableCell id={id} onPress={onPress}>
        <TableCell.TitleGroup>
          {title ? (
            <TableCell.Title>
              <Body>{title}</Body>
            </TableCell.Title>
          ) : null}
          {note ? (
            <TableCell.Subtitle>
              <Meta>{note}</Meta>
            </TableCell.Subtitle>
          ) : null}
        </TableCell.TitleGroup>
        {isDone ? (
          <StatusLabel light type="mint" text={translate('communication.done')} containerStyle={styles.badge} />
        ) : isNow ? (
          <StatusLabel light type="violet" text={translate('meeting.busy')} containerStyle={styles.badge} />
        ) : null}
      </TableCell>
    </SectionRow>
  )
})

/**
 * Leaves out note and isNow, which EventRow derives itself. It asks for the status without saying
 * whether the event is completed, which is enough because isNow doesn't depend on that.
 */
type EventRowProps = AgendaRowPlace & Pick<AgendaRowProps, 'title' | 'isDone'> & { event: CalendarEvent }

/** With its hours, and "Now" while it goes on. */
export const EventRow = ({ event, ...row }: EventRowProps) => (
  <AgendaRow {...row} id={event.id} note={getTimeSlot(event)} isNow={getEventStatus(event).isNow} />
)

const styles = StyleSheet.create({
  badge: { marginHorizontal: Metrics.gridSize },
})
