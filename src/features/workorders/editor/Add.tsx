/*
 * Shows the sheet from which the user picks what to add to a work order: the standard sections
 * first, then the editable custom fields. A standard row goes through `startAdding`, which opens a
 * modal by navigation and tracks the event, while a custom field's row dispatches
 * `editCustomField`. Either way the sheet asks to be closed afterwards. Whether it is open is up
 * to the parent, which has to react to `onCloseAddItem`.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { SubHeader } from '@/ui/sheet/PullSheetCard'
import { actionCreators } from '@/features/workorders/customFields/actions'
import { selectEditableCustomFields } from '@/features/workorders/customFields/selectors'
import type { StandardSection } from '@/features/workorders/draft/types'
import { trackInEditor } from '@/features/workorders/editor/analytics'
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

/**
 * The rows appear in this order. `as const` keeps the literal types, so that `section` can index
 * `ways` and `icon` can index `icons`.
 */
const entries = [
  { section: 'time', title: 'work_orders.workhours', icon: 'timer' },
  { section: 'materials', title: 'work_orders.products', icon: 'products' },
  { section: 'distance', title: 'work_orders.distance', icon: 'tour' },
  { section: 'images', title: 'work_orders.images', icon: 'gallery' },
  { section: 'description', title: 'work_orders.comments', icon: 'message' },
] as const

/**
 * Route and event stand together as a tuple, so that destructuring gives each its own type. For
 * example, `images` opens the camera route and tracks 'STARTED_ADDING_PHOTOS'. `startAdding`
 * accepts every `StandardSection`, so a new one needs an entry here, whether or not the sheet has
 * a row for it.
 */
const ways = {
  time: [ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_ADD, 'STARTED_ADDING_WORK_HOURS'],
  materials: [ROUTES.MODALS_WORK_ORDERS_PRODUCTS_ADD, 'STARTED_ADDING_PRODUCTS'],
  distance: [ROUTES.MODALS_WORK_ORDERS_DISTANCE, 'STARTED_ADDING_DISTANCE'],
  images: [ROUTES.MODALS_WORK_ORDERS_CAMERA, 'STARTED_ADDING_PHOTOS'],
  description: [ROUTES.MODALS_WORK_ORDERS_DESCRIPTION, 'STARTED_ADDING_DESCRIPTION'],
} as const

/** Opens the modal that adds to a section, from the add-item sheet or from the section's card. */
export function startAdding(section: StandardSection) {
  const [routeName, event] = ways[section]
  navigationService.open({ routeName })
  trackInEditor(event)
}

/** The sheet of all that can be added to a work order. */
export function Add({ isOpen, onCloseAddItem: close }: { isOpen: boolean; onCloseAddItem: () => void }) {
  const dispatch = useDispatch()
  const customFields = useSelector(selectEditableCustomFields)
  // An error puts the retry line in the place of the custom fields, even if the selector has some
  // to show. The heading appears in both cases; with neither fields nor an error, the whole part
  // is left out.
  const { error, retry } = useDefinitions('work_orders', { once: true })
  // Builds a row's press handler. The row's own action runs first and the sheet closes after it,
  // so if `open` throws, `close` isn't reached.
  const closing = (open: () => void) => () => {
    open()
    close()
  }

  // `place` starts again at 0 in the second list, so the first custom field has no divider either:
  // the band above it has its own border. `required` only puts a label on a row. For the standard
  // sections it is fixed to working hours, for custom fields it comes from the definition.
  return (
    <BottomSheet isOpen={isOpen} title={translate('work_orders.add_item')} onCancel={close} onPressOutside={close}>
      {entries.map(({ section, title, icon }, place) => (
        <AddItemRow
          key={section}
          isFirst={place === 0}
          title={translate(title)}
          icon={icons[icon]}
          required={section === 'time'}
          onPress={closing(() => startAdding(section))}
        />
      ))}
      {customFields.length > 0 || error ? (
        <View style={styles.band}>
          <SubHeader>{translate('work_orders.custom_fields')}</SubHeader>
        </View>
      ) : null}
      {error ? (
        <LoadFailedLine error={error} onRetry={retry} />
      ) : (
        customFields.map((customField, place) => (
          <AddItemRow
            key={customField.id}
            isFirst={place === 0}
            title={customField.label}
            required={customField.required}
            onPress={closing(() => dispatch(actionCreators.editCustomField({ customField, autoFocus: true })))}
          />
        ))
      )}
    </BottomSheet>
  )
}

interface AddItemRowProps {
  isFirst: boolean
  title: string
  /**
   * Custom fields have none. Their title then moves to the left, as no room is kept for an icon.
   */
  icon?: ImageSourcePropType
  required: boolean
  onPress: () => void
}

/**
 * The divider is drawn above a row, not below it, so nothing trails after the last one: three rows
 * get two dividers.
 */
const AddItemRow = ({ isFirst, title, icon, required, onPress }: AddItemRowProps) => (
  <>
    {!isFirst && <Divider wide light style={styles.divider} />}
    <TableCell onPress={onPress} style={styles.row}>
      {icon ? <ActionButton small icon={icon} color={Tints.tealDarkest} style={styles.icon} /> : null}
      <Body style={styles.title}>{title}</Body>
      {required && <StatusLabel light type="neutral" text={translate('communication.required')} />}
    </TableCell>
  </>
)

/**
 * Without vertical padding, `minHeight` sets the height of a short row, and a title that wraps can
 * still make it taller. `flex: 1` lets the title take the spare width, which keeps the "required"
 * label at the right edge.
 */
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
