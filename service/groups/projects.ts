/*
 * Lists projects and milestones and shows single projects, without changing either. The filters
 * run on the stored records, while the includes turn a project into references to its customer and
 * milestones.
 */
import { ids, isSame, listOf, term, where } from '../kit/list'
import { info, type Group } from '../kit/method'
import { milestonesOf } from '../kit/present'
import { oneOf, ref, text } from '../kit/schema'
import type { RecordOf } from '../records/kinds'

type Project = RecordOf<'projects'>
type Milestone = RecordOf<'milestones'>

export const projects: Group = {
  list: listOf('projects', {
    filters: {
      ids,
      customer: where(
        ref('contact', 'company'),
        (customer) => (project: Project) => isSame(project.customer, customer),
      ),
      status: where(
        oneOf('active', 'on_hold', 'done', 'cancelled'),
        (status) => (project: Project) => project.status === status,
      ),
      term: term((project: Project) => [project.customer]),
    },
    include: {
      customer: (project) => [project.customer],
      // Milestones point at their project, so they are looked up from that side and cut down to
      // references.
      milestones: (project, { store }) => milestonesOf(project.id, store).map(({ id }) => ({ type: 'milestone', id })),
    },
  }),
  info: info('projects'),
}

/**
 * The project's id is compared as plain text, so an unknown one gives an empty list and no
 * refusal.
 */
export const milestones: Group = {
  list: listOf('milestones', {
    filters: {
      ids,
      project_id: where(text, (id) => (milestone: Milestone) => milestone.project.id === id),
      status: where(oneOf('open', 'closed'), (status) => (milestone: Milestone) => milestone.status === status),
    },
  }),
}
