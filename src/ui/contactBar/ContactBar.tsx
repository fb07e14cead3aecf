/*
 * Draws a row of buttons for reaching a contact or a company: call, text, mail and go to an
 * address. The props decide which buttons appear, and a record with none of these details gets no
 * row at all. A press first hands the value to `callCustomer` or `contactPerson` and then, where
 * `type` allows it, dispatches an analytics event. Addresses work differently: a single one is
 * opened directly, several open `NavigationModal`, whose open state is kept here, and neither is
 * counted.
 */
import { useState } from 'react'
import { type ImageSourcePropType, StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import type { CustomerReference } from '@/records/types/common'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { isEmpty } from '@/ui/checks/emptiness'
import { callCustomer } from '@/ui/contactActions/callCustomer'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { Header } from '@/ui/header/Header'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { type Destination, NavigationModal } from './NavigationModal'

interface ContactBarProps {
  phone?: string | null
  /**
   * Serves for calling as well as texting, so a mobile alone gives two buttons.
   */
  mobile?: string | null
  email?: string | null
  addresses?: readonly Destination[] | null
  /** Under which name presses are counted; without it they are not. */
  type?: 'CONTACT' | 'COMPANY'
  /** Whom a call is for, so that it can be logged once it has ended. */
  customer?: CustomerReference | null
}

/** The row under a detail screen's title with which the user calls, texts, mails or goes to the record's person. */
export function ContactBar({ phone, mobile, email, addresses, type, customer }: ContactBarProps) {
  // Both hooks have to stay above the early return, because React needs the same hooks at each
  // drawing.
  const [isBottomSheetOpen, setIsBottomSheetOpen] = useState(false)
  const { hasReachedMaxWidth } = useDimensionInfo()

  // Addresses of nothing but spaces are dropped here, so that the count, the button and the modal
  // work from the same list.
  const places = (addresses ?? []).filter(({ fullAddress }) => fullAddress.trim())
  // Counts details, not buttons: phone and mobile make 2, while a mobile alone makes 1 although it
  // gives two buttons.
  const kinds = [phone, mobile, email, places].filter((value) => !isEmpty(value)).length
  if (kinds === 0) return null

  const handlePhoneCallPress = () => {
    // Either number may be missing here, since one is enough for the button to appear.
    callCustomer([phone, mobile], customer)
    if (type) dispatch(track(EVENTS[type].STARTED_CALLING, SOURCES[type].HEADER))
  }
  const handleMobileTextPress = () => {
    contactPerson(mobile, ContactType.Text)
    // Texting is counted for contacts only; for a company the press still goes through, without an
    // event.
    if (type === 'CONTACT') dispatch(track(EVENTS.CONTACT.STARTED_TEXTING, SOURCES.CONTACT.HEADER))
  }
  const handleMailPress = () => {
    contactPerson(email, ContactType.Mail)
    if (type) dispatch(track(EVENTS[type].STARTED_MAILING, SOURCES[type].HEADER))
  }
  const handleNavigatePress = () => {
    // The button needs at least one place, so the `else` branch means exactly one.
    if (places.length > 1) setIsBottomSheetOpen(true)
    else contactPerson(places[0]?.fullAddress, ContactType.Location)
  }

  // A single button has room for its name.
  const showTitles = kinds === 1
  // A phone alone shows its name. A mobile alone shows none: `Boolean(phone)` is false and the
  // text button doesn't ask for its name, as the two share the row.
  return (
    <>
      <Header.Row style={[styles.row, !hasReachedMaxWidth && styles.narrow]}>
        {(phone || mobile) && (
          <ContactButton
            icon={icons.phoneFilled}
            name={translate('contact.call')}
            showName={showTitles && Boolean(phone)}
            onPress={handlePhoneCallPress}
          />
        )}
        {mobile && (
          <ContactButton icon={icons.messageFilled} name={translate('contact.text')} onPress={handleMobileTextPress} />
        )}
        {email && (
          <ContactButton
            icon={icons.mailFilled}
            name={translate('contact.mail')}
            showName={showTitles}
            onPress={handleMailPress}
          />
        )}
        {places.length > 0 && (
          <ContactButton
            icon={icons.directionsFilled}
            name={translate('contact.location')}
            showName={showTitles}
            onPress={handleNavigatePress}
          />
        )}
      </Header.Row>
      <NavigationModal addresses={places} isOpen={isBottomSheetOpen} onClose={() => setIsBottomSheetOpen(false)} />
    </>
  )
}

interface ContactButtonProps {
  icon: ImageSourcePropType
  name: string
  /**
   * Shows `name` as text too; a screen reader gets it either way.
   */
  showName?: boolean
  onPress: () => void
}

const ContactButton = ({ icon, name, showName = false, onPress }: ContactButtonProps) => (
  <ActionButton
    icon={icon}
    color={Tints.tealLightest}
    title={showName ? name : undefined}
    accessibilityLabel={name}
    onPress={onPress}
    style={styles.button}
  />
)

/**
 * The 3 grid units on top of `contentMaxWidth` are the two side paddings of 1.5, which leaves the
 * full content width to the buttons. Until that width is reached, `narrow` follows `row` in the
 * style array and replaces the padding with 3.5 units a side.
 */
const styles = StyleSheet.create({
  row: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'space-around',
    width: '100%',
    maxWidth: Metrics.contentMaxWidth + 3 * Metrics.gridSize,
    paddingTop: 0,
    paddingHorizontal: 1.5 * Metrics.gridSize,
  },
  narrow: { paddingHorizontal: 3.5 * Metrics.gridSize },
  button: { flex: 1, minWidth: 40, borderRadius: 20, backgroundColor: Tints.tealDark },
})
