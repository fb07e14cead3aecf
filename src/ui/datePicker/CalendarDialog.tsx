/*
 * Puts the calendar, the time fields or both into a dialog, depending on `mode`. Both parts change
 * one `date` kept here, and the caller hears of it only through `onConfirm`; cancelling drops it.
 * The "Done" button and the return key both end in `confirm`, which lets nothing through while a
 * typed time is invalid.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, type View } from 'react-native'
import { dateToExtraLongDateString, dateToTimeString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { DateDialog } from '@/platform/datePicker.types'
import { DialogButtons, Layer } from '@/ui/dialogs/Layer'
import { Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { Calendar } from './Calendar'
import { type Drafts, isNoTime, TimeChoice } from './TimeChoice'

interface CalendarDialogProps extends DateDialog {
  /** For screen readers: what is picked stands at the top. */
  title?: string
}

/** Dates and times in the app's own look, for a platform that has no dialog for them. */
export function CalendarDialog({ value, mode, title, onConfirm, onCancel }: CalendarDialogProps) {
  // `value` counts only as the start; a later change of it doesn't replace what the user has
  // picked.
  const [date, setDate] = useState(value)
  // Typed text is kept here and not in `TimeChoice`, because `confirm` has to check it.
  const [drafts, setDrafts] = useState<Drafts>({})
  // Takes the date as an argument, since the calendar's return key confirms a day that isn't in
  // `date` yet.
  const confirm = (picked: Date) => {
    if (!isNoTime(drafts)) onConfirm(picked)
  }
  const cell = useRef<View>(null)
  // After the layer has taken the focus, and with it the knowledge of where to return it.
  useEffect(() => cell.current?.focus(), [])
  // The heading above a calendar. With a time alone it isn't drawn and only names the dialog where
  // `title` is missing.
  const text = mode === 'time' ? dateToTimeString(date) : dateToExtraLongDateString(date)
  return (
    <Layer role="dialog" name={title ?? text} onLeave={onCancel}>
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.content}>
        {mode !== 'time' && (
          <>
            <Title style={styles.date}>{text}</Title>
            <Calendar date={date} onChange={setDate} onConfirm={confirm} cell={cell} />
          </>
        )}
        {mode !== 'date' && (
          <TimeChoice
            drafts={drafts}
            onDrafts={setDrafts}
            date={date}
            onChange={setDate}
            onConfirm={() => confirm(date)}
            isSmall={mode === 'datetime'}
            cell={cell}
          />
        )}
      </ScrollView>
      <DialogButtons
        buttons={[
          { text: translate('cancel'), style: 'cancel', onPress: onCancel },
          { text: translate('done'), onPress: () => confirm(date) },
        ]}
        close={(then) => then?.()}
      />
    </Layer>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 0, paddingHorizontal: 2 * Metrics.gridSize },
  date: { textAlign: 'center', color: Tints.tealDarkest },
})
