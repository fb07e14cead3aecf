/*
 * Draws a foldable section with a heading, whatever kind of item it holds: the caller supplies
 * `renderItem`, and items need only an `id`. `Dashboard` uses it twice, for due and for scheduled
 * items. The body depends on `items` and `hasFailed`, and folding hides the body but leaves the
 * heading to press.
 */
import { Fragment, type ReactNode } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { LoadingRows } from '@/shell/dashboard/LoadingRows'
import { Divider } from '@/ui/bars/Divider'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { SectionTitle } from '@/ui/text/tokenTexts'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface SectionHeaderProps {
  title: string
  /** Shown in a badge when there are any. */
  totalItems: number
  /**
   * Owned by the caller; the header only shows it and reports presses.
   */
  collapsed: boolean
  onPress: () => void
}

/**
 * `aria-expanded` is the opposite of `collapsed`, and the chevron points to where the body will
 * go: down when folded, up when open.
 */
const SectionHeader = ({ title, totalItems, collapsed, onPress }: SectionHeaderProps) => (
  <Pressable accessibilityRole="button" aria-expanded={!collapsed} onPress={onPress} style={styles.header}>
    <SectionTitle numberOfLines={1} style={styles.title}>
      {title.toUpperCase()}
    </SectionTitle>
    {totalItems > 0 && (
      <SectionComponent.DetailHeaderCounter style={styles.counter}>{totalItems}</SectionComponent.DetailHeaderCounter>
    )}
    <Image source={collapsed ? icons.chevronDownSmall : icons.chevronUpSmall} style={styles.chevron} />
  </Pressable>
)

/**
 * The title, fold state and press handler are inherited from the header's props and passed on in
 * one go.
 */
interface DaySectionProps<Item> extends Omit<SectionHeaderProps, 'totalItems'> {
  /** Absent until they have come. */
  items: readonly Item[] | undefined
  /**
   * Matters only while `items` is undefined: rows that have come stay, even if a later request
   * fails.
   */
  hasFailed: boolean
  renderItem: (item: Item) => ReactNode
  emptyText: string
}

/** A part of the day that can be folded away. It says so when nothing is in it, and is left out when nobody knows. */
export function DaySection<Item extends { readonly id: string }>(props: DaySectionProps<Item>) {
  // What is left in `header` is spread onto `SectionHeader`, so a prop meant for the body has to
  // be taken out here.
  const { items, hasFailed, renderItem, emptyText, ...header } = props
  const isTabletMode = useTabletMode()
  // Must stay below the hook above, because hooks have to run in the same order on each render.
  if (!items && hasFailed) return null
  // Undefined items show placeholders, an empty list shows the text, and others show rows. A
  // divider goes before each row but the first, so three rows have two. The `id` is the key and
  // must be unique within the section.
  return (
    <View>
      <SectionHeader {...header} totalItems={0} />
      {!header.collapsed && (
        <SectionComponent>
          {!isTabletMode && <Divider wide />}
          <SectionComponent.Content>
            {!items ? (
              <LoadingRows />
            ) : items.length === 0 ? (
              <Body numberOfLines={10} style={styles.empty}>
                {emptyText}
              </Body>
            ) : (
              items.map((item, place) => (
                <Fragment key={item.id}>
                  {place > 0 && <Divider />}
                  {renderItem(item)}
                </Fragment>
              ))
            )}
          </SectionComponent.Content>
        </SectionComponent>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 6 * Metrics.gridSize,
    paddingHorizontal: 2 * Metrics.gridSize,
    paddingTop: Metrics.gridSize,
  },
  title: { flex: 1, color: Tints.neutralDarkest },
  counter: { marginRight: Metrics.gridSize },
  chevron: { tintColor: Tints.neutralDarkest },
  empty: { padding: 3 * Metrics.gridSize, textAlign: 'center', color: Tints.neutralDarkest },
})
