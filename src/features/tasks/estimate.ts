import type { Task } from '@/records/types/tasks'

/** How long a new slot or time record lasts: the task's estimate, or an hour. */
export const getExpectedSeconds = ({ estimated_duration }: Task) => (estimated_duration?.value || 60) * 60
