/** Values for the account's own fields. */
import type { RecordOf } from '../records/kinds'
import type { People, Sample } from './types'

type CustomFields = RecordOf<'contacts'>['custom_fields']
type Definition = RecordOf<'customFieldDefinitions'>

/**
 * The id is put together from context and type, as in contact-auto_increment, so it must match the
 * id of a definition, and a context can address one field of each type.
 */
export const customField = (
  context: Definition['context'],
  type: Definition['type'],
  value: unknown,
): CustomFields[number] => ({ definition: { type: 'customFieldDefinition', id: `${context}-${type}` }, value })

/** A value for every field that a kind of record has. Its number is what the service counts up. */
export function everyField(
  { store, random, clock }: Sample,
  context: Definition['context'],
  { contacts, companies, users }: People,
  number: number,
): CustomFields {
  const inverters = store.products.having('isInverter', ({ name }) => name?.includes('inverter'), true)
  // Keyed by type, so a new type of field doesn't compile until it has a value here. All values
  // are drawn before the filter below, so the number of random draws doesn't depend on which
  // fields the context has.
  const values: Record<Definition['type'], unknown> = {
    single_line: random.digits('54############'),
    multi_line: 'Key at the neighbours on the left.\nThe attic hatch is above the stairs.',
    email: 'reports@example.com',
    telephone: random.digits('+32 9 2## ## ##'),
    url: 'https://monitoring.example.com',
    single_select: random.pick(['Pitched, tiles', 'Flat']),
    multi_select: ['Solar panels', 'Home battery'],
    date: clock.day(random.int(10, 200)),
    integer: random.int(8, 40),
    number: random.int(20, 95) / 10,
    money: '62.50',
    auto_increment: number,
    boolean: random.chance(0.5),
    contact: { type: 'contact', id: random.pick(contacts).id },
    company: { type: 'company', id: random.pick(companies).id },
    product: { type: 'product', id: random.pick(inverters).id },
    user: random.pick(users),
  }
  // The order of the definitions in the store is the order of the values. A type without a
  // definition in this context is left out.
  return store.customFieldDefinitions
    .all()
    .filter((definition) => definition.context === context)
    .map(({ type }) => customField(context, type, values[type]))
}
