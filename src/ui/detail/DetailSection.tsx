import { Children, Fragment, isValidElement, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface DetailSectionProps {
  title?: string
  /** Shows a pencil beside the title. */
  onEditPress?: () => void
  /** The rows. Leave out one without a value: `{iban && <DetailRow … />}`. */
  children: ReactNode
}

/** A block of a detail, with a line between its rows. Without any row it isn't there at all. */
export function DetailSection({ title, onEditPress, children }: DetailSectionProps) {
  const isTabletMode = useTabletMode()
  // This also drops the empty text that `&&` leaves of an empty value, which a phone can't draw.
  const rows = Children.toArray(children).filter(isValidElement)
  if (rows.length === 0) return null
  return (
    <SectionComponent style={styles.section}>
      {title ? (
        <SectionComponent.DetailHeader isTop>
          <SectionComponent.DetailHeaderTitle>{title}</SectionComponent.DetailHeaderTitle>
          {onEditPress && (
            <ActionButton
              icon={icons.edit}
              accessibilityLabel={`${translate('navigator.button.edit')}: ${title}`}
              onPress={onEditPress}
              style={styles.edit}
            />
          )}
        </SectionComponent.DetailHeader>
      ) : (
        !isTabletMode && <Divider wide />
      )}
      <SectionComponent.Content>
        {rows.map((row, place) => (
          <Fragment key={row.key}>
            {place > 0 && <Divider />}
            {row}
          </Fragment>
        ))}
      </SectionComponent.Content>
    </SectionComponent>
  )
}

const styles = StyleSheet.create({
  // The band between two sections. Whatever is missing above a section, the first one that shows has none.
  section: { marginBottom: 2 * Metrics.gridSize },
  // Large enough for a thumb, without making the header higher than one that has no pencil.
  edit: { width: 44, height: 44, marginVertical: -2, marginHorizontal: 6, backgroundColor: Tints.transparent },
})
