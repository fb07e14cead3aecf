/** Colleagues, companies and contacts. */
import type { Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'
import { countries, type Country } from './countries'
import { customField, everyField } from './customFields'
import { addProducts } from './products'
import { accountId, blankAddress, userId } from './reference'
import type { People, Sample } from './types'

type Contact = RecordOf<'contacts'>
type Company = RecordOf<'companies'>

/**
 * ß and ł don't split into a letter and a mark under NFD, so they are replaced first; after that,
 * dropping the marks makes e of é. Each run of other characters becomes one space, and trimming
 * before the hyphens go in keeps them off both ends: B&B Het Oude Postkantoor gives
 * b-b-het-oude-postkantoor.
 */
const slug = (text: string) =>
  text
    .replaceAll('ß', 'ss')
    .replaceAll('ł', 'l')
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[^a-zA-Z0-9]+/g, ' ')
    .trim()
    .replaceAll(' ', '-')
    .toLowerCase()

/** The contact or company behind a reference. */
export const recordOf = ({ type, id }: Ref, store: Store) =>
  type === 'contact' ? store.contacts.get(id) : store.companies.get(id)

/** Where a customer is visited. */
export function placeOf(customer: Ref, store: Store) {
  // A reference that leads nowhere counts as a customer without addresses, so the result is then
  // undefined instead of an error.
  const addresses = recordOf(customer, store)?.addresses ?? []
  const at = (wanted: string) => addresses.find(({ type }) => type === wanted)?.address
  // Delivery and invoicing addresses are never used for a visit, so a customer with nothing else
  // has no place and callers must cope with that.
  return at('visiting') ?? at('primary')
}

/** Who speaks for a customer: a contact speaks for itself, a company has people, if any are known. */
export const speakerOf = ({ type, id }: Ref, contacts: Contact[]) =>
  contacts.find((contact) =>
    type === 'contact' ? contact.id === id : contact.companies.some(({ company }) => company.id === id),
  )

/** Names of further blocks carry the block's number, so that they stay apart. */
const numbered = (name: string, { block }: Sample) => (block === 0 ? name : `${name} ${block + 1}`)

function place({ random, store }: Sample, country: Country): Contact['addresses'][number]['address'] {
  const [postal_code, city, area] = random.pick(country.towns)
  // For example BE-East Flanders. The province is linked only if the store knows this id.
  const areaId = `${country.code}-${area}`
  // `blankAddress` comes first so that the fields after it win; spread last, it would overwrite
  // them.
  return {
    ...blankAddress,
    line_1: `${random.pick(country.streets)} ${random.int(1, 240)}`,
    postal_code,
    city,
    country: country.code,
    area_level_two: store.levelTwoAreas.get(areaId) ? { type: 'area_level_two', id: areaId } : null,
  }
}

/** Addresses of some types, each with the part of the customers that has one. */
const places = (sample: Sample, country: Country, parts: [Contact['addresses'][number]['type'], number][]) =>
  parts.flatMap(([type, part]) =>
    sample.random.chance(part)
      ? [{ type, address: { ...place(sample, country), addressee: type === 'invoicing' ? 'Bookkeeping' : null } }]
      : [],
  )

/**
 * Makes an account of ten digits, two national check digits and two IBAN check digits. Account
 * 0123456789 leaves 39 by 97, so the number is 012345678939; with 111400 behind it the remainder
 * is 85, the check is 98 - 85 = 13, and the result reads BE13 0123 4567 8939.
 */
function belgianIban({ random }: Sample): string {
  const account = random.digits('0#########')
  // A remainder of 0 is written as 97, which is what the `||` is for. Smaller ones are padded to
  // two digits, so the number always has twelve.
  const number = `${account}${String(Number(account) % 97 || 97).padStart(2, '0')}`
  // The letters B and E count as 11 and 14; the check digits make the whole 1 over a multiple of 97.
  const check = 98n - (BigInt(`${number}111400`) % 97n)
  // The check runs from 2 to 98, hence the padding. The lookahead puts a space after every four
  // characters except the last four. `BigInt` is needed above because the joined digits go beyond
  // what a number holds exactly.
  return `BE${String(check).padStart(2, '0')}${number}`.replace(/(.{4})(?=.)/g, '$1 ')
}

/** First name, last name, function, and the number of a picture that suits them. */
const colleagues: [string, string, string, number?][] = [
  ['Mehmet', 'Yılmaz', 'Technician', 6],
  ['Sofie', 'Claes', 'Planner', 7],
  ['Björn', 'Andersson', 'Technician'],
  ['Fatima', 'El Amrani', 'Sales', 9],
  ['Tuur', 'Van Hove', 'Technician', 10],
  ['Zoë', 'Dumont', 'Sales'],
  ['Karel', 'Goossens', 'Bookkeeper', 12],
  ['Minh Khai', 'Nguyễn', 'Engineer', 13],
  ['Maximiliaan-Alexander', 'van Wassenaer van Obdam', 'Director'],
  ['Ines', 'Lemmens', 'Customer care', 15],
  ['Pavel', 'Dvořák', 'Technician', 16],
]

