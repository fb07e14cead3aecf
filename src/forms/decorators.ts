import type { FormApi } from 'final-form'
import { dispatch } from '@/core/store'
import { addSeconds, differenceInSeconds } from '@/localisation/dates'
import { actionCreators as projects } from '@/records/projects/actions'
import { actionCreators as milestones } from '@/records/projects/milestones/actions'
import type { CustomerReference } from '@/records/types/common'

// Rules that tie values of a form together, whoever changes them: `decorators={[DateTimeRangeDecorator]}`.

/** Runs a rule on the first values and after every change; it gives the values to set, which don't run it again. */
function follow<Values extends object>(form: FormApi<Values>, rule: (now: Values, before?: Values) => Partial<Values>) {
  let before: Values | undefined
  let isSetting = false
  return form.subscribe(
    ({ values }) => {
      if (isSetting || values === before) return
      const changes = rule(values, before)
      isSetting = true
      form.batch(() => {
        for (const name in changes) form.change(name, changes[name])
      })
      isSetting = false
      before = form.getState().values
    },
    { values: true },
  )
}

export interface RangeValues {
  starts_at?: Date | null
  ends_at?: Date | null
  /** Shown by no field and never sent. */
  durationInSeconds?: number
}

function rangeRule({ starts_at, ends_at, durationInSeconds = 0 }: RangeValues, before?: RangeValues): RangeValues {
  if (!starts_at) return {}
  const length = ends_at ? differenceInSeconds(ends_at, starts_at) : undefined
  const hasEndMoved = ends_at?.getTime() !== before?.ends_at?.getTime()
  if (hasEndMoved || before?.durationInSeconds === undefined)
    return length === undefined ? {} : { durationInSeconds: length }
  if (starts_at.getTime() === before.starts_at?.getTime()) return {}
  if (durationInSeconds > 0) return { ends_at: addSeconds(starts_at, durationInSeconds) }
  return durationInSeconds < 0 && length && length > 0 ? { durationInSeconds: length } : {}
}

/** Moving the start carries the end along, as long as the range has a length; moving the end changes the length. */
export function DateTimeRangeDecorator<Values extends RangeValues>(form: FormApi<Values>) {
  let known: unknown
  return follow<Values>(form, (now, before) => {
    // A record that was loaded again brings both its ends: nobody has moved its start.
    const { initialValues } = form.getState()
    const isRenewed = initialValues !== known
    known = initialValues
    return rangeRule(now, isRenewed ? undefined : before) as Partial<Values>
  })
}

export interface MilestoneValues {
  customer?: CustomerReference | null
  project?: { readonly id?: string; readonly customer?: CustomerReference | null } | null
  milestone?: { readonly id?: string } | null
}

const isSameCustomer = (one?: CustomerReference | null, other?: CustomerReference | null) =>
  one?.id === other?.id && one?.type === other?.type

function milestoneRule(now: MilestoneValues, before: MilestoneValues = {}): MilestoneValues {
  const { customer } = now
  let { project, milestone } = now
  if (!isSameCustomer(customer, before.customer)) {
    if (customer) dispatch(projects.fetchProjects.request({ customer: { id: customer.id, type: customer.type } }))
    const owner = project?.customer ?? before.customer ?? customer
    if (!customer || !isSameCustomer(owner, customer)) project = null
  }
  if (project?.id !== before.project?.id) {
    if (project?.id) dispatch(milestones.fetchMilestones.request({ project_id: project.id }))
    if (!project?.id || before.project?.id) milestone = null
  }
  return { project, milestone }
}

/** Another customer takes the project away, another project the milestone; what can be chosen next is loaded. */
export const MileStonePickerDecorator = <Values extends MilestoneValues>(form: FormApi<Values>) =>
  follow<Values>(form, (now, before) => milestoneRule(now, before) as Partial<Values>)
