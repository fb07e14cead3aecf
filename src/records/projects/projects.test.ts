/*
 * Runs the project and milestone reducers together in one test store and reads the outcome through
 * the selectors, so that actions, reducers and the filing of ids under owners are tested as one.
 * The first two tests dispatch actions directly and look again after each step, because what
 * matters is how a later reply changes what an earlier one has filed. The last two run the fetch
 * flow against a service whose answers the test sets, and check both what the flow gives back and
 * what it leaves in the store.
 */
import { refuse, service } from '@/core/kit/testService'
import { selectContactsById } from '@/records/contacts/selectors'
import { createRecordStore, makeContact } from '@/records/kit/testStore'
import { actionCreators } from '@/records/projects/actions'
import { handleFetchProjectsFlow } from '@/records/projects/flow'
import { actionCreators as milestoneActions } from '@/records/projects/milestones/actions'
import { milestonesByProjectIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { milestonesReducer } from '@/records/projects/milestones/slice'
import {
  projectByMilestoneIdSelectorFactory,
  projectsByCustomerIdSelectorFactory,
  selectErrors,
} from '@/records/projects/selectors'
import { projectsReducer } from '@/records/projects/slice'
import type { Milestone, Project } from '@/records/types/projects'

/**
 * Both reducers are needed: the way from a milestone id to its project reads the milestones first
 * and then the projects.
 */
const start = () => createRecordStore({ projects: projectsReducer, milestones: milestonesReducer })

const project = (id: string, customerId: string, fields: Partial<Project> = {}): Project => ({
  id,
  title: `Project ${id}`,
  status: 'active',
  customer: { type: 'contact', id: customerId },
  ...fields,
})

const milestone = (id: string, projectId: string, status: Milestone['status'] = 'open'): Milestone => ({
  id,
  name: id,
  status,
  due_on: '2020-10-05',
  invoicing_method: 'fixed_price',
  project: { type: 'project', id: projectId },
})

const ids = (records: readonly { id: string }[]) => records.map(({ id }) => id)

test('a project stands once, under its present customer', () => {
  const { dispatch, getState } = start()
  const ofAnn = projectsByCustomerIdSelectorFactory('ann')
  const ofBo = projectsByCustomerIdSelectorFactory('bo')
  // Ids that look like integers would come out of a plain object in ascending order, 3 before 20.
  // Expecting 20 first shows that the order of arrival is kept.
  dispatch(actionCreators.fetchProjects.success([project('20', 'ann'), project('3', 'ann')]))
  // Project 3 comes a second time, as with overlapping pages. It keeps its place, and only 100 is
  // added behind it.
  dispatch(actionCreators.fetchProjects.success([project('3', 'ann'), project('100', 'ann')]))
  expect(ids(ofAnn(getState()))).toEqual(['20', '3', '100'])

  // The new customer must take the id out of the list of `ann` as well as add it to that of `bo`.
  dispatch(actionCreators.fetchProject.success(project('3', 'bo')))
  expect(ids(ofAnn(getState()))).toEqual(['20', '100'])
  expect(ids(ofBo(getState()))).toEqual(['3'])

  // A reply without the customer says nothing about it.
  dispatch(actionCreators.storeProjects([{ id: '3', title: 'Roof', status: 'done' }]))
  expect(ofBo(getState())).toMatchObject([{ id: '3', title: 'Roof' }])
  // The project is done by now, so asking for active ones gives nothing, although its id is still
  // filed under `bo`.
  expect(projectsByCustomerIdSelectorFactory('bo', 'active')(getState())).toEqual([])

  dispatch(actionCreators.updateSearchText('ROOF'))
  expect(ids(ofBo(getState()))).toEqual(['3'])
  expect(ids(ofAnn(getState()))).toEqual([])
})

test('a milestone stands once, under its present project', () => {
  const { dispatch, getState } = start()
  dispatch(actionCreators.storeProjects([project('p', 'ann'), project('q', 'ann')]))
  dispatch(milestoneActions.fetchMilestones.success([milestone('1', 'p'), milestone('2', 'p')]))
  // The second reply closes 1 and moves 2 to `q`, so `p` keeps only 1 and has no open milestone
  // left.
  dispatch(milestoneActions.fetchMilestones.success([milestone('1', 'p', 'closed'), milestone('2', 'q')]))
  expect(ids(milestonesByProjectIdSelectorFactory('p')(getState()))).toEqual(['1'])
  expect(ids(milestonesByProjectIdSelectorFactory('p', 'open')(getState()))).toEqual([])
  expect(projectByMilestoneIdSelectorFactory('2')(getState())?.id).toBe('q')

  // The cast below hides the missing project from the type checker. The selector must then give
  // undefined rather than throw.
  const { project: _project, ...withoutProject } = milestone('3', 'p')
  dispatch(milestoneActions.storeMilestones([withoutProject as Milestone]))
  expect(projectByMilestoneIdSelectorFactory('3')(getState())).toBeUndefined()
})

/**
 * Each pair holds a payload and the fields that the service must get for it. A page number of 3
 * gains the size 100, and an `include` of milestones is added behind the customer, as
 * `customer,milestones`.
 */
const requests: [payload: Parameters<typeof handleFetchProjectsFlow>[0]['payload'], fields: object][] = [
  [undefined, { filter: {}, include: 'customer' }],
  [
    { filter: {}, page: { number: 3 } },
    { filter: { term: '' }, page: { size: 100, number: 3 }, include: 'customer' },
  ],
  [
    { customer: makeContact('ann') as never, status: 'active', include: 'milestones', includes: 'milestones' },
    { filter: { customer: { id: 'ann' }, status: 'active' }, include: 'customer,milestones', includes: 'milestones' },
  ],
]
test.each(requests)('%j asks for %j', async (payload, fields) => {
  // No project comes back, yet a contact does: included records must be stored even when the list
  // itself is empty.
  service.answers['projects.list'] = () => ({ data: [], included: { contact: [makeContact('ann')] } })
  const { run, getState } = start()
  await expect(run(() => handleFetchProjectsFlow({ payload }))).resolves.toMatchObject({ projects: new Map() })
  expect(service.fieldsOf('projects.list')).toEqual([fields])
  expect(selectContactsById(getState()).has('ann')).toBe(true)
})

test('a failure goes to the caller and to the store', async () => {
  service.answers['projects.list'] = () => refuse('Closed')
  const { run, getState } = start()
  // The flow resolves with the whole error instead of throwing it, while the store keeps only the
  // body.
  const error = { body: { errors: [{ title: 'Closed' }] } }
  await expect(run(() => handleFetchProjectsFlow({}))).resolves.toMatchObject({ error })
  expect(selectErrors(getState())).toEqual(error.body)
})
