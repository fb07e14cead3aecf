/*
 * Shows a customer's activities in sections, with a filter by type above them. The chosen option
 * is kept here and becomes part of the filter given to usePagedList, whose result is passed on
 * whole to the section list. Each row becomes an ActivityCard that also learns whose history it is
 * in and whether it closes its section.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { searchActivitiesOf } from '@/extensions/activity/actions'
import { ActivityCard } from '@/extensions/activity/ActivityCard'
import type { FilterOption } from '@/extensions/activity/kinds'
import { selectFilterOptions, timelineSelectorFactory } from '@/extensions/activity/selectors'
import { TypeFilter } from '@/extensions/activity/TypeFilter'
import { translate } from '@/localisation/translate'
import type { CustomerReference } from '@/records/types/common'
import { EmptyView } from '@/ui/feedback/EmptyView'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { usePagedList } from '@/ui/pagedList/usePagedList'
import { Tints } from '@/ui/tokens/tints'

/** The history of a contact or a company. It asks for its pages itself; the filter lasts as long as the tab is open. */
export function ActivityTab({ subject: { type, id } }: { subject: CustomerReference }) {
  // Undefined means that no type is chosen and activities of every kind are asked for.
  const [activeFilter, setActiveFilter] = useState<FilterOption>()
  const filterOptions = useSelector(selectFilterOptions)
  // The factory makes new selectors on each call, so they are kept until the customer changes.
  // Comparing type and id, not subject, lets a new object for the same customer keep its source.
  const source = useMemo(
    () => ({ actions: searchActivitiesOf[type], ...timelineSelectorFactory({ type, id }) }),
    [type, id],
  )
  // Without an active filter the type key is left out altogether, not sent as undefined. An option
  // may stand for several kinds at once.
  const list = usePagedList(source, {
    filter: { about: { type, id }, ...(activeFilter && { type: activeFilter.kinds }) },
  })

  return (
    <View style={styles.tab}>
      <TypeFilter options={filterOptions} activeFilter={activeFilter} onChange={setActiveFilter} />
      <PagedSectionList
        {...list}
        hasLooseRows
        ignoresTabletMode
        endThreshold={0.25}
        renderRow={(activity, { isLast }) => <ActivityCard {...activity} parentId={id} isLast={isLast} />}
        empty={
          <EmptyView
            image={emptystates.emptySearch}
            title={translate('activity_feed.empty_title')}
            subTitle={translate('activity_feed.empty_subtitle')}
          />
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, backgroundColor: Tints.neutralLight },
})
