/*
 * Keeps which tab is chosen and draws the tab row, the chosen tab's content and an optional bottom
 * sheet under each other. The index lives in this component and starts at 0; the caller only hears
 * of a choice through `onTabSelect`. On each drawing the chosen tab's `content()` is called and
 * its element cloned, which is how a filling style and the navigation callback reach it.
 */
import { cloneElement, type ReactElement, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SectionTitle } from '@/ui/text/tokenTexts'
import { Tints } from '@/ui/tokens/tints'
import { type TabProps, Tabs } from './Tabs'

/** What a tab's content takes over from the screen around it. */
interface ContentProps {
  viewProps?: { style: { flex: number } }
  onNavEvent?: (event: unknown) => void
}

interface DetailProps {
  /**
   * `key` falls back to `title`, so tabs without keys need different titles: the same text is
   * React's key and what `onTabSelect` reports.
   */
  tabs: readonly { title: string; content: () => ReactElement<ContentProps>; key?: string }[]
  onTabSelect?: (key: string) => void
  onNavEvent?: (event: unknown) => void
  bottomSheet?: ReactNode
}

/** Tabs over the content of the chosen one. */
export function Detail({ tabs, onTabSelect, onNavEvent, bottomSheet }: DetailProps) {
  const [selectedIndex, setSelectedIndex] = useState(0)
  // Undefined when `tabs` is empty or has become shorter than the index; then no content is drawn,
  // but the bar and the bottom sheet stay.
  const selected = tabs[selectedIndex]
  return (
    <>
      <View style={styles.band}>
        <View style={styles.bar}>
          <Tabs light selectedIndex={selectedIndex} onSelect={() => {}}>
            {tabs.map(({ title, key = title }, index) => (
              <TabTitle
                key={key}
                name={key}
                title={title}
                onSelect={() => {
                  onTabSelect?.(key)
                  setSelectedIndex(index)
                }}
              />
            ))}
          </Tabs>
        </View>
      </View>
      {selected && cloneElement(selected.content(), { viewProps: { style: { flex: 1 } }, onNavEvent })}
      {bottomSheet}
    </>
  )
}

const TabTitle = ({ title, style }: TabProps & { title: string }) => (
  <SectionTitle style={style}>{title.toUpperCase()}</SectionTitle>
)

const styles = StyleSheet.create({
  // A quarter lighter than `Tints.teal`.
  band: { backgroundColor: 'rgb(134, 151, 170)' },
  bar: { height: 60, borderBottomWidth: 1, borderColor: Tints.neutralDark, backgroundColor: Tints.neutralLightest },
})
