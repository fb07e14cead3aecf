import type { TaskView } from '@/features/tasks/detail/types'
import { translate } from '@/localisation/translate'
import { PROJECT_STATUS } from '@/records/projects/actions'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'

/** The service reopens what a task belongs to along with it. Nothing when that is all still open. */
export function getReopenWarning({ project, milestone }: TaskView['linked'], callsThemPhases: boolean) {
  const hasNonActiveProject = project !== undefined && project.status !== PROJECT_STATUS.ACTIVE
  const hasClosedMilestone = milestone?.status === MILESTONE_STATUS.CLOSED
  if (!hasNonActiveProject && !hasClosedMilestone) return undefined
  const word = callsThemPhases ? 'phase' : 'milestone'
  const reopened = hasNonActiveProject && hasClosedMilestone ? (`${word}_and_project` as const) : word
  return {
    title: translate(`tasks.warning_reopening_${reopened}_title`),
    message: translate(`tasks.warning_reopening_${reopened}_description`),
  }
}
