/*
 * Shows the form fields side by side in the gallery, without a form around them. `Held` stands in
 * for the form where a field should react: it keeps the value and hands it back after each change.
 * Other fields get a fixed value, or none, and a handler that does nothing. On mounting, the page
 * also dispatches a sample company and user to the store, the same objects that the customer and
 * colleague fields get as their values.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { useDispatch } from 'react-redux'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators as companies } from '@/records/companies/actions'
import type { Address, AddressEntry, Money } from '@/records/types/common'
import { Example } from '@/ui/gallery/Example'
import { LinkedAddresses } from '../addresses/LinkedAddresses'
import { LocationPicker } from '../addresses/LocationPicker'
import { DatePicker } from '../fields/DatePicker'
import { DurationField, type DurationValue } from '../fields/DurationField'
import { NumberField } from '../fields/NumberField'
import { PriceField } from '../fields/PriceField'
import { Stepper } from '../fields/Stepper'
import { SwitchField } from '../fields/SwitchField'
import { TextField } from '../fields/TextField'
import { LinkedTags } from '../select/LinkedTags'
import { SelectCustomerField } from '../select/SelectCustomerField'
import { SelectDepartmentField } from '../select/SelectDepartmentField'
import { SelectMilestoneField } from '../select/SelectMilestoneField'
import { SelectProjectOrDealField } from '../select/SelectProjectOrDealField'
import { SelectUserField } from '../select/SelectUserField'
import { SelectWorkTypeField } from '../select/SelectWorkTypeField'

/**
 * `as const` keeps `type` the literal 'company' instead of any string. It also makes the object
 * and its empty lists readonly for the compiler.
 */
const company = {
  type: 'company',
  id: 'c1',
  name: 'Atelier Noord',
  telephones: [],
  emails: [],
  addresses: [],
  custom_fields: [],
} as const
const user = { id: 'u1', first_name: 'Lotte', last_name: 'Maes' }
/**
 * Serves as the value of the project field and as the project that both phase fields are given.
 */
const project = { id: 'p1', title: 'A project whose title is far too long for the one line that it has' }
/**
 * Shared by the location picker and both linked addresses. The delivery entry spreads it into a
 * new object, so "Gate 2" doesn't show up in the others.
 */
const address = { line_1: 'Dok Noord 7', postal_code: '9000', city: 'Gent', country: 'BE' }
/**
 * Months count from 0, so this is 12 May 2026, 9:30 in the device's own time zone.
 */
const moment = new Date(2026, 4, 12, 9, 30)
/**
 * Passed straight in as a prop and not worked out from the value, so the message stays whatever is
 * entered.
 */
const error = 'This field is required'
/**
 * For fields whose value stays fixed. An enabled `SwitchField` would flip all the same, since it
 * follows its own presses; the two that get this are disabled.
 */
const ignore = () => {}

/**
 * The names `value` and `onChange` are those of the field props, so that `{...field}` can be
 * spread onto a field. Name the type where `start` alone would give one too narrow: `start={null}`
 * would infer just null, and no price could then be reported.
 */
interface HeldProps<Value> {
  start: Value
  children: (field: { value: Value; onChange: (value: Value) => void }) => ReactNode
}

/** Keeps a value for a field that stands outside a form. */
function Held<Value>({ start, children }: HeldProps<Value>) {
  // `start` counts at the first render only; a later one is ignored. React's setter serves as
  // `onChange` directly, so a value must not be a function, which React would call as an updater.
  // The state lives in each `Held`, so a change redraws that one field and not the whole page.
  const [value, onChange] = useState(start)
  return children({ value, onChange })
}

