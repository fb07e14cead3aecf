/*
 * Draws a work order in two shapes, a card and a list cell, from one shared summary. Heading,
 * customer line and deletion state come from the store through that summary, while the address,
 * the state label and, on cards, the avatars are taken from the work order itself. Both shapes are
 * memoised, so they depend on receiving an unchanged work order and press handler to skip a
 * render. While a deletion runs, neither can be pressed.
 */
import { memo, useMemo } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { usersByIdsSelectorFactory } from '@/core/users/selectors'
import { StateLabel } from '@/extensions/workOrders/StateLabel'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { WorkOrder } from '@/records/types/workOrders'
import { isBeingDeletedSelectorFactory } from '@/records/workOrders/selectors'
import { getFullAddressText, NO_COUNTRY } from '@/ui/addresses/addressTexts'
import { AvatarStack } from '@/ui/avatars/AvatarStack'
import { NamedAvatar } from '@/ui/avatars/NamedAvatar'
import { PressArea } from '@/ui/controls/PressArea'
import { Spinner } from '@/ui/feedback/Spinner'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'

/** What a card and a row both say of a work order. Its customer stands under its title, or in the title's place. */
function useSummary({ id, title, customer }: WorkOrder) {
  // The hook is the left operand and so runs on every render; the fallback text steps in when the
  // customer has no name to show.
  const name =
    useSelector((state: RootState) => getEntityName(customerByIdAndTypeSelectorFactory(customer)(state))) ||
    translate('work_orders.no_customer')
  // With the flag on, title "Fix roof" and customer "Bakery" give the heading "Fix roof" above
  // "Bakery". With the flag off, or an empty title, "Bakery" becomes the heading and the second
  // line is left out, so the name never appears twice.
  const shownTitle = useFeatureFlag(FEATURE_FLAG_KEYS.CREATE_WORK_ORDER_FROM_MEETING) && title
  return {
    heading: shownTitle || name,
    customerLine: shownTitle ? name : undefined,
    isBeingDeleted: useSelectorFor(isBeingDeletedSelectorFactory, id),
  }
}

interface OverviewCardProps {
  workOrder: WorkOrder
  onPress: (workOrder: WorkOrder) => void
  /** Stacked, and as wide as the list. */
  isVertical?: boolean
}

/** A work order of today. */
export const OverviewCard = memo(function OverviewCard({ workOrder, onPress, isVertical }: OverviewCardProps) {
  const { heading, customerLine, isBeingDeleted } = useSummary(workOrder)
  // On a window 400 wide this gives 300, or the card width from the metrics if that is smaller. It
  // is worked out again when the window changes size.
  const width = Math.min(0.75 * useWindowDimensions().width, Metrics.cardWidth)
  const address = getFullAddressText(workOrder.location)
  // Without a handler the card ignores presses during a deletion, and the spinner is laid over its
  // content. A stacked card gets no width, so it fills the list between its margins.
  return (
    <PressArea
      onPress={isBeingDeleted ? undefined : () => onPress(workOrder)}
      style={[styles.card, isVertical ? styles.stacked : { width }]}
    >
      <View style={styles.header}>
        <Title style={styles.title}>{heading}</Title>
        <StateLabel state={workOrder.state} />
      </View>
      {customerLine ? <Content text={customerLine} /> : null}
      <Content
        icon={address ? icons.markerSmall : undefined}
        text={address || translate('work_orders.no_location_or_description')}
      />
      <Footer time={workOrder.time} />
      {isBeingDeleted && <Spinner color={Tints.mint} style={styles.busy} />}
    </PressArea>
  )
})

/**
 * Long text is cut off after three lines. Without an icon nothing is drawn in its place, so the
 * text starts at the edge.
 */
const Content = ({ icon, text }: { icon?: ImageSourcePropType; text: string }) => (
  <View style={styles.content}>
    {icon ? <Image source={icon} style={styles.icon} /> : null}
    <Meta numberOfLines={3} style={styles.text}>
      {text}
    </Meta>
  </View>
)

