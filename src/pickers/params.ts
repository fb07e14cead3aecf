import type { ROUTES } from '@/core/navigation/routes'
import type { MultiSelectProps, SingleSelectProps } from '@/pickers/types'
import type { LevelTwoArea, Department } from '@/records/types/account'
import type { CallOutcome } from '@/records/types/calendar'
import type { CustomerReference, Identified, Reference } from '@/records/types/common'
import type { Deal } from '@/records/types/deals'
import type { Customer, StoredUser, Tagged } from '@/records/types/people'
import type { Milestone, Product, Project } from '@/records/types/projects'
import type { Task, WorkType } from '@/records/types/tasks'

// A picker hands back a whole record, and needs of the current choice only what it shows.

export interface Names {
  readonly name?: string | null
  readonly first_name?: string | null
  readonly last_name?: string | null
}

/** A person as far as a row shows one. */
export interface Person extends Identified, Names {
  readonly avatar_url?: string | null
}

type Named = Partial<Identified> & { readonly name?: string | null }
type Titled = Partial<Identified> & { readonly title?: string | null }

export interface SelectCustomerParams {
  title?: string
  /** Default: both. */
  customerType?: 'contact' | 'company' | 'both'
  /** Gets null twice when the choice is cleared. */
  onSelectCustomer: (customer: Customer | null) => void
  selectedCustomer?: (Partial<Reference> & Names) | null
  clearable?: boolean
  displayWarningBanner?: boolean
}

export type ProjectOrDeal = Tagged<Project, 'project'> | Tagged<Deal, 'deal'>

export interface SelectProjectOrDealParams {
  /** Default: both. */
  type?: 'project' | 'deal' | 'both'
  /** Gets null twice when the choice is cleared. */
  onSelectProjectOrDeal: (record: ProjectOrDeal | null) => void
  customer?: (CustomerReference & Names) | null
  selectedProjectOrDeal?: Titled | null
  clearable?: boolean
  filterProjects?: (project: Project) => boolean
  filterDeals?: (deal: Deal) => boolean
}

export interface SelectProjectParams {
  onSelectProject: (project: Project | null) => void
  customer?: (CustomerReference & Names) | null
  selectedProject?: (Titled & { readonly customerName?: string }) | null
  projectStatus?: Project['status']
  clearable?: boolean
}

export interface SelectTaskParams {
  onSelectTask: (task: Task | null) => void
  selectedTask?: Titled | null
  /** Default: true. Whoever wants open tasks says false. */
  completed?: boolean
  selectedCustomer?: (CustomerReference & Names) | null
  selectedMilestone?: Named | null
}

/** With the customer of its project. */
export type ProjectMilestone = Milestone & Pick<Project, 'customer'>

export interface SelectProjectAndMilestoneParams {
  onSelectProjectAndMilestone: (milestone: ProjectMilestone | null) => void
  selectedCustomer?: (CustomerReference & Names) | null
  selectedMilestone?: (Named & { readonly project?: Titled | null }) | null
  clearable?: boolean
}

export interface SelectMilestoneParams {
  project: Identified & Titled
  onSelectMilestone: (milestone: Milestone | null) => void
  selectedMilestone?: Named | null
  isClearable?: boolean
  milestoneStatus?: Milestone['status']
  filterMilestones?: (milestone: Milestone) => boolean
}

export interface SelectDepartmentParams {
  onSelectDepartment: (department: Department | null) => void
  selectedDepartmentId?: string | null
  /** Default: true. */
  clearable?: boolean
}

export interface SelectCallOutcomeParams {
  onSelectCallOutcome: (callOutcome: CallOutcome) => void
  selectedCallOutcome?: Named | null
}

export interface SelectWorkTypeParams {
  onSelectWorkType: (workType: WorkType | null) => void
  selectedWorkType?: Named | null
  clearable?: boolean
}

export interface SelectProductParams {
  title: string
  /** Gets null twice when the choice is cleared. */
  onSelectProduct: (product: Product | null) => void
  selectedProduct?: Product | null
}

export interface SelectUserParams {
  title?: string
  onSelectUser: (user: StoredUser | null) => void
  selectedUser?: Person | null
  isClearable?: boolean
}

export interface SelectUsersParams {
  title?: string
  /** Those of `selectedUsers` that stay, as they were passed, and then the added user records. */
  onSelectUsers: (users: Person[]) => void
  selectedUsers?: readonly Person[]
}

/** A contact or a colleague: the record, or the bare reference where the record isn't loaded. */
export type AttendeeChoice = Reference<'user' | 'contact'> & Person

export interface SelectAttendeesParams {
  /** Pass all attendees, also those without a record: what isn't passed isn't handed back. */
  calendarEvent: { readonly attendees: readonly AttendeeChoice[]; readonly creator?: Identified | null }
  onSave: (attendees: AttendeeChoice[]) => void
}

export interface SelectTagsParams {
  linkedTags?: readonly string[] | null
  onSave: (tags: string[]) => void
}

export interface SelectEmailTemplateParams {
  type: 'work_order' | 'invoice'
  language: string
  onSelectTemplate: (id: string) => void
}

/** Some countries go by several names. */
export type CountryName = string | readonly string[]

export interface SelectCountryParams {
  /** By code, in the order to show. */
  countryList: Readonly<Record<string, CountryName>>
  /** Its name in the list. */
  selectedCountry?: CountryName | null
  onSelectCountry: (entry: readonly [code: string, name: CountryName]) => void
}

export interface SelectAreaLevelTwoParams {
  selectedCountryCode?: string | null
  selectedAreaLevelTwo?: Pick<LevelTwoArea, 'id' | 'name'> | null
  onSelectAreaLevelTwo: (entry: readonly [id: string, name: string] | null) => void
}

/** What each picker's route is opened with. */
export interface PickerParams {
  [ROUTES.MODALS_SINGLE_SELECT]: SingleSelectProps<unknown>
  [ROUTES.MODALS_MULTI_SELECT]: MultiSelectProps<unknown>
  [ROUTES.MODALS_CUSTOMERS_SELECT]: SelectCustomerParams
  [ROUTES.MODALS_PROJECT_OR_DEAL_SELECT]: SelectProjectOrDealParams
  [ROUTES.MODALS_PROJECTS_SELECT]: SelectProjectParams
  [ROUTES.MODALS_TASKS_SELECT]: SelectTaskParams
  [ROUTES.MODALS_PROJECT_AND_MILESTONE_SELECT]: SelectProjectAndMilestoneParams
  [ROUTES.MODALS_MILESTONES_SELECT]: SelectMilestoneParams
  [ROUTES.MODALS_DEPARTMENTS_SELECT]: SelectDepartmentParams
  [ROUTES.MODALS_CALL_OUTCOMES_SELECT]: SelectCallOutcomeParams
  [ROUTES.MODALS_WORK_TYPES_SELECT]: SelectWorkTypeParams
  [ROUTES.MODALS_PRODUCT_SELECT]: SelectProductParams
  [ROUTES.MODALS_USER_SELECT]: SelectUserParams
  [ROUTES.MODALS_USERS_SELECT]: SelectUsersParams
  [ROUTES.MODALS_SELECT_ATTENDEES]: SelectAttendeesParams
  [ROUTES.MODALS_TAGS_SELECT]: SelectTagsParams
  [ROUTES.MODALS_EMAIL_TEMPLATE_SELECT]: SelectEmailTemplateParams
  [ROUTES.MODALS_COUNTRIES_SELECT]: SelectCountryParams
  [ROUTES.MODALS_AREA_LEVEL_TWO_SELECT]: SelectAreaLevelTwoParams
}
