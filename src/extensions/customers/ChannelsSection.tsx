/*
 * Lists the phone numbers, mail address and website of a customer, and leaves out the rows that
 * have no value. A row and its main button share one handler, so a press on either does the same.
 * Calling, texting and mailing are also tracked, with calls and mails under the events of the
 * customer's type. MailRow knows nothing of tracking and tells its caller instead, which lets it
 * serve elsewhere.
 */
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { dispatch } from '@/core/store'
import { analyticsOf } from '@/extensions/customers/kinds'
import { translate } from '@/localisation/translate'
import type { EmailFields, NumbersByType } from '@/records/kit/communication'
import type { CustomerReference } from '@/records/types/common'
import { callCustomer } from '@/ui/contactActions/callCustomer'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow, RowButton } from '@/ui/detail/rows'

interface ChannelsSectionProps {
  /**
   * A mobile number is left out of this type because it comes as a prop of its own; the section
   * doesn't read it from the customer.
   */
  customer: CustomerReference & Omit<NumbersByType, 'mobile'> & EmailFields & { readonly website?: string | null }
  /** Only people are shown with one. */
  mobile?: string
  onEditPress?: () => void
}

/** The ways to reach a customer. Each value is a link, doubled by a button. */
export function ChannelsSection({ customer, mobile, onEditPress }: ChannelsSectionProps) {
  const { type, id, phone, fax, primary_email: email, website } = customer
  // People and companies are tracked under different events, so the customer's type picks the set.
  const { events, sources } = analyticsOf[type]

  // The number pressed goes as a list of one, so the call is for that number even when the
  // customer has both a mobile and a phone. The event follows at once, without waiting for an
  // outcome, and so counts calls that were begun.
  const call = (number: string) => {
    callCustomer([number], { type, id })
    dispatch(track(events.STARTED_CALLING, sources.INFORMATION))
  }
  // Only the mobile row uses this, so there is a number whenever it runs. As only people are shown
  // with one, the event is the fixed one for contacts and not one picked by type.
  const text = () => {
    contactPerson(mobile, ContactType.Text)
    dispatch(track(EVENTS.CONTACT.STARTED_TEXTING, sources.INFORMATION))
  }
  // The number is part of the label, so that the call buttons of the mobile and the phone row can
  // be told apart.
  const callButton = (number: string) => (
    <RowButton icon={icons.phone} label={`${translate('contact.call')}: ${number}`} onPress={() => call(number)} />
  )
  return (
    <DetailSection title={translate('communication.contact_information')} onEditPress={onEditPress}>
      {mobile && (
        <DetailRow label={translate('communication.mobile')} value={mobile} onPress={() => call(mobile)}>
          <RowButton icon={icons.message} label={`${translate('contact.text')}: ${mobile}`} onPress={text} />
          {callButton(mobile)}
        </DetailRow>
      )}
      {phone && (
        <DetailRow label={translate('communication.phone')} value={phone} onPress={() => call(phone)}>
          {callButton(phone)}
        </DetailRow>
      )}
      {fax && <DetailRow label={translate('communication.fax')} value={fax} />}
      {email && (
        <MailRow
          label={translate('communication.email')}
          email={email}
          onPress={() => dispatch(track(events.STARTED_MAILING, sources.INFORMATION))}
        />
      )}
      {website && <WebsiteRow website={website} />}
    </DetailSection>
  )
}

/** An address that a press writes to; `onPress` hears of it. */
export function MailRow({ label, email, onPress }: { label: string; email: string; onPress?: () => void }) {
  // The mail is started first and the caller hears of it after. As the row and its button both
  // come through here, one press is reported once.
  const mail = () => {
    contactPerson(email, ContactType.Mail)
    onPress?.()
  }
  return (
    <DetailRow label={label} value={email} onPress={mail}>
      <RowButton icon={icons.mail} label={`${translate('contact.mail')}: ${email}`} onPress={mail} />
    </DetailRow>
  )
}

function WebsiteRow({ website }: { website: string }) {
  const label = translate('communication.website')
  // Shared by the row and its button. Opening a website is not tracked, unlike a call or a mail
  // from this section.
  const open = () => openExternalApp(website)
  return (
    <DetailRow label={label} value={website} onPress={open}>
      <RowButton icon={icons.exit} label={`${label}: ${website}`} onPress={open} />
    </DetailRow>
  )
}
