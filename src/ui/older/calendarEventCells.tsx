/*
 * Builds the rows for calendar events on top of `TableCell`. `TableCellCalendarEvent` adds the
 * grey label and the busy mark, and `EventCell` wraps it to turn a plain string into a styled
 * fact.
 */
import { StyleSheet } from 'react-native'
import { translate } from '@/localisation/translate'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { Tints } from '@/ui/tokens/tints'
import { TableCell, type TableCellProps } from '@/ui/older/TableCell'

/**
 * The other props are spread after the defaults, so a caller's `statusComponent` replaces the busy
 * mark. `labelStyle` is merged instead, and its colour wins over the grey.
 */
interface CalendarEventProps extends TableCellProps {
  past?: boolean
  busy?: boolean
}

/** Grey once it is over, marked while it lasts. */
export const TableCellCalendarEvent = ({ past = false, busy = false, labelStyle, ...cell }: CalendarEventProps) => (
  <TableCell
    numberOfLines={1}
    statusComponent={busy ? <StatusLabel light text={translate('meeting.busy')} /> : null}
    {...cell}
    labelStyle={[past && styles.past, labelStyle]}
  />
)

type EventProps = Omit<CalendarEventProps, 'extraInfo'> & { extraInfo?: string }

/**
 * `past` is read for the colour of the fact and still passed on inside `cell`, where it greys the
 * label. An empty or absent string makes no `ExtraInfo`.
 */
const EventCell = ({ extraInfo, ...cell }: EventProps) => (
  <TableCellCalendarEvent
    {...cell}
    extraInfo={
      extraInfo && (
        <ExtraInfo
          text={extraInfo}
          textColor={cell.past ? Tints.neutralDark : Tints.neutralDarkest}
          style={styles.extraInfo}
        />
      )
    }
  />
)

/**
 * Three names for one component, so a change for meetings also changes calls and tasks.
 */
export { EventCell as TableCellMeeting, EventCell as TableCellCall, EventCell as TableCellTask }

const styles = StyleSheet.create({
  past: { color: Tints.neutralDark },
  extraInfo: { paddingRight: 16 },
})
