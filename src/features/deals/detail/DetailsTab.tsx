/*
 * Lays out the details tab of a deal: general information, quotations, the responsible user and
 * custom fields. Most values come straight from the deal, but the source's name and the
 * responsible user are looked up in the store by id, so each has to cope with a lookup that has no
 * result yet. Rows for optional values are left out when there is nothing to show.
 */
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { selectIsFetching, userByIdSelectorFactory } from '@/core/users/selectors'
import { CustomFields } from '@/extensions/customFields/CustomFields'
import { QuotationsSection } from '@/features/deals/detail/QuotationsSection'
import { dealSourceByIdSelectorFactory, dealSourceList } from '@/features/deals/sources/selectors'
import { dateToLongDateString } from '@/localisation/dates'
import { formatMoney } from '@/localisation/money'
import { formatPercent } from '@/localisation/percent'
import { translate } from '@/localisation/translate'
import type { DealDetail } from '@/records/deals/types'
import { callCustomer } from '@/ui/contactActions/callCustomer'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import type { DetailLoad } from '@/ui/detail/Detail'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow, RecordRow, RowButton } from '@/ui/detail/rows'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { TableCell } from '@/ui/rows/TableCell'

/**
 * `load` is passed on for the quotations alone, which arrive with the deal's full load. Without a
 * responsible user the whole section is left out, so `ResponsibleSection` can count on an id.
 */
export const DetailsTab = ({ deal, load }: { deal: DealDetail; load: DetailLoad }) => (
  <DetailColumn hasBandOnTop>
    <GeneralInfoSection deal={deal} />
    <QuotationsSection quotations={deal.quotations} load={load} />
    {deal.responsible_user && <ResponsibleSection userId={deal.responsible_user.id} />}
    <CustomFields context="sale" entityId={deal.id} customFields={deal.custom_fields} />
  </DetailColumn>
)

function GeneralInfoSection({ deal }: { deal: DealDetail }) {
  // A probability of 0 gets no row, just like a missing one. The ternary matters there: `0 && …`
  // would give 0 itself, and React Native can't render a bare number outside a text.
  const { estimated_closing_date: closingDate, estimated_probability: probability } = deal
  // The deal supplies the source's id, and the name shown comes from the separate list of sources.
  const source = useSelector(dealSourceByIdSelectorFactory(deal.source?.id))
  // Tells a list that hasn't come from one that lacks this source. `ListMissing` appears only in
  // the first case, and only if the deal has a source. In the second case the row is simply
  // absent.
  const hasSources = useSelector(dealSourceList.selectHasCome)
  return (
    <DetailSection>
      <CustomerRow deal={deal} />
      <DetailRow label={translate('deal.reference')} value={deal.reference} />
      <DetailRow label={translate('deal.amount')} value={formatMoney(deal.estimated_value)} />
      {closingDate && <DetailRow label={translate('deal.closing_date')} value={dateToLongDateString(closingDate)} />}
      {probability ? (
        <DetailRow label={translate('communication.probability')} value={formatPercent(probability)} />
      ) : null}
      {source && <DetailRow label={translate('deal.source')} value={source.name} />}
      {deal.source && !hasSources && <ListMissing list={dealSourceList} />}
    </DetailSection>
  )
}

/**
 * Each button appears only if the deal has that phone number or email address. An empty string
 * counts as none.
 */
function CustomerRow({ deal }: { deal: DealDetail }) {
  const { customerName, customerPhoneNumber: phone, customerEmail: email } = deal
  // The event is counted at the press, without waiting to learn whether a call came about. Mailing
  // works the same way.
  const call = () => {
    callCustomer([phone], deal.lead?.customer)
    dispatch(track(EVENTS.CONTACT.STARTED_CALLING, SOURCES.DEAL.DETAIL))
  }
  const mail = () => {
    contactPerson(email, ContactType.Mail)
    dispatch(track(EVENTS.CONTACT.STARTED_MAILING, SOURCES.DEAL.DETAIL))
  }
  return (
    <DetailRow label={translate('deal.client')} value={customerName}>
      {phone ? <RowButton icon={icons.phone} label={`${translate('contact.call')}: ${phone}`} onPress={call} /> : null}
      {email ? <RowButton icon={icons.mail} label={`${translate('contact.mail')}: ${email}`} onPress={mail} /> : null}
    </DetailRow>
  )
}

/**
 * Shows the user as soon as one is in the store. The spinner needs both a fetch under way and no
 * user yet, so a refresh doesn't replace a name that is already known.
 */
function ResponsibleSection({ userId }: { userId: string }) {
  // The selector must give an object even for an unknown user, since undefined can't be
  // destructured. A missing `id` is the sign that the user isn't there, which is why the avatar is
  // given `userId` instead.
  const { id, first_name, last_name, avatar_url } = useSelector(userByIdSelectorFactory(userId))
  const isLoading = useSelector(selectIsFetching)
  return (
    <DetailSection title={translate('deal.responsible')}>
      {isLoading && !id ? (
        <SpinnerRow />
      ) : (
        <RecordRow
          avatar={<TableCell.NamedAvatar id={userId} firstName={first_name} lastName={last_name} url={avatar_url} />}
          isTitle
          name={getEntityName({ first_name, last_name })}
        />
      )}
    </DetailSection>
  )
}
