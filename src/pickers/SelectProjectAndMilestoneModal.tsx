/*
 * Lets the user pick a milestone from a list grouped by project. The customer limit lives in state
 * and passes through `useCustomerFilter`, which gives the reference for the query and the name for
 * the chip and the empty-list text. The sections that come back lose the milestone already
 * selected before they reach `SingleSelect`. Choosing and cancelling both end with a reset of the
 * list.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { translate } from '@/localisation/translate'
import { without } from '@/pickers/generic/items'
import { PinnedRow, renderName } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { ProjectMilestone, SelectProjectAndMilestoneParams } from '@/pickers/params'
import { projectAndMilestoneList } from '@/pickers/search/selectors'
import { usePickerList } from '@/pickers/search/usePickerList'
import { useCustomerFilter } from '@/pickers/useCustomerFilter'
import { HighlightedText } from '@/ui/feedback/HighlightedText'
import { OverviewHeader } from '@/ui/sections/OverviewHeader'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * The pinned milestone comes from the caller and the rows from the list, so `SingleSelect` is
 * given a type for each.
 */
type Shown = NonNullable<SelectProjectAndMilestoneParams['selectedMilestone']>

/** An open milestone of an active project, in one step: each project is a section. */
export function SelectProjectAndMilestoneModal(props: SelectProjectAndMilestoneParams) {
  const { onSelectProjectAndMilestone, selectedCustomer, selectedMilestone, clearable } = props
  // The caller's customer is just the starting value. Clearing the chip sets null, and a later
  // change of the prop doesn't bring the limit back.
  const [limit, setLimit] = useState(selectedCustomer)
  const { reference: customer, name: customerName } = useCustomerFilter(limit)
  const projects = usePickerList(projectAndMilestoneList, (term = '') => ({ filter: { term }, customer }))
  const { term } = projects

  // Taking out the selected milestone can empty its project: if it was the project's sole row, the
  // section goes too, or a bare header would remain. With no selection, a section without rows is
  // kept. The title falls back to empty text because the header calls `toUpperCase` on it.
  const sections = projects.sections
    .map(({ key, title = '', data }) => ({ key, title, data: without(data, selectedMilestone) }))
    .filter(({ data }) => !selectedMilestone || data.length > 0)

  // The term wins over the customer: with both set, the text names the term alone.
  const noResultsText = () => {
    if (term) return translate('timetracking.no_projects_found_for_searchterm', { searchTerm: term })
    if (customerName) return translate('timetracking.no_projects_found_for_customer', { customerName })
    return translate('timetracking.no_projects_found')
  }
  return (
    <SingleSelect<ProjectMilestone, Shown>
      title={translate('timetracking.project')}
      tabs={{
        projects: {
          ...projects.tab,
          listType: 'SECTION_LIST',
          data: sections,
          renderItem: renderName,
          renderSectionHeader: ({ section }) => <ProjectHeader title={section.title} term={term} />,
          noResultsText: noResultsText(),
        },
      }}
      filter={customerName}
      onClearFilterPress={() => setLimit(null)}
      onSelect={(milestone) => {
        onSelectProjectAndMilestone(milestone)
        projects.reset()
      }}
      onCancel={projects.reset}
      selectedItem={selectedMilestone}
      renderSelectedItem={({ name, project }, clear) => (
        <PinnedRow title={name ?? ''} subtitle={project?.title} onClear={clearable ? clear : undefined} />
      )}
    />
  )
}

const ProjectHeader = ({ title, term }: { title: string; term: string }) => (
  <OverviewHeader centered>
    <HighlightedText
      text={title.toUpperCase()}
      textToHighlight={term}
      // The project stands behind its customer, and must not be cut off.
      numberOfLines={2}
      style={styles.header}
      regularTextStyle={styles.title}
      highlightedTextStyle={styles.match}
    />
  </OverviewHeader>
)

const styles = StyleSheet.create({
  header: { flex: 1, paddingHorizontal: Metrics.gridSize },
  title: { ...FontStyles.sectionTitle, flexShrink: 1, color: Tints.neutralDarkest },
  match: { color: Tints.tealDarkest },
})
