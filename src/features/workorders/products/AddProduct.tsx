/*
 * Shows the form for a new product and, on submit, follows one of two paths set by the library
 * switch. With the switch on, the product goes to the service and the form closes after the
 * answer. With it off, a line is made on the spot and no request is sent. Both paths report the
 * result through `onAddSuccessful`.
 */
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { createSingleUseProduct } from '@/features/workorders/products/lines'
import { PriceField } from '@/forms/fields/PriceField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { translate } from '@/localisation/translate'
import { useCloseOnce } from '@/pickers/generic/useCloseOnce'
import { accountDefaults, selectAccountCurrency } from '@/records/departments/selectors'
import { actionCreators, type NewProduct } from '@/records/products/actions'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const { Field, useValue } = formOf<NewProduct>()

/** Makes a product for the library, or one for this work order only. */
export function AddProduct({ onAddSuccessful, addSingleUseProduct }: ScreenProps<typeof ROUTES.MODALS_PRODUCTS_ADD>) {
  // Needed here for a single-use product without a price, which still has to have an amount in
  // some currency.
  const currency = useSelector(selectAccountCurrency)
  // Without them a price would be stored in a currency that is only a guess.
  const defaults = useReferenceList(accountDefaults)
  // Closes the form on the single-use path, where the work is done in `before`. The library path
  // can't use it, as it closes later, on the service's answer.
  const close = useCloseOnce()
  // Also when something else lies over the form by then: a second save would make the product twice.
  const closeScreen = useCloseScreen()
  // The opener gets the product before the form goes, so its list already holds the product when
  // it comes back into view.
  const save = useRequest(actionCreators.addProducts, (product) => {
    onAddSuccessful(product)
    closeScreen()
  })

  // The two paths never mix: a library product isn't offered through `addSingleUseProduct`, and a
  // single-use one isn't sent to the library.
  function submit(product: NewProduct) {
    if (product.saveToProductLibrary) return save.send({ product })
    close({
      before() {
        // Just the name and the selling price go into the line. A code or purchase price typed
        // before the switch was turned off is left behind. An empty price becomes an amount of 0
        // in the account's currency.
        const line = createSingleUseProduct(product.name, product.selling_price ?? { amount: 0, currency })
        // First the product is put on offer, then it is reported as added. The first callback is
        // optional, since an opener may have no place to keep such products.
        addSingleUseProduct?.(line)
        onAddSuccessful(line)
      },
    })
  }

  // The form gets no initial values while the defaults are loading or have failed. Once they are
  // there it starts with an empty name and the library switch on.
  return (
    <FormScreen
      title={translate('products.add_product')}
      initialValues={defaults.isPending || defaults.error ? undefined : { name: '', saveToProductLibrary: true }}
      load={defaults}
      status={save}
      onSubmit={submit}
    >
      <FormSection>
        <Field
          name="name"
          as={TextField}
          label={translate('products.name')}
          required
          showError="changed"
          validate={(name) => (name?.trim() ? undefined : translate('products.no_name_or_code'))}
        />
        <LibraryFields />
        <Field name="selling_price" as={PriceField} label={translate('products.selling_price')} />
        <Field
          name="saveToProductLibrary"
          as={SwitchField}
          label={translate('work_orders.save_product_to_library_switch')}
        />
      </FormSection>
      <Meta numberOfLines={3} style={styles.note}>
        {translate('work_orders.save_product_info')}
      </Meta>
    </FormScreen>
  )
}

/** A product for single use has neither. What was typed stays, in case the switch is turned on again. */
function LibraryFields() {
  // Follows the switch as it is flipped. `Boolean` also covers the time before the form has
  // values, when the fields count as locked.
  const editable = useValue(({ saveToProductLibrary }) => Boolean(saveToProductLibrary))
  // The fading sits on the inner view, so the coloured band behind the two fields keeps its full
  // strength.
  return (
    <View style={styles.band}>
      <View style={!editable && styles.locked}>
        <Field name="code" as={TextField} label={translate('products.code')} editable={editable} />
        <Field
          name="purchase_price"
          as={PriceField}
          label={translate('products.purchase_price')}
          returnKeyType="next"
          editable={editable}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  band: { backgroundColor: Tints.neutral },
  locked: { opacity: 0.5 },
  note: { padding: 2 * Metrics.gridSize, textAlign: 'center' },
})
