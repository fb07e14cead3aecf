/*
 * Lets a task be tied to a project or a deal, within what the user's permissions allow, and to a
 * milestone when it is a project. A pick also changes other fields: it may empty the milestone and
 * fill in the customer. An emptied milestone is then filled again by the milestone field, once the
 * new project's milestones are known.
 */
import type { FormApi } from 'final-form'
import { useEffect } from 'react'
import { useStore } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import type { RootState } from '@/core/root/rootState'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import type { TaskValues } from '@/features/tasks/form/values'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { SelectMilestoneField } from '@/forms/select/SelectMilestoneField'
import { SelectProjectOrDealField } from '@/forms/select/SelectProjectOrDealField'
import { translate } from '@/localisation/translate'
import type { ProjectOrDeal } from '@/pickers/params'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { PROJECT_STATUS } from '@/records/projects/actions'
import { MILESTONE_STATUS, actionCreators as milestones } from '@/records/projects/milestones/actions'
import { milestonesByProjectIdSelectorFactory } from '@/records/projects/milestones/selectors'
import type { Milestone, Project } from '@/records/types/projects'
import { useFeatureFlag, useHasPermission } from '@/ui/kit/useAccount'
import { useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

const { Field, useForm, useValue } = formOf<TaskValues>()

const isActive = ({ status }: Project) => status === PROJECT_STATUS.ACTIVE
const isOpen = ({ status }: Milestone) => status === MILESTONE_STATUS.OPEN

/**
 * With both permissions the picker offers both kinds, with one just that kind. A user with deals
 * alone still loses the section when a project is chosen. The hooks all stand before that return,
 * since React needs them in the same order in every render.
 */
export function ProjectOrDealSection() {
  const hasProjects = useHasPermission(PERMISSION_MODULES.PROJECTS)
  const hasDeals = useHasPermission(PERMISSION_MODULES.DEALS)
  const chosen = useValue((values) => values.project_or_deal)
  const customer = useValue((values) => values.customer)
  const followPick = useFollowPick()
  // A project that the user may not see has no name to show. It stays.
  if (!hasProjects && (!hasDeals || chosen?.type === 'project')) return null

  return (
    <FormSection title={translate('tasks.project_or_deal')}>
      <Field
        name="project_or_deal"
        as={SelectProjectOrDealField}
        label={translate(chosen ? `tasks.${chosen.type}` : 'tasks.choose_project_or_deal')}
        type={hasProjects ? (hasDeals ? 'both' : 'project') : 'deal'}
        customer={customer}
        filterProjects={isActive}
        clearable
        afterChange={followPick}
      />
      {chosen?.type === 'project' && <MilestoneField project={chosen} />}
    </FormSection>
  )
}

/** A project or a deal brings its customer along, and a milestone stays only with its own project. */
function useFollowPick() {
  // The store itself, not a selector: the state matters at the moment of a pick, and the section
  // needn't render for it.
  const store = useStore<RootState>()
  return (picked: ProjectOrDeal | null, form: FormApi<TaskValues>) => {
    const project = picked?.type === 'project' ? picked : undefined
    // Picking project A again keeps a milestone of A. Picking project B or a deal, or clearing the
    // field, empties it.
    if (!project || form.getState().values.milestone?.project?.id !== project.id) form.change('milestone', null)

    // A deal has its customer on its lead, a project has it directly.
    const customer = picked?.type === 'deal' ? picked.lead?.customer : project?.customer
    // A cleared pick, or one without a customer, leaves the customer in the form as it was.
    if (!customer) return
    // Set at once, not when the record has come: by then the user may have saved, or have chosen somebody else.
    form.change('customer', customer)
    const { request } = customer.type === 'contact' ? contacts.fetchContacts : companies.fetchCompanies
    // A project's customer is fetched on every pick, a deal's just when the store lacks it.
    if (project || !customerByIdAndTypeSelectorFactory(customer)(store.getState()))
      store.dispatch(request({ filter: { ids: [customer.id] } }))
  }
}

/** Starts with the project's first open milestone, as soon as that is known. Until then a save finds it by itself. */
function MilestoneField({ project }: { project: { id: string; title?: string } }) {
  const form = useForm()
  const callsThemPhases = useFeatureFlag(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)
  const isEmpty = useValue(({ milestone }) => !milestone)
  const firstOpen = useSelectorFor(milestonesByProjectIdSelectorFactory, project.id).find(isOpen)
  // Skipped while a milestone is chosen, as there is nothing to fill in then.
  const { isPending } = useLoad(milestones.fetchMilestones, { project_id: project.id }, { once: true, skip: !isEmpty })
  // Runs again whenever the field becomes empty, so a project that has an open milestone doesn't
  // stay without one. A chosen milestone is never replaced here.
  useEffect(() => {
    if (isEmpty && firstOpen) form.change('milestone', firstOpen)
  }, [firstOpen, form, isEmpty])
  // Not required while the milestones load, so that an empty field doesn't hold up a save.
  return (
    <Field
      name="milestone"
      as={SelectMilestoneField}
      label={translate(callsThemPhases ? 'general.choose_a_phase' : 'general.choose_a_milestone')}
      project={project}
      filterMilestones={isOpen}
      required={!isPending}
    />
  )
}
