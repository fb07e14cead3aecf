/*
 * Draws the cards for title, customer and location at the head of the work order editor, each with
 * its value and a button to add or edit it. The cards read the draft from the store and open
 * another screen for the editing. For customer and location the answer comes back through a
 * callback, which sends an update request together with `from`, the draft values that the card had
 * when the user set out. The title card passes nothing along, since its screen reads and saves the
 * title by itself.
 */
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useSelector, useStore } from 'react-redux'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { selectTitle, selectValues } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'
import { differences } from '@/features/workorders/draft/values'
import { trackInEditor } from '@/features/workorders/editor/analytics'
import { actionCreators } from '@/features/workorders/header/actions'
import { selectMappedCustomer } from '@/features/workorders/header/selectors'
import { startOfEditing } from '@/forms/addresses/editing'
import { openAddressEditor } from '@/forms/addresses/openAddressEditor'
import { translate } from '@/localisation/translate'
import { selectPrimaryDepartmentCountry } from '@/records/departments/selectors'
import { getFullAddressText } from '@/ui/addresses/addressTexts'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { callCustomer } from '@/ui/contactActions/callCustomer'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { Body, Meta, Title } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * Takes the draft values from its caller and uses the dispatch of the store module, so it needs no
 * hooks and can be called from outside a component.
 */
export const chooseCustomer = (from: DraftValues) =>
  navigationService.open({
    routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
    params: {
      customerType: 'both',
      // Without a customer in the answer nothing is sent. `from` is spread in last, and tells
      // later what the user was looking at: a choice made from outdated values must not overwrite
      // what a colleague has chosen meanwhile.
      onSelectCustomer: (customer) =>
        customer && dispatch(actionCreators.updateCustomer.request({ ...customer, from })),
    },
  })

/** What the work order is called, whom it is for, and where the work is done. */
export const HeaderCards = () => (
  <>
    {useFeatureFlag(FEATURE_FLAG_KEYS.CREATE_WORK_ORDER_FROM_MEETING) && <TitleCard />}
    <CustomerCard />
    <LocationCard />
  </>
)

/**
 * A component of its own, so that its selector hook comes and goes with the card. Called inside
 * the condition in the parent, it would break the fixed order of hooks.
 */
const TitleCard = () => (
  <HeaderCard
    title={translate('work_orders.work_order_title')}
    value={useSelector(selectTitle)}
    onEdit={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_TITLE_EDIT })}
  />
)

/**
 * Reads the customer twice: the draft holds the reference that goes along with requests and calls,
 * the mapped customer has the name and the contact details to show.
 */
function CustomerCard() {
  const from = useSelector(selectValues)
  const customer = useSelector(selectMappedCustomer)
  // Each detail may be missing and decides on its own buttons. With only a phone number there is a
  // call button and none for a text message; with only a mobile number there are both.
  const { phone, mobile, primary_email: email } = customer
  return (
    <HeaderCard
      title={translate('work_orders.client')}
      value={getEntityName(customer)}
      onEdit={() => chooseCustomer(from)}
    >
      {phone || mobile ? (
        <ContactButton event="CALL_CUSTOMER" onPress={() => callCustomer([phone, mobile], from.customer)} />
      ) : null}
      {mobile ? <ContactButton event="TEXT_CUSTOMER" onPress={() => contactPerson(mobile, ContactType.Text)} /> : null}
      {email ? <ContactButton event="EMAIL_CUSTOMER" onPress={() => contactPerson(email, ContactType.Mail)} /> : null}
    </HeaderCard>
  )
}

