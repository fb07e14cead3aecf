/*
 * Lays out the fields that adding and editing a deal share. With a deal given, the form also
 * offers the probability and keeps the currency of the deal's own amount; a new amount gets the
 * account's currency. The amount is typed as a bare number, which an adapter joins with the
 * currency before the form receives it. Both screens put these fields inside a `FormScreen`, which
 * brings the values and the saving.
 */
import { useSelector } from 'react-redux'
import { EditableCustomFields } from '@/extensions/customFields/EditableCustomFields'
import { DealSourceField } from '@/features/deals/form/DealSourceField'
import { DatePicker } from '@/forms/fields/DatePicker'
import { NumberField } from '@/forms/fields/NumberField'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import type { FieldProps } from '@/forms/kit/types'
import { SelectCustomerField } from '@/forms/select/SelectCustomerField'
import { SelectUserField } from '@/forms/select/SelectUserField'
import { selectedDateIsAfterToday, validateDealProbability } from '@/forms/validation/validators'
import { translate } from '@/localisation/translate'
import type { DealDetail, DealFormValues } from '@/records/deals/types'
import { selectAccountCurrency } from '@/records/departments/selectors'

/**
 * Made once for the module. Made inside `DealForm`, it could be a new component type at each
 * render, and React would then mount the fields anew while the user is typing.
 */
const { Field } = formOf<DealFormValues>()

/** The fields of a new deal, or of the one that is given. One without an amount needs the `accountDefaults` before. */
export function DealForm({ deal }: { deal?: DealDetail }) {
  // Used only where the deal has no currency of its own. In a EUR account a deal of 500 USD stays
  // in USD when its number is changed, while a deal without an amount gets EUR with the first
  // number.
  const accountCurrency = useSelector(selectAccountCurrency)
  return (
    <>
      <FormSection>
        <Field name="title" as={TextField} label={translate('deal.title')} required />
        <Field
          name="estimated_value"
          as={AmountField}
          label={translate('deal.amount')}
          currency={deal?.estimated_value?.currency || accountCurrency}
          required
        />
        {deal && (
          <Field
            name="estimated_probability"
            as={NumberField}
            label={translate('communication.probability')}
            validate={validateDealProbability}
            showError="always"
          />
        )}
        <Field
          name="estimated_closing_date"
          as={DatePicker}
          label={translate('deal.closing_date')}
          clearable
          validate={selectedDateIsAfterToday}
          showError="always"
        />
        <Field name="responsible_user" as={SelectUserField} label={translate('deal.responsible')} clearable />
      </FormSection>
      <FormSection title={translate('deal.source')}>
        <Field name="source_id" as={DealSourceField} label={translate('deal.choose_source')} />
      </FormSection>
      <FormSection title={translate('communication.customer')}>
        <Field name="lead" as={SelectCustomerField} label={translate('deal.choose_customer')} required />
      </FormSection>
      <EditableCustomFields context="sale" />
    </>
  )
}

/**
 * The amount once there is one, without the null or undefined that the form value may be.
 */
type Amount = NonNullable<DealFormValues['estimated_value']>

/** The form isn't told when this field is left: a missing amount is only pointed out at "Save". */
function AmountField(props: FieldProps<Amount, Amount | null> & { currency: string }) {
  // `value`, `onChange` and `currency` are held back, as the number field works with a plain
  // number. Typing 250 with EUR gives the form { amount: 250, currency: 'EUR' }; clearing the
  // field gives it null, not an object that lacks its amount. `onBlur` has to stand after the
  // spread, or the handler in `field` would win.
  const { value, onChange, currency, ...field } = props
  return (
    <NumberField
      {...field}
      value={value?.amount}
      onChange={(amount) => onChange(amount === null ? null : { amount, currency })}
      onBlur={undefined}
    />
  )
}