/**
 * Stores the colleagues and returns references to them. The signed-in user isn't among them:
 * `fillCustomers` puts that one in front.
 */
function addUsers(sample: Sample): Ref[] {
  const { store, random } = sample
  return colleagues.map(([first_name, last_name, role, picture]) => {
    const { id } = store.users.put(
      blank('users', {
        id: random.id(),
        first_name,
        last_name: numbered(last_name, sample),
        function: role,
        email: `${slug(first_name)}@example.com`,
        language: random.pick(['nl', 'fr', 'en-GB']),
        telephones: [{ type: 'mobile', number: random.digits('+32 470 ## ## ##') }],
        account_id: accountId,
        avatar_url: picture ? `avatars/${picture}` : null,
      }),
    )
    return { type: 'user', id }
  })
}

/** The company form refuses a Belgian VAT number whose last two digits don't follow from the others. */
const withCheckDigits = (vat: string) =>
  vat.startsWith('BE') ? vat.slice(0, 10) + String(97 - (Number(vat.slice(2, 10)) % 97)).padStart(2, '0') : vat

const remarks = [
  'Prefers to be called **after 17:00**.',
  'Gate code is on the key card.\n\n- ring twice\n- mind the dog',
  'Asked for a quotation for a second roof next spring.',
  'Paid late twice; ask for an advance.',
  'Parking behind the building, not in the street.',
  'Wants every change by mail, with `cc` to the architect.',
]

/** What contacts and companies have in common; few records are complete. */
function common(sample: Sample, country: Country) {
  const { store, random } = sample
  // The value is worked out before the chance is drawn, so a random value uses up its draw even
  // when null comes out. Making it lazy would shift all later draws.
  const more = <T>(part: number, value: T) => (random.chance(part) ? value : null)
  // Kept apart because the `bic` below depends on it: without an account number there is none.
  // Outside Belgium nothing is drawn for it.
  const iban = country.code === 'BE' ? more(0.3, belgianIban(sample)) : null
  return {
    language: more(0.9, country.language),
    iban,
    bic: iban && 'EXMPBEBB',
    national_identification_number: country.code === 'NL' ? more(0.5, random.digits('########')) : null,
    remarks: more(0.2, random.pick(remarks)),
    tags: random.some(store.tags.all(), random.int(0, 2)).map(({ tag }) => tag),
    added_at: sample.clock.time(-random.int(30, 900), 10),
  }
}

/**
 * The running number is the store's size before this company is added, plus one, so it goes on
 * counting over blocks. It must stay the last of the custom fields, since `fillCustomers` reads it
 * from there.
 */
function addCompany(sample: Sample, country: Country, name: string, users: Ref[]): Company {
  const { store, random } = sample
  const more = <T>(part: number, value: T) => (random.chance(part) ? value : null)
  // At most 40 characters of the name are kept, and a hyphen that the cut leaves at the end is
  // removed, as a host name part can't end in one. The long name of the law firm ends up as
  // advocatenkantoor-wouters-peeters-janssen.
  const web = `${slug(name).slice(0, 40).replace(/-$/, '')}.example.com`
  return store.companies.put(
    blank('companies', {
      ...common(sample, country),
      id: random.id(),
      name: numbered(name, sample),
      telephones: [
        ...(random.chance(0.85) ? [{ type: 'phone' as const, number: random.digits(country.phone) }] : []),
        ...(random.chance(0.1) ? [{ type: 'fax' as const, number: random.digits(country.phone) }] : []),
      ],
      emails: [
        ...(random.chance(0.8) ? [{ type: 'primary' as const, email: `info@${web}` }] : []),
        ...(random.chance(0.4) ? [{ type: 'invoicing' as const, email: `invoices@${web}` }] : []),
      ],
      addresses: places(sample, country, [
        ['primary', 0.9],
        ['delivery', 0.15],
        ['visiting', 0.1],
        ['invoicing', 0.2],
      ]),
      vat_number: more(0.75, withCheckDigits(random.digits(country.vat))),
      website: more(0.6, `https://${web}`),
      responsible_user: more(0.7, random.pick(users)),
      business_type: more(0.4, { id: `limited-${country.code}`, name: 'Limited company', country: country.code }),
      custom_fields: [
        ...(random.chance(0.6)
          ? [customField('company', 'single_select', random.pick(['Pitched, tiles', 'Pitched, slate', 'Flat']))]
          : []),
        customField('company', 'auto_increment', store.companies.size + 1),
      ],
    }),
  )
}

