/*
 * Shows, read-only, what a time record is booked on: a heading, then a card with an icon for the
 * kind, a description of at most two lines and, when there is one, the customer's name. The
 * customer comes in as a reference and is looked up in the store. Nothing here changes the record.
 */
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import { activityTypeList } from '@/records/activityTypes/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { CustomerReference } from '@/records/types/common'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { TableCell } from '@/ui/rows/TableCell'
import { Card } from '@/ui/sections/Card'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Meta, Title } from '@/ui/text/typography'
import { iconOfKind } from '../kinds'

interface LockedSubjectProps {
  /**
   * Picks the icon, with the calendar for a kind that `iconOfKind` gives nothing for. The exact
   * value 'event' also adds the `ListMissing` line for the activity types.
   */
  kind: string
  description?: string
  customer?: CustomerReference | null
}

/** The ticket, call or meeting that a record is booked on. */
export function LockedSubject({ kind, description, customer }: LockedSubjectProps) {
  // The selector also runs without a customer, because a hook can't be skipped. An empty name
  // leaves the subtitle out.
  const name = getEntityName(useSelector(customerByIdAndTypeSelectorFactory(customer)))
  return (
    <>
      <SectionComponent.OverviewHeader noBorder>
        <SectionComponent.OverviewHeaderTitle>
          {translate('timetracking.time_tracking_on')}
        </SectionComponent.OverviewHeaderTitle>
      </SectionComponent.OverviewHeader>
      <Card>
        <TableCell>
          <TableCell.Icon icon={iconOfKind(kind) ?? icons.calendar} />
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Title numberOfLines={2}>{description || translate('timetracking.no_description')}</Title>
            </TableCell.Title>
            {name ? (
              <TableCell.Subtitle>
                <Meta>{name}</Meta>
              </TableCell.Subtitle>
            ) : null}
          </TableCell.TitleGroup>
        </TableCell>
      </Card>
      {kind === 'event' && <ListMissing list={activityTypeList} />}
    </>
  )
}
