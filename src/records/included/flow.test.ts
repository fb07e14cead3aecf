/*
 * Sends one action with records of several kinds through the real flow and reducers, then looks
 * into the store of each kind.
 */
import { selectById as selectUsersById } from '@/core/users/selectors'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectById as selectDealsById } from '@/records/deals/selectors'
import { calendarEventModuleReducer } from '@/records/events/slice'
import { saveIncludedData } from '@/records/included/actions'
import { createRecordStore, makeCompany } from '@/records/kit/testStore'
import { milestonesReducer } from '@/records/projects/milestones/slice'
import { projectsReducer } from '@/records/projects/slice'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Deal } from '@/records/types/deals'
import type { Milestone, Project } from '@/records/types/projects'

test('every kind reaches its own store, as a list or as a map; deals reach none', () => {
  // These three are passed in because createRecordStore has no reducers of its own for events,
  // milestones and projects.
  const { dispatch, getState } = createRecordStore({
    calendarEventModule: calendarEventModuleReducer,
    milestones: milestonesReducer,
    projects: projectsReducer,
  })
  const project: Project = { id: 'p', title: 'Roof', status: 'active' }
  const milestone = { id: 'm', name: 'Tiles', project: { type: 'project', id: 'p' } } as Milestone
  // Companies and projects go as maps and the others as lists, so both forms of a collection are
  // tried.
  dispatch(
    saveIncludedData({
      companies: new Map([['c', makeCompany('c')]]),
      deals: [{ id: 'd' } as Deal],
      events: [{ id: 'e' } as CalendarEvent],
      milestones: [milestone],
      projects: new Map([['p', project]]),
      users: [{ id: 'u', first_name: 'Ann', last_name: 'Lee' }],
    }),
  )
  // An action without a payload must neither break the flow nor disturb what is stored.
  dispatch(saveIncludedData())
  // Read straight after the dispatch, so this holds only while the flow stores everything without
  // waiting.
  const state = getState()
  expect(selectCompaniesById(state).has('c')).toBe(true)
  expect(selectUsersById(state).has('u')).toBe(true)
  expect(state.calendarEventModule.get('byId').has('e')).toBe(true)
  expect(state.projects.get('byId').has('p')).toBe(true)
  expect(state.milestones.get('byId').has('m')).toBe(true)
  // The flow has no step for deals, so the one sent above is dropped.
  expect(selectDealsById(state).size).toBe(0)
})
