/*
 * Offers projects and deals under two tabs, or one of the kinds when `type` asks for it. Each kind
 * has its own list and its own query, while customer limit, search and selection are shared. The
 * caller's filters run on the rows already loaded, so they can hide records but don't change what
 * is requested.
 */
import { createQuery } from '@/core/kit/pagedList'
import { translate } from '@/localisation/translate'
import { without } from '@/pickers/generic/items'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { ProjectOrDeal, SelectProjectOrDealParams } from '@/pickers/params'
import { projectOrDealLists } from '@/pickers/search/selectors'
import { searchAll, useOnClose, usePickerList } from '@/pickers/search/usePickerList'
import { useCustomerFilter } from '@/pickers/useCustomerFilter'

const always = () => true

export function SelectProjectOrDealModal(props: SelectProjectOrDealParams) {
  const { type = 'both', onSelectProjectOrDeal, selectedProjectOrDeal: selected, clearable } = props
  const { filterProjects = always, filterDeals = always } = props
  const { reference: customer, name } = useCustomerFilter(props.customer)

  // "deal" gives projects false and deals true, "project" the reverse, and "both" gives true
  // twice.
  const offers = { projects: type !== 'deal', deals: type !== 'project' }
  const projectsFor = (term = '') => ({ ...createQuery(term), customer })
  // A missing term and an empty one differ here: without a customer, undefined gives `{}`, while
  // "" gives a filter holding the empty term.
  const dealsFor = (term?: string) => (term === undefined && !customer ? {} : { filter: { term, customer } })
  // Hooks must run on every render in the same order, so the list that isn't offered is still set
  // up, with undefined in place of its query.
  const projects = usePickerList(projectOrDealLists.projects, offers.projects ? projectsFor : undefined)
  const deals = usePickerList(projectOrDealLists.deals, offers.deals ? dealsFor : undefined)
  useOnClose(() => [projects, deals].forEach(({ reset }) => reset()))

  const tabOf = (list: typeof projects | typeof deals, title: string, rows: readonly ProjectOrDeal[]) => ({
    ...list.tab,
    title,
    data: without(rows, selected),
    renderItem: renderTitle,
    onSearch: searchAll(projects, deals),
  })
  return (
    <SingleSelect
      title={translate('tasks.choose_project_or_deal')}
      tabs={{
        ...(offers.projects && {
          projects: tabOf(projects, translate('general.projects'), projects.rows.filter(filterProjects)),
        }),
        ...(offers.deals && { deals: tabOf(deals, translate('general.deals'), deals.rows.filter(filterDeals)) }),
      }}
      filter={name}
      onSelect={onSelectProjectOrDeal}
      onClear={() => onSelectProjectOrDeal(null)}
      selectedItem={selected}
      renderSelectedItem={({ title }, clear) => (
        <PinnedRow title={title ?? ''} onClear={clearable ? clear : undefined} />
      )}
    />
  )
}

const renderTitle = ({ title }: ProjectOrDeal) => <PickerRow title={title} />
