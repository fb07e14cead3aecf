/*
 * Shows the rows for department, project and phase in the editor, and loads the records that they
 * depend on. A press on a row opens a selection screen, whose callback sends an update request
 * with the picked id and `from`, the draft values at the time of choosing. What such a request
 * changes in the draft is laid down in flow.ts, and the rows then show the new values through
 * their selectors. The phase depends on the project: its row appears only when there is one.
 */
import { Image, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { selectValues } from '@/features/workorders/draft/selectors'
import { actionCreators } from '@/features/workorders/header/actions'
import {
  selectDepartmentId,
  selectMappedCustomer,
  selectMilestone,
  selectProject,
  selectSelectedCustomer,
  selectShouldShowDepartmentField,
  selectShouldShowProject,
} from '@/features/workorders/header/selectors'
import { translate } from '@/localisation/translate'
import { actionCreators as departments } from '@/records/departments/actions'
import { departmentByIdSelectorFactory, departmentList } from '@/records/departments/selectors'
import { actionCreators as projects, PROJECT_STATUS } from '@/records/projects/actions'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { Divider } from '@/ui/bars/Divider'
import { PressArea } from '@/ui/controls/PressArea'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { useFeatureFlag, useHasPermission } from '@/ui/kit/useAccount'
import { useLoad } from '@/ui/kit/useLoad'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Where the work order stands in the account, as far as there is anything to choose. */
export function HeaderFields() {
  const showsDepartment = useSelector(selectShouldShowDepartmentField)
  const showsProject = useSelector(selectShouldShowProject)
  // The selector looks at the work order, this at the user. The project row needs both.
  const seesProjects = useHasPermission(PERMISSION_MODULES.PROJECTS)
  const customer = useSelector(selectSelectedCustomer)
  // The two loads below hang on the customer and the department alone, not on whether a row is
  // shown. They have to stay above that choice, since what they bring in takes part in it.
  const department = useSelector(selectDepartmentId)
  // They decide whether a project is offered.
  useLoad(projects.fetchProjects, { customer, status: PROJECT_STATUS.ACTIVE }, { once: true, skip: !customer })
  // Its address is where the way to the customer starts. The list may have come without it.
  useLoad(departments.fetchDepartment, department, { once: true, skip: !department })
  return (
    <>
      <ListMissing list={departmentList} />
      {showsDepartment && <DepartmentField />}
      {showsProject && seesProjects ? <ProjectAndMilestonePicker /> : null}
    </>
  )
}

/**
 * The draft holds only an id, so the name is looked up among the loaded departments. Until the
 * record is there the row stands without a name, but can be pressed.
 */
function DepartmentField() {
  const dispatch = useDispatch()
  const from = useSelector(selectValues)
  const id = useSelector(selectDepartmentId)
  const department = useSelector(departmentByIdSelectorFactory(id))
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_DEPARTMENTS_SELECT,
      params: {
        selectedDepartmentId: id,
        clearable: false,
        // A department can be replaced here but not taken away: the screen offers no clearing, and
        // an empty answer is ignored.
        onSelectDepartment: (picked) =>
          picked && dispatch(actionCreators.updateDepartment.request({ ...picked, from })),
      },
    })
  return <Field label={translate('invoices.department')} value={department?.name} onPress={open} />
}

/**
 * Offers the project and, below it, the phase. Choosing a project settles the phase as well, so
 * the second row is for departing from that choice.
 */
function ProjectAndMilestonePicker() {
  const dispatch = useDispatch()
  const from = useSelector(selectValues)
  const project = useSelector(selectProject)
  const milestone = useSelector(selectMilestone)
  // The reference from the draft tells whether there is a customer at all. Its type and id are
  // spread over the mapped record below, so they win where both have them.
  const reference = useSelector(selectSelectedCustomer)
  const customer = useSelector(selectMappedCustomer)
  const saysPhase = useFeatureFlag(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)

  const chooseProject = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_PROJECTS_SELECT,
      params: {
        customer: reference && { ...customer, ...reference },
        projectStatus: PROJECT_STATUS.ACTIVE,
        selectedProject: project,
        // An empty answer has a meaning here, unlike for the department. With project "p" chosen,
        // "p" again sends nothing and so keeps its phase, "q" sends "q", and nothing picked sends
        // null, which clears project and phase. With no project before and none picked, both ids
        // are undefined and nothing is sent.
        onSelectProject(picked) {
          if (picked?.id !== project?.id)
            dispatch(actionCreators.updateProject.request({ project_id: picked?.id ?? null, from }))
        },
      },
    })
  // The project comes in as an argument because the caller has already made sure that there is
  // one.
  const chooseMilestone = (of: NonNullable<typeof project>) =>
    navigationService.open({
      routeName: ROUTES.MODALS_MILESTONES_SELECT,
      params: {
        project: of,
        milestoneStatus: MILESTONE_STATUS.OPEN,
        selectedMilestone: milestone,
        isClearable: false,
        // Only another phase is sent, and an empty answer is ignored. The project is not named in
        // the request, as the draft already has it.
        onSelectMilestone(picked) {
          if (picked && picked.id !== milestone?.id)
            dispatch(actionCreators.updateMilestone.request({ milestone_id: picked.id, from }))
        },
      },
    })

  // Without a project the row asks for one instead of staying empty. The flag changes only the
  // word for the phase, not what is chosen or sent.
  return (
    <>
      <Field
        label={translate('timetracking.project')}
        value={project?.title ?? translate('timetracking.choose_project')}
        onPress={chooseProject}
      />
      {project && (
        <Field
          label={translate(saysPhase ? 'timetracking.phase' : 'timetracking.milestone')}
          value={milestone?.name}
          onPress={() => chooseMilestone(project)}
        />
      )}
    </>
  )
}

/**
 * A missing value leaves the second text empty, while the minimum height of the row keeps it easy
 * to press.
 */
const Field = ({ label, value, onPress }: { label: string; value?: string | null; onPress: () => void }) => (
  <View style={styles.field}>
    <PressArea onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        <Meta style={styles.label}>{label}</Meta>
        <Body style={styles.value}>{value}</Body>
      </View>
      <Image source={icons.chevronDown} style={styles.chevron} />
    </PressArea>
    <Divider dark />
  </View>
)

const styles = StyleSheet.create({
  field: { paddingHorizontal: 2 * Metrics.gridSize },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 66 },
  texts: { flex: 1, gap: 2 },
  label: { color: Tints.tealLight },
  value: { color: Tints.neutralLight },
  chevron: { width: Metrics.iconSize.large, height: Metrics.iconSize.large, tintColor: Tints.tealLight },
})
