import type { RouteName, ROUTES } from '@/core/navigation/routes'
import type { CameraParams, MergeTarget, ScanType } from '@/features/contacts/scanner/types'
import type { AddressEditorParams } from '@/forms/addresses/editing'
import type { MeetingView } from '@/features/meetings/detail/types'
import type { MeetingDraft } from '@/features/meetings/form/values'
import type { Slot, TaskView, TimeOnTask } from '@/features/tasks/detail/types'
import type { CallDraft } from '@/features/calls/form/values'
import type { Call, CallToLog, PhoneCallTimes, PlannedCall } from '@/features/calls/types'
import type { DraftPicture, OfferedProduct, ProductLine, WorkHourEntry } from '@/features/workorders/draft/types'
import type { PickerParams } from '@/pickers/params'
import type { LocalFile } from '@/platform/localFile.types'
import type { MappedCompany } from '@/records/companies/types'
import type { MappedContact } from '@/records/contacts/types'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { DealDetail } from '@/records/deals/types'
import type { CustomerReference, Identified, Reference } from '@/records/types/common'
import type { Customer } from '@/records/types/people'

/**
 * What each screen is opened with. A route without a line takes nothing, and one whose parameters are all optional may be
 * opened without. Parameters live in memory only, so they may hold records and callbacks.
 */
export interface RouteParams extends PickerParams {
  // Navigators
  [ROUTES.TABS]: { permissions: readonly string[] } | Inside<Tab>
  [ROUTES.TABS_MENU]: Inside<MenuScreen>
  [ROUTES.MENU_CONTACTS]: InsideArea<typeof ROUTES.MENU_CONTACTS_OVERVIEW>
  [ROUTES.MENU_COMPANIES]: InsideArea<typeof ROUTES.MENU_COMPANIES_OVERVIEW>
  [ROUTES.MENU_MEETINGS]: InsideArea<typeof ROUTES.MENU_MEETINGS_OVERVIEW>
  [ROUTES.MENU_CALLS]: InsideArea<typeof ROUTES.MENU_CALLS_OVERVIEW>
  [ROUTES.MENU_TASKS]: InsideArea<typeof ROUTES.MENU_TASKS_OVERVIEW>
  [ROUTES.MENU_DEALS]: InsideArea<typeof ROUTES.MENU_DEALS_OVERVIEW>
  [ROUTES.MENU_INVOICES]: InsideArea<typeof ROUTES.MENU_INVOICES_OVERVIEW>
  [ROUTES.BUSINESS_CARD_SCANNER]: Inside<CardScannerScreen>
  [ROUTES.MODALS_WORK_ORDERS]: Inside<WorkOrderScreen>

  // Shell
  [ROUTES.MODALS_ADD]: { isModal?: boolean }
  [ROUTES.MENU_NO_PERMISSION]: { title?: string; message?: string }

  // Forms
  [ROUTES.MODALS_ADDRESS_SELECT]: AddressEditorParams

  // Contacts
  [ROUTES.MENU_CONTACTS_DETAIL]: { contactId: string }
  [ROUTES.MODALS_CONTACTS_EDIT]: { contact: MappedContact; scrollAfterMount?: string } & Deletable
  [ROUTES.MODALS_SELECT_LANGUAGE]: { value?: string | null; onSelect: (code: string) => void }
  [ROUTES.MODALS_CONTACTS_SCANNER]: CameraParams
  [ROUTES.MENU_CONTACTS_SCANNER_SCANNING]: { type: ScanType; onSaved?: () => void }
  [ROUTES.MODALS_SIMILAR_CONTACTS_SELECT]: { onSelect: (contact: MergeTarget) => void }
  [ROUTES.MODALS_COMPANIES_LINK]: { onSelect: (company: Identified) => void }

  // Companies
  [ROUTES.MENU_COMPANIES_DETAIL]: { companyId: string }
  [ROUTES.MENU_COMPANIES_LINKED_CONTACTS]: { companyId: string }
  [ROUTES.MODALS_COMPANIES_EDIT]: { company: MappedCompany; scrollAfterMount?: string } & Deletable