const positions = ['Owner', 'Office manager', 'Purchaser', 'Technical manager', 'Bookkeeper', 'Zaakvoerder', 'Gérante']

/**
 * `seen` is shared by all contacts of a block and grows with each call. `companies` are those the
 * contact may work for, which must be in the store already.
 */
function addContact(sample: Sample, country: Country, seen: Set<string>, companies: Company[]): Contact {
  const { store, random } = sample
  // Decides the first name, the gender and the picture together. The gender may still be unknown
  // or null, but never the opposite one. Pictures with odd numbers go to women and even ones to
  // men: a draw of 7 gives 15 or 14.
  const woman = random.chance(0.5)
  const more = <T>(part: number, value: T) => (random.chance(part) ? value : null)
  // Names are compared as first and last name together, before the block number is added. The
  // first name is drawn for everyone, so the mail address holds it even where the record's own
  // first name stays null.
  const [first, last] = random.unlike(
    seen,
    () => [random.pick(woman ? country.women : country.men), random.pick(country.lastNames)] as const,
    (names) => names.join(' '),
  )
  // Months 01 to 09 and days 10 to 28 exist in every year and keep the birthdate at a fixed width
  // without padding. Of the five choices for the number of companies three are 1, so most contacts
  // work for one.
  return store.contacts.put(
    blank('contacts', {
      ...common(sample, country),
      id: random.id(),
      first_name: more(0.95, first),
      last_name: numbered(last, sample),
      gender: random.pick([woman ? 'female' : 'male', 'unknown', null]),
      birthdate: more(0.3, `${random.int(1948, 2003)}-0${random.int(1, 9)}-${random.int(10, 28)}`),
      telephones: [
        ...(random.chance(0.75) ? [{ type: 'mobile' as const, number: random.digits(country.mobile) }] : []),
        ...(random.chance(0.35) ? [{ type: 'phone' as const, number: random.digits(country.phone) }] : []),
      ],
      emails: random.chance(0.8) ? [{ type: 'primary', email: `${slug(first)}.${slug(last)}@example.com` }] : [],
      addresses: places(sample, country, [
        ['primary', 0.75],
        ['invoicing', 0.05],
      ]),
      website: more(0.1, `https://${slug(last)}.example.com`),
      companies: random.some(companies, random.pick([0, 1, 1, 1, 2])).map(({ id }) => ({
        company: { type: 'company', id },
        position: more(0.8, random.pick(positions)),
        decision_maker: random.chance(0.4),
      })),
      avatar_url: more(0.25, `avatars/${random.int(1, 20) * 2 + (woman ? 1 : 0)}`),
      custom_fields: [customField('contact', 'auto_increment', store.contacts.size + 1)],
    }),
  )
}

/**
 * The order counts: companies pick a responsible user, contacts refer to companies, and the full
 * sets of custom fields at the end refer to users, products, contacts and companies alike.
 */
export function fillCustomers(sample: Sample): People {
  const { store, random } = sample
  // The signed-in user must come first, because `addDeal` takes the first user as owner of a fixed
  // share of the deals.
  const users = [{ type: 'user', id: userId }, ...addUsers(sample)]
  // Has to happen before the loop at the end, where `everyField` picks an inverter from the stored
  // products.
  addProducts(store, random)
  const byCountry = countries.map((country) => ({
    country,
    companies: country.companies.map((name) => addCompany(sample, country, name, users)),
  }))
  // One set for all countries, so that a full name doesn't return in a second country with similar
  // names.
  const seen = new Set<string>()
  // People mostly work close to home.
  const contacts = byCountry.flatMap(({ country, companies: near }) =>
    Array.from({ length: country.contacts }, () => addContact(sample, country, seen, near)),
  )
  const companies = byCountry.flatMap((entry) => entry.companies)
  const customers = [
    ...contacts.map(({ id }) => ({ type: 'contact', id })),
    ...companies.map(({ id }) => ({ type: 'company', id })),
  ]
  // Complete before any full set of fields is made, so a contact or company field can point to any
  // customer, from whatever country.
  const people = { users, contacts, companies, customers }
  // Some show all that can be known of a customer.
  for (const kind of ['contacts', 'companies'] as const)
    for (const [index, { id, custom_fields }] of people[kind].entries()) {
      const context = kind === 'contacts' ? 'contact' : 'company'
      // Read before the fields are replaced: the last one holds the running number, and handing it
      // on lets the customer keep it.
      const number = Number(custom_fields.at(-1)?.value)
      // Picks the second of every four, so indexes 1, 5, 9 and so on, in both lists.
      if (index % 4 === 1) store[kind].change(id, { custom_fields: everyField(sample, context, people, number) })
    }
  return people
}