/** One avatar for each person of each entry of hours. */
function Footer({ time }: Pick<WorkOrder, 'time'>) {
  // The factory builds a selector, which is kept until the hours change instead of being rebuilt
  // on each render. Without hours the whole chain yields undefined, and an entry without users
  // adds nobody.
  const users = useSelector(
    useMemo(() => usersByIdsSelectorFactory(time?.flatMap((entry) => entry.users ?? []).map(({ id }) => id)), [time]),
  )
  // Someone with two entries of hours can appear twice, so ids might clash as keys; the place in
  // the row can't.
  return (
    <View aria-hidden style={styles.footer}>
      <AvatarStack>
        {users.map(({ id, first_name, last_name, avatar_url }, place) => (
          <NamedAvatar key={place} id={id} firstName={first_name} lastName={last_name} url={avatar_url} />
        ))}
      </AvatarStack>
    </View>
  )
}

/**
 * The place in the section is passed as separate props, not as one object, so memo compares its
 * values one by one.
 */
interface OverviewCellProps extends RowPlace {
  workOrder: WorkOrder
  onWorkOrderPress: (workOrder: WorkOrder) => void
}

/** A work order of any day but today. */
export const OverviewCell = memo(function OverviewCell({ workOrder, onWorkOrderPress, ...place }: OverviewCellProps) {
  const { heading, customerLine, isBeingDeleted } = useSummary(workOrder)
  // Empty when nothing of the address is known; the cell then drops the marker and says so in
  // words.
  const address = toOneLine(workOrder.location)
  // The spinner takes over the whole content but keeps the row's style, so the minimum height
  // holds and the rows below stay put.
  return (
    <SectionRow {...place}>
      {isBeingDeleted ? (
        <Spinner color={Tints.mint} style={styles.row} />
      ) : (
        <TableCell onPress={() => onWorkOrderPress(workOrder)} style={styles.row}>
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Title>{heading}</Title>
            </TableCell.Title>
            {customerLine ? (
              <TableCell.Subtitle>
                <Meta>{customerLine}</Meta>
              </TableCell.Subtitle>
            ) : null}
            <TableCell.Subtitle>
              <ExtraInfo
                icon={address ? icons.markerSmall : undefined}
                iconStyle={styles.marker}
                text={address || translate('work_orders.no_location_or_description')}
              />
            </TableCell.Subtitle>
          </TableCell.TitleGroup>
          <View style={styles.label}>
            <StateLabel state={workOrder.state} />
          </View>
        </TableCell>
      )}
    </SectionRow>
  )
})

/**
 * Joins an address into one line: "Main Street 1", "9000", "Ghent" and "Belgium" become "Main
 * Street 1 9000 Ghent, Belgium".
 */
function toOneLine(location: WorkOrder['location']) {
  // A missing location counts as one with no fields, which ends in an empty string.
  const { line_1, postal_code, city, country } = location ?? {}
  // Absent parts are dropped before joining, so they leave no double spaces.
  const place = [line_1, postal_code, city].filter(Boolean).join(' ')
  // The comma depends on the city: without one, the country follows after a space. With neither
  // street, postal code nor city, the country stands alone, without a separator in front.
  return [place, country !== NO_COUNTRY && country].filter(Boolean).join(city ? ', ' : ' ')
}

const { gridSize } = Metrics

/**
 * Stacked is listed after card in the style array, so its side margins win. The footer grows and
 * aligns to its end, which keeps the avatars at the bottom of a card that is taller than its text.
 * Busy covers the card with nearly opaque white, clipped to the rounded corners by the hidden
 * overflow.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: Metrics.cardHeight,
    marginHorizontal: gridSize / 2,
    padding: 2 * gridSize,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: gridSize,
    borderColor: Tints.neutral,
    backgroundColor: Tints.neutralLightest,
  },
  stacked: { marginHorizontal: 2 * gridSize, marginBottom: gridSize },
  header: { flexDirection: 'row', alignItems: 'center', gap: gridSize },
  title: { flex: 1 },
  content: { flexDirection: 'row', marginTop: gridSize },
  icon: { marginTop: 3, marginRight: 6, tintColor: Tints.neutralDark },
  text: { flex: 1 },
  footer: { flexGrow: 1, justifyContent: 'flex-end', marginTop: gridSize },
  busy: { position: 'absolute', inset: 0, backgroundColor: colorString(Tints.white, { alpha: 0.8 }) },
  row: { minHeight: 8 * gridSize },
  marker: { tintColor: Tints.neutralDark },
  label: { marginRight: gridSize },
})