  // Meetings
  [ROUTES.MENU_MEETINGS_DETAIL]: { calendarEvent: Identified }
  [ROUTES.MODALS_MEETINGS_ADD]: FollowUp & { meeting?: MeetingDraft }
  [ROUTES.MODALS_MEETINGS_EDIT]: { meeting: MeetingView } & Deletable
  [ROUTES.MODALS_MEETINGS_COMPLETED]: { event_id: string }
  [ROUTES.MODALS_ADD_MEETING_REPORT]: { event_id: string; onAddSuccessful?: () => void }

  // Calls
  [ROUTES.MENU_CALLS_DETAIL]: { calendarEvent: Identified }
  [ROUTES.MODALS_CALLS_ADD]: FollowUp & { call?: CallDraft }
  [ROUTES.MODALS_CALLS_EDIT]: { call: Call } & Deletable
  [ROUTES.MODALS_CALL_LOG]: CallToLog
  [ROUTES.MODALS_CALL_COMPLETED]: PlannedCall
  [ROUTES.MODALS_CALLS_TIME_TRACKING_ADD]: PhoneCallTimes & { call: Call; onAddSuccessful?: () => void }
  [ROUTES.MODALS_CALLS_TIME_TRACKING_EDIT]: { call: Identified; timeTracking: NonNullable<Call['timeTracking']> }

  // Tasks
  [ROUTES.MENU_TASKS_DETAIL]: { task: Identified }
  [ROUTES.MODALS_TASKS_ADD]: FollowUp & {
    /** A key that is there replaces the form's default, also when it has no value. */
    task?: { description?: string | null; assignee?: Reference<'user'>; customer?: CustomerReference | null }
  }
  [ROUTES.MODALS_TASKS_EDIT]: { task: TaskView } & Deletable
  [ROUTES.MODALS_TASKS_SCHEDULE_ADD]: { task: TaskView }
  [ROUTES.MODALS_TASKS_SCHEDULE_EDIT]: { taskId: string; event: Slot }
  [ROUTES.MODALS_TASKS_TIME_TRACKING_ADD]: { task: TaskView; onAddSuccessful?: () => void }
  [ROUTES.MODALS_TASKS_TIME_TRACKING_EDIT]: { task: TaskView; timeTracking: TimeOnTask }
  [ROUTES.MODALS_TASK_COMPLETED]: { task: TaskView }

  // Time tracking
  [ROUTES.TABS_TIME_TRACKING]: Inside<typeof ROUTES.TIME_TRACKING_OVERVIEW>
  [ROUTES.TIME_TRACKING_DETAIL]: { id: string }

  // Deals
  /** From a customer's deals, a deletion leads back there. */
  [ROUTES.MENU_DEALS_DETAIL]: { dealId: string; isFromCustomer?: boolean }
  [ROUTES.MODALS_DEALS_ADD]: { lead?: Customer }
  [ROUTES.MODALS_DEALS_EDIT]: { deal: DealDetail } & Deletable

  // Invoices
  [ROUTES.MENU_INVOICES_DETAIL]: { invoiceId: string }

  // Work orders
  [ROUTES.MENU_WORK_ORDERS_FINALIZE]: { fromOverview?: boolean }
  [ROUTES.MENU_WORK_ORDERS_PDF]: { workOrderId: string; parentIsOverview?: boolean }
  [ROUTES.MENU_WORK_ORDERS_LOADING]: { message?: string }
  [ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_EDIT]: { selectedWorkHour: WorkHourEntry }
  [ROUTES.MODALS_PRODUCTS_SELECT]: ProductChoice
  [ROUTES.MODALS_WORK_ORDERS_PRODUCTS_EDIT]: ProductChoice
  [ROUTES.MODALS_PRODUCTS_ADD]: {
    onAddSuccessful: (product: OfferedProduct) => void
    addSingleUseProduct?: (product: OfferedProduct) => void
  }
  [ROUTES.MODALS_WORK_ORDERS_IMAGE_DETAIL]: { image: DraftPicture }
  [ROUTES.MODALS_WORK_ORDERS_CUSTOM_FIELDS_EDIT]: { customField: CustomFieldRow; autoFocus?: boolean }

