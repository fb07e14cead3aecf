/*
 * Describes the service as a table of groups and methods, which `createApi` walks through to build
 * one function per entry. An entry works on two levels: its type parameters tell the compiler
 * which fields go out and which records come back, and the object made by `raw`, `unread` and the
 * like is the shape against which the client checks a reply at run time. The keys do work as well:
 * group and method name together form the address, and the method name decides whether a call is
 * treated as a write.
 */
import type { Department, DocumentTemplate, LevelTwoArea, MailTemplate, Tag } from '@/records/types/account'
import type { AttachedFile, HistoryEntry, HistoryKind } from '@/records/types/activity'
import type {
  ActivityType,
  Attendee,
  CalendarEvent,
  CallOutcome,
  Meeting,
  MeetingReport,
  PhoneCall,
} from '@/records/types/calendar'
import type { CustomerReference, DateTime, Day, Money, Reference } from '@/records/types/common'
import type { CustomFieldContext, CustomFieldDefinition } from '@/records/types/customFields'
import type { Deal, DealPhase, DealSource, Quotation } from '@/records/types/deals'
import type { Invoice, InvoiceStatus } from '@/records/types/invoices'
import type { Company, Contact, User } from '@/records/types/people'
import type { Milestone, Product, Project } from '@/records/types/projects'
import type { Task, WorkType } from '@/records/types/tasks'
import type { TimeRecord, Timer } from '@/records/types/time'
import type { WorkOrder, WorkOrderState } from '@/records/types/workOrders'
import type {
  ById,
  CompanyInput,
  CompanyLinkInput,
  ContactInput,
  DealInput,
  EventInput,
  Page,
  Sort,
  TaskInput,
  TimeRecordInput,
  TimerInput,
  WorkOrderChanges,
  WorkOrderDraft,
} from './fields'
import { camelCased, deletion, located, normalized, raw, unread } from './method'

/**
 * Every call of the service: what it is sent, the record or records it answers, and the kinds that may be included.
 * `raw`, `normalized` and `camelCased` name the form in which the app usually reads the reply; `unread` ones may be empty.
 */

type Created = { readonly id: string }
/**
 * `format` is required, so a caller has to pass 'pdf' along with the id. `files.download` takes
 * the id alone.
 */
type Pdf = ById & { readonly format: 'pdf' }
/**
 * Both parts may be left out, so {} is a valid request. `More` adds what stands beside the filter,
 * such as `sort` and `include`, and by default adds nothing.
 */
type List<Filter, More = object> = { readonly filter?: Filter; readonly page?: Page } & More
/**
 * The filter that contacts, companies, customers, products and users have in common; contacts
 * extend it with `company_id`.
 */
type Search = { readonly term?: string; readonly ids?: readonly string[] }
/**
 * `Kind` limits what the subject may refer to, so that a file can be listed for a deal, but a
 * reference to an invoice, say, doesn't compile.
 */
type Subject<Kind extends string> = { readonly subject: Reference<Kind> }

/**
 * Has no type annotation on purpose of inference: `Api<typeof contract>` reads the exact fields
 * and records of each entry, and a general type here would blur them. Renaming a key changes the
 * request: `deals.info` is sent to `/api/deals.info`. The name `list` carries rules of its own in
 * the client, which expects an array and turns a refusal for lack of permission into an empty one.
 * `mayLackData` lets a reply without `data` pass, as {} does for `mailTemplates.list`; `key` names
 * the identifying field where that isn't `id`, as with tags.
 */
