import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { countViewChanges } from '@/platform/doublePress'
import { PROJECT_STATUS } from '@/records/projects/actions'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import type { Milestone, Project } from '@/records/types/projects'

interface BelongsTo {
  project?: Project
  milestone?: Milestone
}

/**
 * The service reopens what a task belongs to along with it: the user has to agree, unless that is all still open. The
 * question lapses when the view has changed since the press.
 */
export function confirmReopening(
  { project, milestone }: BelongsTo,
  callsThemPhases: boolean,
  view: number,
): Promise<boolean> {
  const hasNonActiveProject = project !== undefined && project.status !== PROJECT_STATUS.ACTIVE
  const hasClosedMilestone = milestone?.status === MILESTONE_STATUS.CLOSED
  if (!hasNonActiveProject && !hasClosedMilestone) return Promise.resolve(true)
  if (view !== countViewChanges()) return Promise.resolve(false)
  const word = callsThemPhases ? 'phase' : 'milestone'
  const reopened = hasNonActiveProject && hasClosedMilestone ? (`${word}_and_project` as const) : word
  return new Promise((answer) =>
    showAlert({
      title: translate(`tasks.warning_reopening_${reopened}_title`),
      message: translate(`tasks.warning_reopening_${reopened}_description`),
      buttons: [
        { text: translate('alert.cancel'), style: 'cancel', onPress: () => answer(false) },
        { text: translate('alert.confirm'), onPress: () => answer(true) },
      ],
      cancelable: false,
    }),
  )
}
