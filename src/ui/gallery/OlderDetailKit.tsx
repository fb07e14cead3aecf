/*
 * Puts the older detail components below each other with sample data: headers, tabs, search bars,
 * table cells, detail items, input fields and list items. The data is written inline and the
 * callbacks are mostly empty, so this page is for looking and not for trying out a flow. Two
 * inputs are exceptions: the duration and the e-mail address keep their values in state and can be
 * edited. Long texts and lists stand next to short ones to show how the cells wrap or cut them.
 */
import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { Avatar } from '@/ui/avatars/Avatar'
import { CalendarEventHeader } from '@/ui/older/CalendarEventHeader'
import { CompanyHeader } from '@/ui/older/CompanyHeader'
import { DealHeader } from '@/ui/older/DealHeader'
import { Addresses } from '@/ui/older/Addresses'
import { TableCellMeeting } from '@/ui/older/calendarEventCells'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { Detail } from '@/ui/older/Detail'
import { DetailItemMobile, DetailItemMonetaryAmount, DetailItemTags } from '@/ui/older/detailItems'
import { InputActionFieldCompany, InputActionFieldCountry } from '@/ui/older/InputActionField'
import { type DurationParts, InputDuration } from '@/ui/older/InputDuration'
import { InputBox, InputFieldEmail } from '@/ui/older/InputField'
import { AddItem, DepartmentFilter, EmptyItem } from '@/ui/older/listItems'
import { SearchBar } from '@/ui/older/SearchBar'
import { SectionHeader, SectionHeaderDashboardCalls } from '@/ui/older/SectionHeader'
import { TableCell } from '@/ui/older/TableCell'
import { StatusLabel } from '@/ui/labels/StatusLabel'

/**
 * One shared function for the required callbacks. For components that draw a control only when its
 * handler is given, passing it or leaving it out is also what makes the variant.
 */
const nothing = () => {}
/**
 * Three types with the same address, so that differences in the output come from the type alone.
 * The line break in the text shows an address of two lines.
 */
const addresses = ['primary', 'delivery', 'visiting'].map((type) => ({
  type,
  fullAddress: 'Dok-Noord 3A,\n9000 Gent, BE',
}))

/**
 * The dates of the calendar header use months counted from zero: `new Date(2026, 4, 4, 9)` is 4
 * May 2026, 09:00 local time, and the visit ends at 10:30, one and a half hours later.
 */
export function OlderDetailKit() {
  // Spread into `InputDuration` as separate props, so its keys must match the prop names there.
  // `onChange` gets the setter directly and replaces the whole object, so it has to deliver hours,
  // minutes and seconds together. Seconds start as null, not 0, which keeps "not filled in"
  // distinct from zero.
  const [duration, setDuration] = useState<DurationParts>({ hours: 1, minutes: 30, seconds: null })
  // The error text below this field is a fixed prop and no check on the value, so it stays in view
  // whatever is typed.
  const [email, setEmail] = useState('els@example')
  // `Detail` takes its tab contents as functions that return elements. `TableCell` gets its extra
  // information both as one string and as a list; the list of five entries and the very long first
  // entry show how it deals with too little room. The last plain cell has no `onPress`, the
  // variant of a row that cannot be pressed.
  return (
    <>
      <DealHeader title="New windows" dealExtraInfo="€ 12,500.00" showLabel phoneNumbers="1" mobileNumbers="2" />
      <CalendarEventHeader
        title="Site visit"
        activityType="meeting"
        startDate={new Date(2026, 4, 4, 9)}
        endDate={new Date(2026, 4, 4, 10, 30)}
        address="Gent"
      />
      <CompanyHeader
        company={{
          id: '1',
          name: 'Brevano',
          telephones: [{ type: 'phone', number: '+32 9 298 06 15' }],
          emails: [{ type: 'primary', email: 'info@example.com' }],
          addresses: [{ type: 'primary', address: { line_1: 'Dok-Noord 3A', postal_code: '9000', city: 'Gent' } }],
          custom_fields: [],
        }}
      />
      <Detail
        tabs={[
          { title: 'Details', content: () => <EmptyItem text="Details" /> },
          { title: 'Activity', content: () => <EmptyItem text="Activity" /> },
        ]}
      />
      <SearchBar light onSearchTextChanged={nothing} onCancelSearch={nothing} />
      <SearchBar
        filterEnabled
        searchText="Els"
        onSearchTextChanged={nothing}
        onCancelSearch={nothing}
        onPressExtraFilter={nothing}
      />
      <SectionHeader label="search results" />
      <SectionHeader warning hideTopDivider label="3 not found" accessoryView={<StatusLabel text="new" />} />
      <TableCell
        label="Els Peeters"
        extraInfo="Sales manager"
        leftAccessory={<Avatar id="7" />}
        chevron
        divider
        onPress={nothing}
      />
      <TableCell label="Brevano" extraInfo={['Gent', 'Building', 'Customer', 'VIP', 'Supplier']} onPress={nothing} />
      <TableCell
        label="Els"
        extraInfo={['Head of purchasing for the northern region, the islands and everything beyond them', 'Gent']}
      />
      <TableCellMeeting label="Site visit" extraInfo="09:00 - 10:30" busy />
      <SectionHeaderDashboardCalls totalItems={3} onPress={nothing} />
      <DetailItemMobile mobile={['+32 470 12 34 56']} onPhonePress={nothing} onTextPress={nothing} />
      <DetailItemMonetaryAmount currency="usd" amount={5} />
      <DetailItemTags tags={['VIP', 'Construction']} />
      <Addresses addresses={addresses} onNavigatePressed={nothing} />
      <InputDuration label="Duration" required {...duration} onChange={setDuration} />
      <InputFieldEmail type="primary" value={email} onChangeText={setEmail} error="This is not an e-mail address" />
      <InputActionFieldCountry icon={icons.chevronDown} onPress={nothing} />
      <InputActionFieldCompany clearable value="Brevano" error="No access" onPress={nothing} onPressClear={nothing} />
      <InputBox accessibilityLabel="Remarks" style={{ height: 100 }} />
      <DepartmentFilter title="Brevano Gent" onPressClear={nothing} />
      <AddItem text="Add address" subText="Delivery, invoicing or visiting" onPress={nothing} />
      <EmptyItem text="No products yet" />
      <DeleteButton text="Delete contact" title="Delete Els" subTitle="Are you sure?" onDelete={nothing} />
    </>
  )
}
