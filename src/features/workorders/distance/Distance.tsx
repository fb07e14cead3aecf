/*
 * Shows the distance of the open draft on a card and lets the user enter, change or remove it in a
 * form. The form starts from a copy of the stored distance, held as text. Submitting sends a value
 * in kilometres, and the removal button sends null through the same change, so both share one
 * pending state and one error. Below the field a link opens directions from the department to the
 * location of the order, to look the distance up.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { ValueCard } from '@/ui/sheet/PullSheetCard'
import { RemovalButton } from '@/features/workorders/cards/RemovalButton'
import { RouteAnimation } from '@/features/workorders/distance/RouteAnimation'
import { selectDistance } from '@/features/workorders/draft/selectors'
import { useChange } from '@/features/workorders/draft/useChange'
import { trackInEditor } from '@/features/workorders/editor/analytics'
import { selectDepartmentAddress, selectLocation } from '@/features/workorders/header/selectors'
import { NumberField } from '@/forms/fields/NumberField'
import { isValidInteger } from '@/forms/fields/numberText'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { formatNumber } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { showDirections } from '@/ui/contactActions/navigateToLocation'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * Number turns a distance of null into 0, so the card then reads as zero kilometres and isn't left
 * blank.
 */
export const DistanceOverviewCard = () => (
  <ValueCard
    title={translate('work_orders.distance')}
    value={`${formatNumber(Number(useSelector(selectDistance)))} ${translate('units.km')}`}
    onPress={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_DISTANCE })}
  />
)

/**
 * Counts characters of the typed text: 999999 is accepted, 1000000 is not.
 */
const MOST_DIGITS = 6

/**
 * Made once outside the component, so that the field remains the same component from render to
 * render. The type ties the field's name to the values of the form.
 */
const { Field } = formOf<{ distance: string | null }>()

/**
 * Submitting an empty field sends nothing, because an empty text and null both stop at the check
 * in onSubmit. A typed "0" is a text that isn't empty, so it is sent.
 */
export function DistanceModal() {
  // Only the first render's distance is kept, so a later change of the draft doesn't reset the
  // form. A number such as 12 becomes "12", and a distance that isn't there becomes null.
  const [initialValues] = useState({ distance: useSelector(selectDistance)?.toString() ?? null })
  const isStored = initialValues.distance !== null
  // Starts from what is stored and then follows the typing: "12" shows the button, while "0" or an
  // emptied field hides it, since both count as 0.
  const [offersRemoval, setOffersRemoval] = useState(isStored)
  const start = useSelector(selectDepartmentAddress)
  const destination = useSelector(selectLocation)
  // Only a first distance is counted. A removal arrives here with null, and a correction finds
  // isStored true, so neither is tracked.
  const save = useChange(actionCreators.updateDraftWorkOrder, ({ distance }) => {
    if (distance && !isStored) trackInEditor('ADDED_DISTANCE')
  })

  return (
    <FormScreen
      title={translate('work_orders.add_distance')}
      initialValues={initialValues}
      status={save}
      onSubmit={({ distance }) => distance && save.send({ distance: { value: distance, unit: 'km' } })}
      bottom={
        <RemovalButton
          isVisible={offersRemoval}
          title={translate('work_orders.remove_distance')}
          onPress={() => save.send({ distance: null })}
        />
      }
    >
      <FormSection>
        <Field
          name="distance"
          as={NumberField}
          label={translate('work_orders.distance')}
          keyboardType="number-pad"
          accepts={(text) => text.length <= MOST_DIGITS}
          suffix={<Body style={styles.faint}>{translate('units.km')}</Body>}
          validate={(text) => (isValidInteger(String(text ?? '')) ? undefined : translate('validation.integer'))}
          showError="changed"
          afterChange={(text) => setOffersRemoval(Number(text) > 0)}
        />
      </FormSection>
      <View style={styles.help}>
        <RouteAnimation />
        <Body numberOfLines={3} style={[styles.faint, styles.question]}>
          {translate('work_orders.measure_distance_via_map')}
        </Body>
        <Body onPress={() => void showDirections(start, destination)} style={styles.link}>
          {translate('work_orders.check_map')}
        </Body>
      </View>
    </FormScreen>
  )
}

/**
 * The padding of the link also makes the area larger that reacts to a touch.
 */
const styles = StyleSheet.create({
  help: { alignItems: 'center', paddingTop: 5 * Metrics.gridSize, paddingHorizontal: 4 * Metrics.gridSize },
  faint: { color: Tints.neutralDarkest },
  question: { marginTop: 2 * Metrics.gridSize, textAlign: 'center' },
  link: { padding: 1.5 * Metrics.gridSize },
})
