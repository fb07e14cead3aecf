/*
 * Reads the lists of the task overview from the store, pairing the ids held for each side with the
 * task records themselves.
 */
import { createListSelector } from '@/core/kit/listSelector'
import { pickRecords } from '@/core/kit/pickRecords'
import { agendaSelectors } from '@/extensions/agenda/lists'
import { selectById } from '@/records/tasks/selectors'
import type { Task } from '@/records/types/tasks'

const { selectFilter, upcoming, past } = agendaSelectors((state) => state.taskWithUnscheduledTasksOverview)

/**
 * Keeps what the side already selects and adds the rows, built from its ids and all known tasks.
 */
const withRows = (side: typeof past) => ({
  ...side,
  selectRows: createListSelector([selectById, side.selectIds], pickRecords<Task>),
})

export const taskLists = { selectFilter, upcoming: withRows(upcoming), past: withRows(past) }
