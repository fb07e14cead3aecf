import { api } from '@/core/api/api'
import { selectContactsById } from '@/records/contacts/selectors'
import { createRecordStore, makeContact } from '@/records/kit/testStore'
import { handleFetchTaskInfo, handleFetchTaskList } from '@/records/tasks/flow'
import { selectById } from '@/records/tasks/selectors'
import type { Task } from '@/records/types/tasks'

jest.mock('@/core/api/api', () => ({ api: { tasks: { list: jest.fn(), info: jest.fn() } } }))
jest.mock('@/platform/crashReports', () => ({ reportError: (error: unknown) => console.error(error) }))

const tasks = jest.mocked(api.tasks) as unknown as { list: jest.Mock; info: jest.Mock }
const task = (id: string): Task => ({ id, title: id, completed: false, due_on: '2020-05-01' })

test('a list stores its tasks and what came with them', async () => {
  const store = createRecordStore()
  const found = new Map(['20', '3'].map((id) => [id, task(id)]))
  tasks.list.mockResolvedValueOnce({ tasks: found, contacts: new Map([['ann', makeContact('ann')]]) })
  await expect(store.run(() => handleFetchTaskList({ filter: { completed: false } }))).resolves.toEqual({
    tasks: found,
  })
  expect([...selectById(store.getState()).keys()]).toEqual(['20', '3'])
  expect(selectContactsById(store.getState()).has('ann')).toBe(true)
})

test('an empty list and a failure leave the store as it is', async () => {
  const store = createRecordStore()
  tasks.list.mockResolvedValueOnce({})
  await expect(store.run(() => handleFetchTaskList({}))).resolves.toEqual({ tasks: new Map() })
  const error = new Error('No connection')
  tasks.list.mockRejectedValueOnce(error)
  await expect(store.run(() => handleFetchTaskList({}))).resolves.toEqual({ error })
  expect(selectById(store.getState()).size).toBe(0)
})

test('a single task comes with lists, also of what was not included', async () => {
  const store = createRecordStore()
  tasks.info.mockResolvedValueOnce({ data: task('1'), included: { contact: [makeContact('ann')] } })
  await expect(store.run(() => handleFetchTaskInfo({ id: '1' }))).resolves.toMatchObject({
    task: { id: '1' },
    contacts: [{ id: 'ann' }],
    deals: [],
  })
  expect(selectById(store.getState()).has('1')).toBe(true)
})
