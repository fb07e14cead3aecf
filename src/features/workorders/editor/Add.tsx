import { Fragment } from 'react'
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { Card } from '@/features/workorders/cards/Card'
import { actionCreators } from '@/features/workorders/customFields/actions'
import { selectEditableCustomFields } from '@/features/workorders/customFields/selectors'
import { startAdding } from '@/features/workorders/editor/startAdding'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { TableCell } from '@/ui/rows/TableCell'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const entries = [
  { section: 'time', title: 'work_orders.workhours', icon: 'timer' },
  { section: 'materials', title: 'work_orders.products', icon: 'products' },
  { section: 'distance', title: 'work_orders.distance', icon: 'tour' },
  { section: 'images', title: 'work_orders.images', icon: 'gallery' },
  { section: 'description', title: 'work_orders.comments', icon: 'message' },
] as const

/** The sheet of all that can be added to a work order. */
export function Add({ isOpen, onCloseAddItem: close }: { isOpen: boolean; onCloseAddItem: () => void }) {
  const dispatch = useDispatch()
  const customFields = useSelector(selectEditableCustomFields)
  const { error, retry } = useDefinitions('work_orders', { once: true })

  const standard = entries.map(({ section, title, icon }) => ({
    key: section,
    title: translate(title),
    icon: icons[icon],
    required: section === 'time',
    open: () => startAdding(section),
  }))
  const custom = customFields.map((customField) => ({
    key: customField.id,
    title: customField.label,
    required: customField.required,
    open: () => dispatch(actionCreators.editCustomField({ customField, autoFocus: true })),
  }))
  const renderRow = ({ key, open, ...row }: (typeof standard | typeof custom)[number], place: number) => (
    <Fragment key={key}>
      {place > 0 && <Divider wide light style={styles.divider} />}
      <AddItemRow
        {...row}
        onPress={() => {
          open()
          close()
        }}
      />
    </Fragment>
  )

  return (
    <BottomSheet isOpen={isOpen} title={translate('work_orders.add_item')} onCancel={close} onPressOutside={close}>
      {standard.map(renderRow)}
      {custom.length > 0 || error ? (
        <View style={styles.band}>
          <Card.SubHeader>{translate('work_orders.custom_fields')}</Card.SubHeader>
        </View>
      ) : null}
      {error ? <LoadFailedLine error={error} onRetry={retry} /> : custom.map(renderRow)}
    </BottomSheet>
  )
}

interface AddItemRowProps {
  title: string
  icon?: ImageSourcePropType
  required: boolean
  onPress: () => void
}

const AddItemRow = ({ title, icon, required, onPress }: AddItemRowProps) => (
  <TableCell onPress={onPress} style={styles.row}>
    {icon ? <ActionButton small icon={icon} color={Tints.tealDarkest} style={styles.icon} /> : null}
    <Body style={styles.title}>{title}</Body>
    {required && <StatusLabel light type="neutral" text={translate('communication.required')} />}
  </TableCell>
)

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingVertical: 0, paddingRight: 2 * Metrics.gridSize },
  icon: { backgroundColor: Tints.transparent },
  title: { flex: 1, marginHorizontal: Metrics.gridSize },
  divider: { marginHorizontal: 2 * Metrics.gridSize },
  band: {
    height: 48,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLight,
  },
})
