/*
 * Fills the general detail header for a calendar event: an icon by activity type, a line with the
 * date and times, and a docked row of contact buttons. Properties it doesn't use itself go on to
 * both the buttons and the header.
 */
import { icons } from '@/common/assets/images'
import { dateToLongDateString, dateToTimeString } from '@/localisation/dates'
import { Icon } from '@/ui/older/Icon'
import { ContactButtons, type ContactButtonsProps } from './ContactButtons'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { Tints } from '@/ui/tokens/tints'
import { type DetailHeaderProps, Header } from './Header'

interface CalendarEventHeaderProps
  extends DetailHeaderProps, Omit<ContactButtonsProps, 'style' | 'email' | 'addresses' | 'onPhoneCallPressed'> {
  activityType?: string
  startDate?: Date
  endDate?: Date
  email?: string
  address?: string
  onMakeCallPress?: () => void
}

/**
 * A type without an entry here yields no icon, and the header then gets no avatar.
 */
const activityIcons: { readonly [type: string]: keyof typeof icons } = {
  call: 'phone',
  meeting: 'calendar',
  task: 'task',
}

export function CalendarEventHeader(props: CalendarEventHeaderProps) {
  // In the header the rest is spread last, so a caller can replace the parts built here; in the
  // buttons it comes first, so the adapted email, address and call handler win.
  const { activityType = 'call', startDate, endDate, email, address, onMakeCallPress, ...header } = props
  const icon = activityIcons[activityType]
  // A missing end drops out before joining, so the line shows "9:00" and not "9:00 - ". Without a
  // start the whole line is left out.
  const times = [startDate, endDate].filter(Boolean).map((date) => dateToTimeString(date))
  return (
    <Header
      avatar={icon && <Icon source={icons[icon]} backgroundColor={null} />}
      extraInfo={
        startDate && (
          <ExtraInfo text={`${dateToLongDateString(startDate)} • ${times.join(' - ')}`} textColor={Tints.tealLight} />
        )
      }
      dockedView={
        <ContactButtons
          {...header}
          email={email ? { type: 'primary', email } : null}
          addresses={address ? [address] : null}
          onPhoneCallPressed={onMakeCallPress}
        />
      }
      {...header}
    />
  )
}
