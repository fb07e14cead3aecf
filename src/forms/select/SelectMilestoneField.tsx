/*
 * Shows the chosen milestone and opens a picker limited by `project` and `filterMilestones`. The
 * answer goes through `reportTo`, so the field counts as left after a choice.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { SelectMilestoneParams as Params } from '@/pickers/params'
import type { Milestone } from '@/records/types/projects'
import { captionOf } from '../kit/FieldFrame'
import { reportTo, type SelectProps, SelectRow } from './SelectRow'

type Props = SelectProps<NonNullable<Params['selectedMilestone']>, Milestone> &
  Pick<Params, 'project' | 'filterMilestones'>

/** A milestone of one project. Without one its label is a prompt; it is cleared in the picker. */
export function SelectMilestoneField({ label, required, ...props }: Props) {
  // `label` and `required` are kept out of `props`, because the caption already takes both into
  // account.
  const { value, clearable, project, filterMilestones } = props
  const caption = captionOf(label, required)
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_MILESTONES_SELECT,
      params: {
        project,
        filterMilestones,
        selectedMilestone: value,
        isClearable: clearable,
        onSelectMilestone: reportTo(props),
      },
    })
  // An empty name counts as no choice too: the caption then moves from the label to the text.
  return <SelectRow {...props} label={value?.name ? caption : undefined} text={value?.name || caption} onPress={open} />
}
