import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { CardCell } from '@/features/workorders/cards/CardCell'
import { selectTitle } from '@/features/workorders/draft/selectors'
import { trackInEditor } from '@/features/workorders/editor/analytics'
import { actionCreators } from '@/features/workorders/header/actions'
import { selectLocation, selectMappedCustomer, selectSelectedCustomer } from '@/features/workorders/header/selectors'
import { openAddressEditor } from '@/forms/addresses/openAddressEditor'
import { translate } from '@/localisation/translate'
import { getFullAddressText } from '@/ui/addresses/addressTexts'
import { callCustomer } from '@/ui/contactActions/callCustomer'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { Meta, Title } from '@/ui/text/typography'
import { boldWeight, fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export const chooseCustomer = () =>
  navigationService.open({
    routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
    params: {
      customerType: 'both',
      onSelectCustomer: (customer) => customer && dispatch(actionCreators.updateCustomer.request(customer)),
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

const TitleCard = () => (
  <HeaderCard
    title={translate('work_orders.work_order_title')}
    value={useSelector(selectTitle)}
    onEdit={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_TITLE_EDIT })}
  />
)

function CustomerCard() {
  const reference = useSelector(selectSelectedCustomer)
  const customer = useSelector(selectMappedCustomer)
  const { phone, mobile, primary_email: email } = customer
  return (
    <HeaderCard title={translate('work_orders.client')} value={getEntityName(customer)} onEdit={chooseCustomer}>
      {phone || mobile ? (
        <CardCell.Button
          icon={icons.phoneFilled}
          label={translate('contact.call')}
          onPress={() => {
            callCustomer([phone, mobile], reference)
            trackInEditor('CALL_CUSTOMER')
          }}
        />
      ) : null}
      {mobile ? (
        <CardCell.Button
          icon={icons.messageFilled}
          label={translate('contact.text')}
          onPress={contacting(mobile, ContactType.Text, 'TEXT_CUSTOMER')}
        />
      ) : null}
      {email ? (
        <CardCell.Button
          icon={icons.mailFilled}
          label={translate('contact.mail')}
          onPress={contacting(email, ContactType.Mail, 'EMAIL_CUSTOMER')}
        />
      ) : null}
    </HeaderCard>
  )
}

function LocationCard() {
  const location = useSelector(selectLocation)
  const text = getFullAddressText(location)
  const edit = () =>
    openAddressEditor({
      edit: Boolean(text),
      address: { address: location },
      linkedAddresses: [],
      hideAddressType: true,
      onUpdateAddress: ([entry]) => entry && dispatch(actionCreators.updateLocation.request(entry)),
    })
  return (
    // Addressee, street and town have a line each.
    <HeaderCard title={translate('work_orders.location')} value={text} numberOfLines={3} onEdit={edit}>
      <CardCell.Button
        icon={icons.directionsFilled}
        label={translate('addresses.navigate_with')}
        onPress={contacting(text, ContactType.Location, 'NAVIGATE')}
      />
    </HeaderCard>
  )
}

const contacting = (value: string | null, type: ContactType, event: Parameters<typeof trackInEditor>[0]) => () => {
  contactPerson(value, type)
  trackInEditor(event)
}

interface HeaderCardProps {
  title: string
  value?: string | null
  numberOfLines?: number
  onEdit: () => void
  /** The buttons beside the value. */
  children?: ReactNode
}

function HeaderCard({ title, value, numberOfLines, onEdit, children }: HeaderCardProps) {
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
        <CardCell dark>
          <CardCell.TitleGroup>
            <CardCell.Title numberOfLines={numberOfLines}>{value}</CardCell.Title>
          </CardCell.TitleGroup>
          <CardCell.RightContent>{children}</CardCell.RightContent>
        </CardCell>
      ) : null}
    </View>
  )
}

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
  actionText: {
    fontFamily: fontFamily.BOLD,
    fontSize: 12,
    fontWeight: boldWeight('bold'),
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    color: Tints.tealLight,
  },
})
