/** Colleagues, companies and contacts. */
import { dateTimeText, type Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../state'
import { addFiles, addHistory, remarks } from './activity'
import { countries, type Country } from './people'
import { addProducts } from './products'
import { dayText, moment, type Random } from './random'
import { accountId, blankAddress, userId } from './reference'

type Contact = RecordOf<'contacts'>

export interface People {
  /** The signed-in user comes first. */
  users: Ref[]
  customers: Ref[]
  products: RecordOf<'products'>[]
}

const slug = (text: string) =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[^a-zA-Z0-9]+/g, ' ')
    .trim()
    .replaceAll(' ', '-')
    .toLowerCase()

const phoneNumber = (random: Random, { prefix }: Country, mobile: boolean) =>
  `${prefix} ${mobile ? `47${random.digits(1)} ` : '9 5'}${random.digits(2)} ${random.digits(2)} ${random.digits(2)}`

function place(random: Random, country: Country, store: Store): Contact['addresses'][number]['address'] {
  const [postal_code, city, area] = random.pick(country.towns)
  const areaId = `${country.code}-${area}`
  return {
    ...blankAddress,
    line_1: `${random.pick(country.streets)} ${random.int(1, 240)}${random.chance(0.1) ? ' bus 3' : ''}`,
    postal_code,
    city,
    country: country.code,
    area_level_two: store.levelTwoAreas.get(areaId) ? { type: 'area_level_two', id: areaId } : null,
  }
}

const colleagues: [string, string, string][] = [
  ['Mehmet', 'Yılmaz', 'Technician'],
  ['Sofie', 'Claes', 'Planner'],
  ['Björn', 'Andersson', 'Technician'],
  ['Fatima', 'El Amrani', 'Sales'],
  ['Tuur', 'Van Hove', 'Technician'],
  ['Zoë', 'Dumont', 'Sales'],
  ['Karel', 'Goossens', 'Bookkeeper'],
  ['Nguyễn', 'Thị Minh Khai', 'Engineer'],
  ['Maximiliaan-Alexander', 'van Wassenaer van Obdam', 'Director'],
  ['Ines', 'Lemmens', 'Customer care'],
  ['Pavel', 'Dvořák', 'Technician'],
]

function addUsers(store: Store, random: Random): Ref[] {
  return colleagues.map(([first_name, last_name, role], index) => {
    const { id } = store.users.put(
      blank('users', {
        id: random.id(),
        first_name,
        last_name,
        function: role,
        email: `${slug(first_name)}@example.com`,
        language: random.pick(['nl', 'fr', 'en-GB']),
        telephones: [{ type: 'mobile', number: `+32 470 ${random.digits(2)} ${random.digits(2)} ${random.digits(2)}` }],
        account_id: accountId,
        avatar_url: index % 3 === 2 ? null : `avatars/${index + 6}`,
      }),
    )
    return { type: 'user', id }
  })
}

function addCompany(store: Store, random: Random, users: Ref[]): Ref {
  const country = random.pick(countries)
  const name = random.pick(country.companies).replace('{}', random.pick(country.lastNames))
  const web = `${slug(name)}.example.com`
  const more = <T>(part: number, value: T) => (random.chance(part) ? value : null)
  const telephones = [{ type: 'phone' as const, number: phoneNumber(random, country, false) }]
  const { id } = store.companies.put(
    blank('companies', {
      id: random.id(),
      name,
      telephones: random.chance(0.85) ? telephones : [],
      emails: random.chance(0.8)
        ? [
            { type: 'primary', email: `info@${web}` },
            { type: 'invoicing', email: `invoices@${web}` },
          ]
        : [],
      addresses: random.chance(0.9) ? [{ type: 'primary', address: place(random, country, store) }] : [],
      vat_number: more(0.7, `${country.code}0${random.digits(9)}`),
      website: more(0.6, `https://${web}`),
      language: more(0.9, country.language),
      responsible_user: more(0.7, random.pick(users)),
      business_type: more(0.4, { id: `limited-${country.code}`, name: 'Limited company', country: country.code }),
      remarks: more(0.15, random.pick(remarks)),
      tags: random.some(store.tags.all(), random.int(0, 2)).map(({ tag }) => tag),
      custom_fields: [
        { definition: { type: 'customFieldDefinition', id: 'company-single_select' }, value: 'Flat' },
        {
          definition: { type: 'customFieldDefinition', id: 'company-auto_increment' },
          value: store.companies.size + 1,
        },
      ],
      added_at: dateTimeText(moment(-random.int(30, 900), 10)),
    }),
  )
  return { type: 'company', id }
}

