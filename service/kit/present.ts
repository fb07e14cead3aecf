/** How stored records look to clients: file addresses made whole, and fields that only come when they are asked for. */
import type { Kind, RecordOf } from '../records/kinds'
import type { Store } from '../store'
import type { Context } from './context'
import type { Ref } from './schema'

/**
 * The third argument carries the names of fields that a client asked for. A presenter that doesn't
 * take it gives the same fields whatever was asked.
 */
type Presenter<T> = (record: T, context: Context, extras: string[]) => unknown

/** Pictures are stored as "avatars/12"; any other address is one from outside. */
function picture(location: string, { address }: Context): string {
  // For "avatars/12", `what` is "avatars" and `id` is "12". Without a match `exec` gives null, the
  // empty array leaves both undefined, and the location goes out as it was. A dot or a second
  // slash already prevents a match, so "avatars/12.png" counts as an outside address.
  const [, what, id] = /^(avatars|pictures)\/([\w-]+)$/.exec(location) ?? []
  return what && id ? address(what, id, 'picture.png') : location
}

/**
 * The row of type "primary" wins over the stored `primary_address`, which only serves records
 * without such a row. The result is a copy, so the stored record keeps its own value.
 */
const withAddress = <T extends RecordOf<'contacts'> | RecordOf<'companies'>>(record: T): T => ({
  ...record,
  primary_address: record.addresses.find(({ type }) => type === 'primary')?.address ?? record.primary_address,
})

type Definition = RecordOf<'customFieldDefinitions'>

/** An entry for every field of the context, filled in or not: edit forms are built from these entries. */
const withEveryField = <T extends Pick<RecordOf<'contacts'>, 'custom_fields'>>(
  record: T,
  context: Definition['context'],
  { store }: Context,
): T => ({
  ...record,
  custom_fields: store.customFieldDefinitions
    .having('context', (definition) => definition.context, context)
    .map(({ id }) => ({
      definition: { type: 'customFieldDefinition', id },
      value: record.custom_fields.find(({ definition }) => definition.id === id)?.value ?? null,
    })),
})

/** What the subject of a time record belongs to. */
export function relatesTo({ subject }: RecordOf<'timeTracking'>, store: Store): Ref[] {
  // Lookups may find nothing, so gaps are collected here as well and taken out once at the end.
  const wanted: (Ref | null | undefined)[] = []
  if (subject?.type === 'todo') {
    const task = store.tasks.get(subject.id)
    wanted.push(task?.customer, task?.project, task?.milestone)
  } else if (subject?.type === 'milestone') {
    // A milestone holds only its project, so the customer takes one more step: milestone, project,
    // customer.
    const project = store.milestones.get(subject.id)?.project
    wanted.push(store.projects.get(project?.id)?.customer, project)
  } else if (subject?.type === 'project') wanted.push(store.projects.get(subject.id)?.customer)
  else if (subject?.type === 'event')
    wanted.push(store.events.get(subject.id)?.links.find(({ type }) => type === 'contact' || type === 'company'))
  // The order of the pushes is kept. A missing subject, or one of a type without a branch such as
  // "ticket", gives an empty list.
  return wanted.filter((reference) => reference !== null && reference !== undefined)
}

/** What the service knows of a record and does not tell. */
const without = <T extends object>(record: T, ...keys: (keyof T & string)[]) =>
  Object.fromEntries(Object.entries(record).filter(([key]) => !keys.includes(key as keyof T & string)))

const presenters: { [K in Kind]?: Presenter<RecordOf<K>> } = {
  contacts: (contact, context) => ({
    ...withAddress(withEveryField(contact, 'contact', context)),
    avatar_url: contact.avatar_url && picture(contact.avatar_url, context),
  }),
  // `address` has to be worked out after `withAddress`, because it repeats the primary address
  // found there. The company's own `address` only shows when there is no primary one.
  companies: (company, context) => {
    const shown = withAddress(withEveryField(company, 'company', context))
    return { ...shown, address: shown.primary_address ?? shown.address }
  },
  deals: (deal, context) => withEveryField(deal, 'sale', context),
  tasks: (task, context) => withEveryField(task, 'todo', context),
  // Both fields are taken out of `user` first, so they can't slip through with the spread.
  // Spreading `false` adds nothing when they weren't asked for.
  users: ({ permissions, working_schedule, ...user }, context, extras) => ({
    ...user,
    avatar_url: user.avatar_url && picture(user.avatar_url, context),
    ...(extras.includes('permissions') && { permissions }),
    ...(extras.includes('working_schedule') && { working_schedule }),
  }),
  // The refetch after an update reads the task under its other name.
  events: ({ task, ...event }) => (task ? { ...event, task, todo: task } : event),
  timeTracking: (record, { store }, extras) =>
    extras.includes('relates_to') ? { ...record, relates_to: relatesTo(record, store) } : record,
  // `milestonesOf` is declared further down. That works because presenters run only when called,
  // after the module has loaded.
  projects: (project, { store }, extras) =>
    extras.includes('milestones')
      ? { ...project, milestones: milestonesOf(project.id, store).map(({ id }) => ({ type: 'milestone', id })) }
      : project,
  workOrders: ({ images, time, ...order }, context, extras) => ({
    ...order,
    ...(extras.includes('time') && { time }),
    ...(extras.includes('images') && {
      images: images.map(({ id, location }) => ({ id, location: picture(location, context) })),
    }),
  }),
  files: (file) => without(file, 'subject'),
  history: (entry) => without(entry, 'about'),
  levelTwoAreas: (area) => without(area, 'names'),
  meetingReports: (report) => without(report, 'summary', 'customer'),
  tags: ({ tag }) => ({ tag }),
}

export const milestonesOf = (projectId: string, store: Store) =>
  store.milestones.having('project', ({ project }) => project.id, projectId)

export function presented(kind: Kind, record: { id: string }, context: Context, extras: string[]): unknown {
  // The cast drops the link between kind and record type, so the compiler won't notice a record
  // passed with the wrong kind.
  const present = presenters[kind] as Presenter<{ id: string }> | undefined
  // A kind without a presenter gives back the stored object itself, not a copy. Callers must not
  // edit it.
  return present ? present(record, context, extras) : record
}
