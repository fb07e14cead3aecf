import { type ComponentProps, useState } from 'react'
import { translate } from '@/localisation/translate'
import { formOf } from '../formOf'
import { validateStartDateBeforeEndDate } from '../validation/validators'
import { DatePicker, readDate } from './DatePicker'
import type { DateLook } from './DatePickerField'

const { Field } = formOf<Record<string, Date | string | null>>()

/** A required end can't be cleared, so it needs the mark and no check. */
const RangeEnd = ({ isMarked, ...props }: ComponentProps<typeof DatePicker> & { isMarked: boolean }) => (
  <DatePicker {...props} required={isMarked} showsTitle />
)

interface DateRangePickerProps extends Pick<DateLook, 'pickerMode' | 'required'> {
  startDateFieldName?: string
  endDateFieldName?: string
}

/**
 * Two values of the surrounding form, a start and an end after it. With `DateTimeRangeDecorator` on the form the end
 * moves with the start. An open picker covers the screen, so there is never more than one.
 */
export function DateRangePicker(props: DateRangePickerProps) {
  const {
    startDateFieldName = 'starts_at',
    endDateFieldName = 'ends_at',
    pickerMode = 'datetime',
    required = true,
  } = props
  const [labels] = useState(() => ({
    start: { label: translate('timetracking.start_date'), timeLabel: translate('timetracking.start_hour') },
    end: { label: translate('timetracking.end_date'), timeLabel: translate('timetracking.end_hour') },
  }))
  const both = { pickerMode, isMarked: required, showError: 'always' } as const
  return (
    <>
      <Field name={startDateFieldName} as={RangeEnd} {...both} {...labels.start} />
      <Field
        name={endDateFieldName}
        as={RangeEnd}
        {...both}
        {...labels.end}
        hideBottomBorder
        validate={(end, values) =>
          validateStartDateBeforeEndDate({ startsAt: readDate(values[startDateFieldName]), endsAt: readDate(end) })
        }
      />
    </>
  )
}