function LocationCard() {
  // The store itself and not a selector, because the country is needed only when the editor
  // answers. It is then read as it is at that moment, and the card does not render again for it.
  const store = useStore<RootState>()
  const from = useSelector(selectValues)
  const { location } = from
  // An empty text means that there is no location yet. The address editor then opens for adding
  // instead of editing, and the card shows neither a value nor the navigate button.
  const text = getFullAddressText(location)
  const edit = () =>
    openAddressEditor({
      edit: Boolean(text),
      address: { address: location },
      linkedAddresses: [],
      hideAddressType: true,
      // The answer is a list, of which only the first entry counts, as one location is edited
      // here.
      onUpdateAddress([entry]) {
        // The editor fills in a country. Saved like that it says nothing, and the customer's address may still come.
        const untouched = startOfEditing({ address: location }, [], selectPrimaryDepartmentCountry(store.getState()))
        // Compares the answer with what the editor started from, not with the stored location. Say
        // there is no location and the editor fills in "BE": an answer with just "BE" equals that
        // start and is dropped, while "BE" with a street differs and is sent.
        if (entry && differences({ location: entry.address }, { location: untouched.address }).length > 0)
          dispatch(actionCreators.updateLocation.request({ address: entry.address, from }))
      },
    })
  return (
    // Addressee, street and town have a line each.
    <HeaderCard title={translate('work_orders.location')} value={text} numberOfLines={3} onEdit={edit}>
      <ContactButton event="NAVIGATE" onPress={() => contactPerson(text, ContactType.Location)} />
    </HeaderCard>
  )
}

/**
 * The keys double as the names of the tracked events, so renaming one changes what is reported.
 * `as const` keeps the labels as exact translation keys.
 */
const contactLooks = {
  CALL_CUSTOMER: { icon: icons.phoneFilled, label: 'contact.call' },
  TEXT_CUSTOMER: { icon: icons.messageFilled, label: 'contact.text' },
  EMAIL_CUSTOMER: { icon: icons.mailFilled, label: 'contact.mail' },
  NAVIGATE: { icon: icons.directionsFilled, label: 'addresses.navigate_with' },
} as const

const ContactButton = ({ event, onPress }: { event: keyof typeof contactLooks; onPress: () => void }) => (
  <ActionButton
    icon={contactLooks[event].icon}
    color={Tints.tealLightest}
    accessibilityLabel={translate(contactLooks[event].label)}
    onPress={() => {
      // The action starts first and is not awaited, so the event records the press and not whether
      // a call or message came of it.
      onPress()
      trackInEditor(event)
    }}
    style={styles.button}
  />
)

interface HeaderCardProps {
  title: string
  value?: string | null
  numberOfLines?: number
  onEdit: () => void
  /** The buttons beside the value. */
  children?: ReactNode
}

/**
 * The value steers the whole card: with one there is a row with the text and the children, without
 * one only the title and the button remain. Buttons passed as children can therefore count on a
 * value being there.
 */
function HeaderCard({ title, value, numberOfLines, onEdit, children }: HeaderCardProps) {
  // An empty text counts as no value, just like null and undefined. The word is also put before
  // the title in the accessibility label, as the cards would otherwise have buttons that sound the
  // same.
  const action = translate(value ? 'navigator.button.edit' : 'navigator.button.add')
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Title role="heading" style={styles.title}>
          {title}
        </Title>
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={`${action}: ${title}`}
          onPress={() => onEdit()}
          style={styles.action}
        >
          <Meta style={styles.actionText}>{action}</Meta>
        </TouchableOpacity>
      </View>
      {value ? (
        <View style={styles.row}>
          <Body numberOfLines={numberOfLines} style={styles.value}>
            {value}
          </Body>
          {children}
        </View>
      ) : null}
    </View>
  )
}

/**
 * The contact button is a circle, because its radius of 22 is half of its 44 by 44 size; change
 * them together. Its `marginLeft` wins over `marginHorizontal` on that side, which leaves a gap on
 * the left and none on the right.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: Metrics.gridSize, paddingBottom: Metrics.gridSize },
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, paddingLeft: Metrics.gridSize, fontSize: 18, lineHeight: 24, color: Tints.white },
  action: {
    minHeight: 44,
    justifyContent: 'center',
    paddingLeft: 3 * Metrics.gridSize,
    paddingRight: Metrics.gridSize,
  },
  actionText: { ...FontStyles.capitals, color: Tints.tealLight },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingVertical: Metrics.gridSize,
    paddingHorizontal: 2 * Metrics.gridSize,
    borderRadius: Metrics.gridSize,
    backgroundColor: Tints.tealDark,
  },
  value: { flex: 1, marginRight: Metrics.gridSize, color: Tints.white },
  button: {
    width: 44,
    height: 44,
    marginHorizontal: 0,
    marginLeft: Metrics.gridSize,
    borderRadius: 22,
    backgroundColor: Tints.tealDarkest,
  },
})