/** A value of every type, for the contacts that show them all. */
function everyField(
  store: Store,
  random: Random,
  number: number,
  people: { users: Ref[]; companies: Ref[]; products: RecordOf<'products'>[]; contacts: Ref[] },
) {
  const values: Record<string, unknown> = {
    single_line: `54${random.digits(12)}`,
    multi_line: 'Key at the neighbours on the left.\nThe attic hatch is above the stairs.',
    email: 'reports@example.com',
    telephone: '+32 9 555 01 12',
    url: 'https://monitoring.example.com',
    single_select: 'Pitched, tiles',
    multi_select: ['Solar panels', 'Home battery'],
    date: dayText(random.int(10, 200)),
    integer: random.int(8, 40),
    number: random.int(20, 95) / 10,
    money: '62.50',
    auto_increment: number,
    boolean: random.chance(0.5),
    contact: random.pick(people.contacts),
    company: random.pick(people.companies),
    product: { type: 'product', id: random.pick(people.products).id },
    user: random.pick(people.users),
  }
  return Object.entries(values)
    .filter(([type]) => store.customFieldDefinitions.get(`contact-${type}`))
    .map(([type, value]) => ({ definition: { type: 'customFieldDefinition', id: `contact-${type}` }, value }))
}

const positions = ['Owner', 'Office manager', 'Purchaser', 'Technical manager', 'Bookkeeper', 'Zaakvoerder', 'Gérante']

function addContact(store: Store, random: Random, companies: Ref[], customFields: Contact['custom_fields']): Ref {
  const country = random.pick(countries)
  const woman = random.chance(0.5)
  const first_name = random.pick(woman ? country.women : country.men)
  const last_name = random.pick(country.lastNames)
  const more = <T>(part: number, value: T) => (random.chance(part) ? value : null)
  const links = random.some(companies, random.pick([0, 1, 1, 1, 2]))
  const { id } = store.contacts.put(
    blank('contacts', {
      id: random.id(),
      first_name: more(0.95, first_name),
      last_name,
      gender: random.pick([woman ? 'female' : 'male', 'unknown', null]),
      birthdate: more(0.3, `${random.int(1948, 2003)}-0${random.int(1, 9)}-${random.int(10, 28)}`),
      language: more(0.85, country.language),
      telephones: [
        ...(random.chance(0.75) ? [{ type: 'mobile' as const, number: phoneNumber(random, country, true) }] : []),
        ...(random.chance(0.35) ? [{ type: 'phone' as const, number: phoneNumber(random, country, false) }] : []),
      ],
      emails: random.chance(0.8)
        ? [{ type: 'primary', email: `${slug(first_name)}.${slug(last_name)}@example.com` }]
        : [],
      addresses: random.chance(0.75) ? [{ type: 'primary', address: place(random, country, store) }] : [],
      companies: links.map((company) => ({
        company,
        position: more(0.8, random.pick(positions)),
        decision_maker: random.chance(0.4),
      })),
      iban: more(0.1, 'BE71 0961 2345 6769'),
      remarks: more(0.15, random.pick(remarks)),
      tags: random.some(store.tags.all(), random.int(0, 2)).map(({ tag }) => tag),
      custom_fields: customFields,
      avatar_url: more(0.25, `avatars/${random.int(1, 20) * 2 + (woman ? 1 : 0)}`),
      added_at: dateTimeText(moment(-random.int(30, 900), 10)),
    }),
  )
  return { type: 'contact', id }
}

export function fillCustomers(store: Store, random: Random): People {
  const users = [{ type: 'user', id: userId }, ...addUsers(store, random)]
  const products = addProducts(store, random)
  const companies = Array.from({ length: 120 }, () => addCompany(store, random, users))
  const contacts: Ref[] = []
  for (let index = 0; index < 150; index += 1) {
    const people = { users, companies, products, contacts }
    const customFields = index % 4 === 1 ? everyField(store, random, index + 1, people) : []
    contacts.push(addContact(store, random, companies, customFields))
  }
  const customers = [...contacts, ...companies]
  for (const [index, customer] of customers.entries()) {
    addFiles(store, random, customer)
    addHistory(store, random, customer, index % 30 === 0 ? 55 : random.int(0, 5))
  }
  return { users, customers, products }
}