export const contract = {
  activityTypes: { list: raw<object, readonly ActivityType[]>() },
  callOutcomes: { list: normalized<object, readonly CallOutcome[]>() },
  calls: {
    complete: unread<{ event_id: string; outcome_id?: string | null; outcome_summary?: string | null }>(),
    info: raw<{ event_id: string; include?: 'callOutcome' }, PhoneCall, 'callOutcome'>(),
    list: normalized<
      List<
        { scheduled_after?: DateTime; scheduled_before?: DateTime; user_id?: string; term?: string },
        { sort?: Sort<'scheduled_at'> }
      >,
      readonly PhoneCall[]
    >(),
  },
  companies: {
    add: raw<CompanyInput, Created>(),
    delete: deletion<ById>(),
    info: raw<ById & { include?: 'responsible_user' }, Company, 'user'>(),
    list: raw<List<Search>, readonly Company[]>({ mayLackData: true }),
    update: unread<ById & Partial<CompanyInput>>(),
  },
  contacts: {
    add: raw<ContactInput, Created>(),
    delete: deletion<ById>(),
    info: raw<ById, Contact>(),
    linkToCompany: unread<CompanyLinkInput>(),
    list: raw<List<Search & { company_id?: string }>, readonly Contact[]>({ mayLackData: true }),
    unlinkFromCompany: unread<CompanyLinkInput>(),
    update: unread<ById & ContactInput>(),
  },
  customers: { list: raw<List<Search>, readonly (Contact | Company)[]>() },
  customFieldDefinitions: {
    list: raw<List<{ context: CustomFieldContext }>, readonly CustomFieldDefinition[]>(),
  },
  dealPhases: { list: raw<object, readonly DealPhase[]>() },
  deals: {
    create: raw<DealInput, Created>(),
    delete: deletion<ById>(),
    info: raw<ById & { include?: 'customer,quotations' }, Deal, 'contact' | 'company' | 'quotation'>(),
    list: normalized<
      List<
        { term?: string; phase_id?: string; responsible_user_id?: string; customer?: CustomerReference },
        { include?: 'lead.customer' }
      >,
      readonly Deal[],
      'contact' | 'company'
    >(),
    lose: unread<ById>(),
    move: unread<ById & { phase_id: string }>(),
    update: unread<ById & Partial<DealInput>>(),
    win: unread<ById>(),
  },
  dealSources: { list: normalized<List<object>, readonly DealSource[]>() },
  departments: {
    info: raw<ById, Department>(),
    list: normalized<object, readonly Department[]>(),
  },
  documentTemplates: {
    list: raw<{ filter: { department_id?: string; document_type: 'workorder' } }, readonly DocumentTemplate[]>({
      mayLackData: true,
    }),
  },
  events: {
    cancel: deletion<ById>(),
    create: raw<EventInput & { activity_type_id: string | null }, Created>(),
    info: normalized<ById, CalendarEvent>(),
    list: normalized<
      List<
        {
          /**
           * Unlike the same filter of `tasks.list`, this one doesn't take null, so events without
           * a user can't be asked for.
           */
          user_id?: string
          /**
           * Together with `starts_before` this describes overlap with a period. For 09:00 to
           * 17:00, an event from 08:30 to 09:30 ends after the one and starts before the other, so
           * it meets both conditions.
           */
          ends_after?: DateTime
          /**
           * The end of the period goes here and its beginning in `ends_after`; swapped, they would
           * describe only events that span the whole period.
           */
          starts_before?: DateTime
          /**
           * A string or nothing, whereas `events.create` requires the field and accepts null.
           */
          activity_type_id?: string
          task_id?: string
          /**
           * An undefined value disappears in `JSON.stringify`, so a screen without a search text
           * sends no `term` at all. An empty text would be sent.
           */
          term?: string
          /**
           * One reference of any kind that `Reference` allows, whereas an event itself can be
           * given a list of `links`.
           */
          link?: Reference
          /**
           * A single attendee, unlike the `attendees` of `events.update`, which is a list.
           */
          attendee?: Attendee
        },
        { sort?: Sort<'starts_at'>; include?: 'links' | 'task,links' | 'links, attendees' }
      >,
      readonly CalendarEvent[],
      'contact' | 'company' | 'todo'
    >(),
    update: unread<ById & Partial<EventInput> & { attendees?: readonly Attendee[] }>(),
  },
  files: {
    download: located<ById>(),
    list: camelCased<List<Subject<'contact' | 'company' | 'deal'>>, readonly AttachedFile[]>(),
    upload: located<Subject<'contact' | 'company' | 'deal'> & { name: string }>(),
  },
  history: {
    list: camelCased<List<{ about: CustomerReference; type?: readonly HistoryKind[] }>, readonly HistoryEntry[]>(),
  },
  invoices: {
    book: unread<ById & { on: Day }>(),
    download: located<Pdf>(),
    info: raw<ById, Invoice>(),
    list: normalized<
      List<{ status?: readonly InvoiceStatus[]; term?: string; department_id?: string }>,
      readonly Invoice[]
    >(),
    registerPayment: unread<ById & { payment: { amount: number | string; currency: string }; paid_at: DateTime }>(),
  },
  levelTwoArea: { list: raw<{ country: string; language: string }, readonly LevelTwoArea[]>() },
  levelTwoAreas: { list: normalized<{ country: string; language: string }, readonly LevelTwoArea[]>() },
  mailTemplates: {
    list: raw<{ filter?: { type?: 'work_order' | 'invoice'; language?: string } }, readonly MailTemplate[]>({
      mayLackData: true,
    }),
  },
  meetingReports: {
    add: unread<{ event_id: string; summary: string; customer?: CustomerReference }>(),
    download: located<Pdf>(),
    list: camelCased<{ filter: { event_id: string } }, readonly MeetingReport[]>(),
  },
  meetings: {
    complete: unread<{ event_id: string }>(),
    info: raw<{ event_id: string }, Meeting>(),
  },
  milestones: {
    list: normalized<
      List<{ project_id?: string; ids?: readonly string[]; status?: Milestone['status'] }>,
      readonly Milestone[]
    >(),
  },
  products: {
    add: raw<
      {
        /**
         * The one required field. It can't be null here, although a material on a work order may
         * go without a name.
         */
        name: string
        /**
         * Null and absent differ on the way out: null is sent as such, while an absent code isn't
         * in the request.
         */
        code?: string | null
        /**
         * A `Money` value, not a bare number; `selling_price` works the same way, and either can
         * be given without the other.
         */
        purchase_price?: Money | null
        selling_price?: Money | null
        /**
         * Sent under exactly this spelling, since the client passes field names on unchanged. The
         * `camelCase` plugin works on replies, not on requests.
         */
        saveToProductLibrary?: boolean
      },
      Created
    >(),
    info: raw<ById, Product>(),
    list: normalized<List<Search>, readonly Product[]>(),
  },
  projects: {
    info: raw<ById, Project>(),
    list: normalized<
      List<
        { customer?: CustomerReference; term?: string; status?: Project['status'] },
        { include?: 'customer' | 'customer,milestones'; includes?: 'milestones' }
      >,
      readonly Project[],
      'contact' | 'company' | 'milestone'
    >(),
  },
  quotations: { download: located<Pdf>(), info: raw<ById, Quotation>() },
  tags: { list: raw<List<object>, readonly Tag[]>({ key: 'tag' }) },
  tasks: {
    complete: unread<ById>(),
    create: raw<TaskInput, Created>(),
    delete: deletion<ById>(),
    info: raw<
      ById & { include?: 'assignee,customer,deal,milestone' },
      Task,
      'user' | 'contact' | 'company' | 'deal' | 'milestone'
    >(),
    list: normalized<
      List<
        {
          /** Null asks for tasks without an assignee. */
          user_id?: string | null
          /**
           * A `Day`, where the filters of events and time records take a `DateTime`. Either bound
           * can be used without the other.
           */
          due_from?: Day
          due_by?: Day
          /**
           * Has three states: true, false and absent. False is really sent, so a caller that wants
           * tasks of both sorts has to leave the field out.
           */
          completed?: boolean
          milestone_id?: string
          /**
           * A reference with type and id, such as { type: 'contact', id: 'c1' }, because an id
           * alone wouldn't tell a contact from a company.
           */
          customer?: CustomerReference
          term?: string
        },
        { sort?: Sort<'due_on'>; include?: 'milestone,customer,project' }
      >,
      readonly Task[],
      'contact' | 'company' | 'milestone' | 'project' | 'deal'
    >(),
    reopen: unread<ById>(),
    schedule: unread<ById & { starts_at: DateTime; ends_at: DateTime }>(),
    update: unread<ById & Partial<TaskInput>>(),
  },
  timers: {
    current: raw<object, Timer>(),
    start: unread<object>(),
    stop: raw<{ ended_at?: DateTime }, Created>(),
    update: unread<TimerInput>(),
  },
  timeTracking: {
    add: unread<TimeRecordInput>(),
    delete: deletion<ById>(),
    info: normalized<
      ById & { include?: 'subject,relates_to'; includes?: 'relates_to' },
      TimeRecord,
      'contact' | 'company' | 'project' | 'milestone' | 'todo'
    >({ lists: ['relates_to'] }),
    list: normalized<
      List<
        {
          user_id?: string
          /**
           * With `ended_before` this describes records that lie within a period, not ones that
           * overlap it as with events. For 09:00 to 17:00, a record from 08:30 to 09:30 started
           * too early and doesn't meet the condition.
           */
          started_after?: DateTime
          /**
           * A screen that also needs records running past the edge of its period has to ask for a
           * wider one and select for itself.
           */
          ended_before?: DateTime
          subject?: Reference<'todo' | 'event'>
        },
        { include?: 'relates_to,subject'; includes?: 'relates_to' }
      >,
      readonly TimeRecord[],
      'contact' | 'company' | 'event'
    >({ lists: ['relates_to'] }),
    resume: raw<ById & { started_at: DateTime }, Created>(),
    update: unread<ById & Partial<TimeRecordInput>>(),
  },
  users: {
    info: raw<ById, User>(),
    list: raw<List<Search>, readonly User[]>(),
    me: raw<{ includes?: readonly ('permissions' | 'working_schedule')[] }, User>(),
  },
  workOrders: {
    attachImage: raw<ById & { image: string }, Created>(),
    delete: deletion<ById>(),
    deleteImage: deletion<ById & { file_id: string }>(),
    download: located<Pdf>(),
    draft: raw<WorkOrderDraft, Created>(),
    finalize: unread<ById & { signature?: string }>(),
    info: raw<
      ById & { include?: string; includes?: 'images' },
      WorkOrder,
      'user' | 'contact' | 'company' | 'product' | 'milestone' | 'project'
    >(),
    list: raw<
      List<
        { starts_after?: DateTime; starts_before?: DateTime; term?: string; state?: readonly WorkOrderState[] },
        { sort?: Sort<'starts_at'>; include?: 'customer' | 'time.users,customer'; includes?: 'time' }
      >,
      readonly WorkOrder[],
      'user' | 'contact' | 'company'
    >({ mayLackData: true }),
    send: unread<ById & { mail_template_id?: string }>(),
    update: unread<ById & WorkOrderChanges>(),
  },
  workTypes: { list: raw<List<object>, readonly WorkType[]>() },
}
