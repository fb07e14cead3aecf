/*
 * Runs the two fetch flows for tasks against set answers, and checks both the result for the
 * caller and what the store then holds. The list flow stores the contacts that came along, while
 * the flow for one task hands them to its caller. Failures are expected as results, not as thrown
 * errors.
 */
import { refuse, service } from '@/core/kit/testService'
import { selectContactsById } from '@/records/contacts/selectors'
import { createRecordStore, makeContact } from '@/records/kit/testStore'
import { handleFetchTaskInfo, handleFetchTaskList } from '@/records/tasks/flow'
import { selectById } from '@/records/tasks/selectors'
import type { Task } from '@/records/types/tasks'

const task = (id: string): Task => ({ id, title: id, completed: false, due_on: '2020-05-01' })
const included = { contact: [makeContact('ann')] }

test('a list stores its tasks and what came with them', async () => {
  const store = createRecordStore()
  service.answers['tasks.list'] = () => ({ data: ['20', '3'].map(task), included })
  const result = await store.run(() => handleFetchTaskList({ filter: { completed: false } }))
  // The check with `in` narrows the result to a success; an error would give false here and fail
  // the test. With 20 before 3, the order of the list is seen to hold.
  expect('tasks' in result && [...result.tasks.keys()]).toEqual(['20', '3'])
  expect([...selectById(store.getState()).keys()]).toEqual(['20', '3'])
  expect(selectContactsById(store.getState()).has('ann')).toBe(true)
})

test('an empty list and a failure leave the store as it is', async () => {
  const store = createRecordStore()
  // An empty list gives an empty map rather than nothing, so callers can read it unchecked.
  await expect(store.run(() => handleFetchTaskList({}))).resolves.toEqual({ tasks: new Map() })
  service.answers['tasks.list'] = () => refuse('Closed')
  await expect(store.run(() => handleFetchTaskList({}))).resolves.toMatchObject({ error: { status: 422 } })
  expect(selectById(store.getState()).size).toBe(0)
})

test('a single task comes with lists, also of what was not included', async () => {
  const store = createRecordStore()
  service.answers['tasks.info'] = () => ({ data: task('1'), included })
  await expect(store.run(() => handleFetchTaskInfo({ id: '1' }))).resolves.toMatchObject({
    task: { id: '1' },
    contacts: [{ id: 'ann' }],
    deals: [],
  })
  expect(selectById(store.getState()).has('1')).toBe(true)
})
