/*
 * Puts the fields together in one working form. `formOf` ties field names to `Values`,
 * `FormScreen` receives the starting values and the handlers, and a submit stores the values in
 * state, which draws them as JSON below the sections. Cancelling clears that state, and the output
 * goes with it. `Reference` follows another value of the form to decide whether its own field is
 * there.
 */
import { useState } from 'react'
import type { Money } from '@/records/types/common'
import { Example } from '@/ui/gallery/Example'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta } from '@/ui/text/typography'
import { DateTimeRangeDecorator, type RangeValues } from '../decorators'
import { DateRangePicker } from '../fields/DateRangePicker'
import { DurationField, type DurationValue } from '../fields/DurationField'
import { NumberField } from '../fields/NumberField'
import { PriceField } from '../fields/PriceField'
import { Stepper } from '../fields/Stepper'
import { SwitchField } from '../fields/SwitchField'
import { TextField } from '../fields/TextField'
import { formOf } from '../formOf'
import { FormScreen } from '../FormScreen'
import { FormSection } from '../FormSection'
import { KeyboardType } from '../keyboard'
import { validateEmailAddress } from '../validation/validators'

/**
 * `starts_at` and `ends_at` come from `RangeValues`. The optional texts may be missing at the
 * start; `TextField` shows a missing value as empty.
 */
interface Values extends RangeValues {
  title: string
  isOrdered: boolean
  reference?: string
  email?: string
  number: string | null
  price: Money | null
  count: number
  duration: DurationValue
  remarks?: string
  signed_by: string
}

const { Field, useValue } = formOf<Values>()

/**
 * Built once, outside the component, so the redraw after a save hands over the same object.
 */
const initialValues: Values = {
  title: 'Boiler service',
  isOrdered: false,
  number: null,
  price: { amount: 12.5, currency: 'USD' },
  count: 1,
  duration: { hours: 1, minutes: 30 },
  starts_at: new Date(2026, 4, 12, 10),
  ends_at: new Date(2026, 4, 12, 11),
  signed_by: 'Lotte Maes',
}

/** A whole form, which shows what "Save" would send. With "?at=notes" in its address it opens at that section. */
export function SampleForm() {
  const [saved, setSaved] = useState<Values>()
  // Where there is no `location`, the search is empty, `get` gives null and `openAt` becomes
  // undefined. In the JSON, dates stand in UTC: 10:00 in a zone two hours ahead reads 08:00.
  return (
    <FormScreen
      title="Visit"
      initialValues={initialValues}
      decorators={[DateTimeRangeDecorator]}
      openAt={new URLSearchParams(globalThis.location?.search).get('at') ?? undefined}
      onSubmit={setSaved}
      onCancel={() => setSaved(undefined)}
    >
      <FormSection>
        <Field name="title" as={TextField} label="Title" required />
        <Field name="isOrdered" as={SwitchField} label="Ordered" />
        <Reference />
        <Field
          name="email"
          as={TextField}
          label="E-mail"
          keyboardType={KeyboardType.EMAIL}
          validate={validateEmailAddress}
        />
      </FormSection>
      <FormSection title="Amounts">
        <Field name="number" as={NumberField} label="Number" isNegativeAllowed />
        <Field name="price" as={PriceField} label="Price" />
        <TableCell>
          <Field name="count" as={Stepper} />
        </TableCell>
      </FormSection>
      <FormSection title="Time">
        <Field name="duration" as={DurationField} label="Duration" />
        <DateRangePicker />
      </FormSection>
      <FormSection title="Notes" name="notes">
        <Field name="remarks" as={TextField} label="Remarks" multiline />
        <Field name="signed_by" as={TextField} label="Signed by" required />
      </FormSection>
      {saved ? (
        <Example name="Saved" row>
          <Meta role="status" numberOfLines={0}>
            {JSON.stringify(saved, null, 1)}
          </Meta>
        </Example>
      ) : null}
    </FormScreen>
  )
}

/**
 * A component of its own, because `useValue` needs the form that `FormScreen` provides around it.
 * It reads a plain boolean, so typing in other fields doesn't redraw it.
 */
const Reference = () =>
  useValue(({ isOrdered }) => isOrdered) ? <Field name="reference" as={TextField} label="Reference" required /> : null