/** Every field in its states. The pickers are screens of the app, and don't open here. */
export function Fields() {
  const dispatch = useDispatch()
  // Runs after the first render, so the fields are drawn once before these records are dispatched.
  // The success actions are sent directly, without a request from here.
  useEffect(() => {
    dispatch(companies.fetchCompany.success(company))
    dispatch(users.fetchUsers.success([user]))
  }, [dispatch])
  // No field here gets `onNext`, so `leadsOn` in `TextField` is never set and the return key leads
  // to no other field. The text field without a label is announced by its placeholder.
  return (
    <>
      <Example name="Text">
        <Held start="Maes">{(field) => <TextField {...field} label="Filled" required />}</Held>
        <Held start="">{(field) => <TextField {...field} label="Wrong" required error={error} />}</Held>
        <Held start="">{(field) => <TextField {...field} placeholder="Without a label" />}</Held>
        <TextField label="Locked" value="Can't be changed" editable={false} onChange={ignore} />
        <Held start={'Two\nlines'}>{(field) => <TextField {...field} label="Box" multiline hideBottomBorder />}</Held>
      </Example>
      <Example name="Numbers">
        <Held<string | null> start="12.5">
          {(field) => <NumberField {...field} label="Number" isNegativeAllowed />}
        </Held>
        <Held<Money | null> start={{ amount: 99.95, currency: 'USD' }}>
          {(field) => <PriceField {...field} label="Price" />}
        </Held>
        <Held<Money | null> start={null}>{(field) => <PriceField {...field} label="No price" />}</Held>
        <Held<DurationValue> start={{ hours: 1, minutes: 30 }}>
          {(field) => <DurationField {...field} label="Duration" />}
        </Held>
        <Held<DurationValue> start={{ hours: 0, minutes: 0, seconds: 0 }}>
          {(field) => <DurationField {...field} label="With seconds" required error={error} />}
        </Held>
      </Example>
      <Example name="Stepper" row>
        <Held start={0}>{(field) => <Stepper {...field} />}</Held>
        <Held start={-2.5}>{(field) => <Stepper {...field} isNegativeAllowed />}</Held>
      </Example>
      <Example name="Switch">
        <Held<boolean> start>{(field) => <SwitchField {...field} label="On" />}</Held>
        <Held<boolean> start={false}>{(field) => <SwitchField {...field} label="Off" />}</Held>
        <SwitchField label="On, disabled" value disabled onChange={ignore} />
        <SwitchField label="Off, disabled" disabled onChange={ignore} hideBottomBorder />
      </Example>
      <Example name="Dates">
        <Held<Date | null> start={moment}>{(field) => <DatePicker {...field} label="Clearable" clearable />}</Held>
        <Held<Date | null> start={null}>
          {(field) => <DatePicker {...field} label="Wrong" required error={error} />}
        </Held>
        <Held<Date | null> start={moment}>
          {(field) => <DatePicker {...field} label="Date" timeLabel="Time" pickerMode="datetime" required showIcons />}
        </Held>
        <DatePicker label="Disabled" value={moment} disabled onChange={ignore} hideBottomBorder />
      </Example>
      <Example name="Choices">
        <SelectCustomerField label="Customer" value={company} clearable onChange={ignore} />
        <SelectCustomerField label="No customer" required error={error} onChange={ignore} />
        <SelectUserField label="Colleague" value={user} onChange={ignore} />
        <SelectProjectOrDealField label="Project or deal" value={project} clearable onChange={ignore} />
        <SelectMilestoneField label="Phase" value={{ name: 'Design' }} project={project} required onChange={ignore} />
        <SelectMilestoneField label="No phase" project={project} onChange={ignore} />
        <SelectWorkTypeField label="Work type" value={{ name: 'Repair' }} onChange={ignore} />
        <SelectDepartmentField label="Department" onChange={ignore} />
        <Held<Address | null> start={address}>{(field) => <LocationPicker {...field} selectedCustomer={null} />}</Held>
      </Example>
      <Held<AddressEntry[]>
        start={[
          { type: 'primary', address },
          { type: 'delivery', address: { ...address, addressee: 'Gate 2' } },
        ]}
      >
        {(field) => <LinkedAddresses {...field} />}
      </Held>
      <Held start={['prospect', 'solar panels', 'trade fair 2026']}>{(field) => <LinkedTags {...field} />}</Held>
    </>
  )
}
