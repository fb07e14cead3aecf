/*
 * Draws the heading of one date section: a counter badge beside a name. The title arrives as a
 * plain string that holds either a section name or a month number, and the lookup of its
 * translation decides which of the two it is.
 */
import { StyleSheet } from 'react-native'
import { format } from '@/localisation/dates'
import { isTranslationKey, translate } from '@/localisation/translate'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { SECTION_HEADER_TITLES } from './dates'

/**
 * Months count from 0, so '2' has no text under "date.2" and is formatted from 1 March 2000 as
 * March. Year and day only fill the date.
 */
function nameOf(title: string) {
  const key = `date.${title}`
  return isTranslationKey(key) ? translate(key) : format(new Date(2000, Number(title), 1), 'MMMM')
}

/** How many work orders a date section holds, and its name. */
export function SectionHeader({ title, amount }: { title: string; amount: number }) {
  const { hasReachedMaxWidth } = useDimensionInfo()
  return (
    <SectionComponent.OverviewHeader noBorder={hasReachedMaxWidth || title === SECTION_HEADER_TITLES.TODAY}>
      <SectionComponent.DetailHeaderCounter style={styles.counter}>{amount}</SectionComponent.DetailHeaderCounter>
      <SectionComponent.OverviewHeaderTitle>{nameOf(title)}</SectionComponent.OverviewHeaderTitle>
    </SectionComponent.OverviewHeader>
  )
}

const styles = StyleSheet.create({
  counter: { minWidth: 18, minHeight: 18, paddingHorizontal: Metrics.gridSize / 2, backgroundColor: Tints.mint },
})
