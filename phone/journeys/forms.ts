import type { Wanted } from '../driver/elements'

/** A form of the app, as somebody finds it who fills it in. */
interface Form {
  /** What is pressed one after the other, from the tabs to the form. */
  way: Wanted[]
  /** Its fields for texts. */
  fields: string[]
  /** The service's records that keep them, and what the right one holds besides. */
  kind: string
  under?: object
  /** What else it wants for a save: a picker and what is chosen there, or a field and its text. */
  needs?: [Wanted, Wanted][]
  /** What is pressed after its "Save" until the record is stored. */
  then?: Wanted[]
}

const customer: [Wanted, Wanted] = [/^Choose customer/, /Baes$/]
const outcome: [Wanted, Wanted] = [/^Call outcome/, 'Reached']
const add = (name: string) => ['Dashboard', 'Add item', name]
const ofTask = ['Menu', 'Tasks', /^Order hooks/]
const ofMeeting = ['Menu', 'Meetings', /^Site visit/]
const ofCall = ['Menu', 'Calls', /^Call with .*Abel/]
const ofWorkOrder = ['Menu', 'Work orders', /^Boiler/, 'Edit']

/** Ways to a "Call": a contact's, and that of a planned call. */
export const phoneButtons = [
  ['Menu', 'Contacts', /Baes$/],
  ['Menu', 'Calls', /^Call with Cleo/],
]

/** On the small account, with a call that is done and a timer that runs. */
export const forms: Record<string, Form> = {
  'new contact': {
    way: add('Contact'),
    fields: ['First name', 'Last name', 'Add some background...'],
    kind: 'contacts',
  },
  'new company': { way: add('Company'), fields: ['Company name', 'Add some remarks...'], kind: 'companies' },
  'new meeting': { way: add('Meeting'), fields: ['Title', 'Add a description...'], kind: 'events', needs: [customer] },
  'new call': { way: add('Call'), fields: ['Add a description... *'], kind: 'events', needs: [customer] },
  'new task': {
    way: add('Task'),
    fields: ['Title', 'Description'],
    kind: 'tasks',
    needs: [[/^Work type/, 'Installation']],
  },
  'new deal': { way: add('Deal'), fields: ['Title'], kind: 'deals', needs: [customer, ['Amount', '100']] },
  'new time record': { way: add('Time tracking'), fields: ['Description'], kind: 'timeTracking' },
  contact: {
    way: ['Menu', 'Contacts', /Abel$/, 'Edit contact'],
    fields: ['First name', 'Add some background...'],
    kind: 'contacts',
    under: { id: 'ann' },
  },
  company: {
    way: ['Menu', 'Companies', /The Mill/, 'Edit company'],
    fields: ['Add some remarks...'],
    kind: 'companies',
    under: { id: 'mill' },
  },
  meeting: {
    way: [...ofMeeting, 'Edit meeting'],
    fields: ['Add a description...'],
    kind: 'events',
    under: { id: 'visit' },
  },
  'meeting report': {
    way: [...ofMeeting, 'Meeting report'],
    fields: ['Summary'],
    kind: 'meetingReports',
    under: { event: { id: 'visit' } },
  },
  call: { way: [...ofCall, 'Edit call'], fields: ['Add a description... *'], kind: 'events', under: { id: 'ring' } },
  'log of a planned call': {
    way: [...ofCall, 'Mark as done'],
    fields: ['Summary'],
    kind: 'calls',
    under: { event_id: 'ring' },
    needs: [outcome],
  },
  'log after a call': { way: ['Log call'], fields: ['Summary'], kind: 'calls', needs: [outcome] },
  'time after a call': { way: ['Add time tracking'], fields: ['Description'], kind: 'timeTracking' },
  'time on a call': {
    way: ['Menu', 'Calls', /^Call with The Mill/, 'Track time'],
    fields: ['Description'],
    kind: 'timeTracking',
    under: { subject: { id: 'rung' } },
  },
  task: { way: [...ofTask, 'Edit task'], fields: ['Description'], kind: 'tasks', under: { id: 'hooks' } },
  'time on a task': {
    way: [...ofTask, 'Track time'],
    fields: ['Description'],
    kind: 'timeTracking',
    under: { subject: { id: 'hooks' } },
  },
  deal: { way: ['Menu', 'Deals', /^Solar roof/, 'Edit deal'], fields: ['Title'], kind: 'deals', under: { id: 'roof' } },
  'time record': {
    way: ['Time tracking', /^Wiring/],
    fields: ['Description'],
    kind: 'timeTracking',
    under: { id: 'wiring' },
  },
  timer: { way: ['Time tracking', 'Edit timer'], fields: ['Description'], kind: 'timers' },
  'text of a work order': {
    way: [...ofWorkOrder, 'Add Item', /^Description/],
    fields: ['Description'],
    kind: 'workOrders',
    under: { id: 'boiler' },
  },
  'title of a work order': {
    way: [...ofWorkOrder, 'Work order items', 'Edit: Title'],
    fields: ['Title'],
    kind: 'workOrders',
    under: { id: 'boiler' },
  },
  'address of a contact': {
    way: ['Menu', 'Contacts', /Abel$/, 'Edit contact', 'Add address'],
    fields: ['Street', 'City'],
    kind: 'contacts',
    under: { id: 'ann' },
    then: ['Save'],
  },
  'business card': {
    way: ['Menu', 'Contacts', 'Scan a business card', 'Take picture', 'Use Photo'],
    fields: ['First name', 'Last name', 'Function'],
    kind: 'contacts',
    then: ['Add as a new contact', 'Skip'],
  },
}