  // Files
  [ROUTES.MODALS_LINKED_FILES_CAMERA]: { onFilesPicked: (files: readonly LocalFile[]) => void }
  [ROUTES.MODALS_MEETING_REPORT_PDF]: { meetingReportId: string; filename: string }
  [ROUTES.MODALS_QUOTATION]: { quotationId: string; filename: string }
  [ROUTES.MODALS_INVOICEPDF]: { invoiceId: string; filename: string }
}

/** With both, the form closes after a save and tells whoever opened it; the new record doesn't open. */
export interface FollowUp {
  shouldNavigateBack?: boolean
  handleAddSuccessful?: () => void
}

interface Deletable {
  /** Closes the detail from which the form was opened: it has nothing left to show. */
  onDeleteSuccessful: () => void
}

interface ProductChoice {
  selectedProducts?: readonly ProductLine[]
  onSelectProducts: (lines: readonly ProductLine[]) => void
  onAddSingleUseProduct?: (product: OfferedProduct) => void
}

/** A screen gets its route's parameters as props: `ScreenProps<typeof ROUTES.MENU_DEALS_DETAIL>`. */
export type ScreenProps<Name extends RouteName> = Name extends keyof RouteParams ? RouteParams[Name] : object

type WithParams<Name extends RouteName> = Name extends keyof RouteParams
  ? object extends RouteParams[Name]
    ? { params?: RouteParams[Name] }
    : { params: RouteParams[Name] }
  : { params?: undefined }

export type ParamsOf<Name extends RouteName> = WithParams<Name>['params']

/** A screen, with what it needs to be opened. */
export type Route =
  | { routeName: PlainRouteName; params?: undefined }
  | { [Name in keyof RouteParams]: { routeName: Name } & WithParams<Name> }[keyof RouteParams]

/** These hold a stack of their own. */
export type ModalOfSteps = typeof ROUTES.BUSINESS_CARD_SCANNER | typeof ROUTES.MODALS_WORK_ORDERS

/** A gate, a tab or an overview, with its parameters: what stays the same screen, which no form does. */
export type RouteArguments = {
  [Name in LastingScreen]:
    | [routeName: Name, params: ScreenProps<Name>]
    | (object extends ScreenProps<Name> ? [routeName: Name] : never)
}[LastingScreen]

/** The routes that can be opened without parameters. */
export type PlainRouteName = { [Name in RouteName]: object extends ScreenProps<Name> ? Name : never }[RouteName]

/** A navigator opens on its first screen, unless another is named. */
type Inside<Name extends RouteName> =
  | { screen?: undefined }
  | (Name extends unknown ? { screen: Name } & WithParams<Name> : never)

type InsideArea<Overview extends RouteName> = Inside<Overview | RecordScreen>

type Named<Key extends keyof typeof ROUTES> = (typeof ROUTES)[Key]

type Tab = Named<`TABS_${'DASHBOARD' | 'TIME_TRACKING' | 'ADD' | 'SEARCH' | 'MENU'}`>
/** Whatever has a detail in the menu. The tables of screens have to name all of them. */
type AreaOf<Key> = Key extends `MENU_${infer Name}_DETAIL` ? Name : never
type Area = AreaOf<keyof typeof ROUTES>
export type AreaStack = Named<`MENU_${Area}`>
export type AreaOverview = Named<`MENU_${Area}_OVERVIEW`>
export type RecordScreen = Named<`MENU_${Area}_DETAIL`>
type MenuScreen = Named<`MENU_${'HOME' | Area | 'WORK_ORDERS_OVERVIEW'}`> | RecordScreen
type LastingScreen = Named<'AUTH' | 'VERSION' | 'TABS'> | Tab | Exclude<MenuScreen, RecordScreen>
type CardScannerScreen =
  Named<`MENU_CONTACTS_SCANNER_${'SCANNING' | 'VERIFY' | 'SIMILAR_CONTACTS' | 'SIMILAR_COMPANIES'}`>
type WorkOrderScreen =
  Named<`MENU_WORK_ORDERS_${'CUSTOMER_PICKER' | 'FEED' | 'SIGNING' | 'FINALIZE' | 'PDF' | 'LOADING' | 'PREPARING_WORK_ORDER'}`>
