/*
 * Offers projects, narrowed by customer, status and search term, and hands the chosen one to the
 * caller. The customer limit comes straight from the props and no handler for clearing its chip is
 * passed on, so it holds while the picker is open. It also decides how rows look: with a customer
 * set, the name is left out of the rows and of the pinned one.
 */
import { translate } from '@/localisation/translate'
import { ifIdentified, without } from '@/pickers/generic/items'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectProjectParams } from '@/pickers/params'
import { projectList } from '@/pickers/search/selectors'
import { usePickerList } from '@/pickers/search/usePickerList'
import { useCustomerFilter } from '@/pickers/useCustomerFilter'

type Shown = NonNullable<SelectProjectParams['selectedProject']>

export function SelectProjectModal(props: SelectProjectParams) {
  const { onSelectProject, selectedProject, projectStatus, clearable } = props
  const { reference: customer, name } = useCustomerFilter(props.customer)
  // `||` turns an empty or null status into undefined, so both mean no status in the query.
  const projects = usePickerList(projectList, (term = '') => ({
    customer,
    status: projectStatus || undefined,
    filter: { term },
  }))

  // The chip names the one customer already.
  const renderItem = customer ? renderTitle : renderWithCustomer
  return (
    <SingleSelect
      title={translate('timetracking.choose_project')}
      tabs={{ projects: { ...projects.tab, data: without(projects.rows, selectedProject), renderItem } }}
      filter={name}
      onSelect={(project: (typeof projects.rows)[number] | null) => {
        onSelectProject(project)
        projects.reset()
      }}
      onCancel={projects.reset}
      selectedItem={ifIdentified(selectedProject)}
      renderSelectedItem={({ title, customerName }, clear) => (
        <PinnedRow
          title={title ?? ''}
          subtitle={customer ? null : customerName}
          onClear={clearable ? clear : undefined}
        />
      )}
    />
  )
}

/**
 * Both renderers stand outside the component and keep their identity between renders, which a
 * memoised row needs to be skipped.
 */
const renderTitle = ({ title }: Shown) => <PickerRow title={title ?? ''} />
const renderWithCustomer = ({ title, customerName }: Shown) => <PickerRow title={title ?? ''} subtitle={customerName} />
