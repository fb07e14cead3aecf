/** Parts that several kinds of records have in common. */
import {
  anything,
  filled,
  list,
  maybe,
  number,
  object,
  oneOf,
  open,
  ref,
  such,
  text,
  withFurtherFields,
} from '../kit/schema'

export const customer = ref('contact', 'company')
export const currency = such<string>(
  'must be a currency such as EUR',
  () => 'EUR',
  (value) => typeof value === 'string' && /^[A-Z]{3}$/.test(value),
)
export const money = object({ amount: number, currency })
/** Where no country was chosen, it is ZZ. */
export const country = such<string>(
  'must be a country such as BE',
  () => 'ZZ',
  (value) => typeof value === 'string' && /^[A-Z]{2}$/.test(value),
)
export const address = withFurtherFields(
  open({
    line_1: maybe(text),
    postal_code: maybe(text),
    city: maybe(text),
    country: maybe(country),
    addressee: maybe(text),
    area_level_two: maybe(ref('area_level_two')),
  }),
)
export const addresses = list(object({ type: oneOf('primary', 'invoicing', 'delivery', 'visiting'), address }))
export const telephone = object({ type: oneOf('phone', 'mobile', 'fax'), number: text })
/** Forms write "primary" and "invoicing"; a scanned card brings other types, such as "work". */
export const email = object({ type: { ...filled, plain: () => 'primary' }, email: text })
export const telephones = list(telephone)
export const emails = list(email)
export const customFields = list(object({ definition: ref('customFieldDefinition'), value: anything }))
