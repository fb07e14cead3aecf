/** Colleagues, products, companies and contacts, with their files and history. */
import { dateTimeText, type Ref } from '../kit/schema'
import { blank, historyKinds, type RecordOf } from '../records'
import type { Store } from '../state'
import { countries, type Country } from './people'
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

const productKinds: [name: string, sizes: string[], price: number][] = [
  ['Solar panel, all black', ['400 Wp', '410 Wp', '420 Wp', '430 Wp', '440 Wp', '450 Wp'], 145],
  ['Solar panel, glass-glass', ['420 Wp', '430 Wp', '440 Wp', '460 Wp', '500 Wp'], 182],
  ['Hybrid inverter', ['3 kW', '3.6 kW', '4.6 kW', '5 kW', '6 kW', '8 kW', '10 kW'], 1240],
  ['String inverter', ['2 kW', '3 kW', '4 kW', '5 kW', '6 kW', '10 kW', '15 kW', '20 kW'], 780],
  ['Home battery', ['5 kWh', '7.5 kWh', '10 kWh', '12.5 kWh', '15 kWh', '20 kWh'], 3890],
  ['Charging point', ['3.7 kW', '7.4 kW', '11 kW', '22 kW'], 890],
  ['Charging point with load balancing', ['7.4 kW', '11 kW', '22 kW'], 1190],
  ['Air-to-water heat pump', ['4 kW', '5 kW', '6 kW', '8 kW', '11 kW', '14 kW', '16 kW'], 5400],
  ['Ground-source heat pump', ['6 kW', '8 kW', '12 kW', '17 kW'], 9200],
  ['Heat-pump boiler', ['150 l', '200 l', '270 l'], 2150],
  ['Buffer tank', ['50 l', '100 l', '200 l', '300 l', '500 l'], 420],
  ['Roof hook for tiles', ['flat', 'adjustable', 'slate', 'reinforced'], 6.4],
  ['Mounting rail', ['1.2 m', '2.4 m', '3.6 m', '4.8 m'], 17.9],
  ['Flat-roof frame', ['10°', '15°', 'east-west', 'portrait'], 39],
  ['Solar cable, per metre', ['4 mm², black', '4 mm², red', '6 mm², black', '6 mm², red'], 1.35],
  ['Installation cable, per metre', ['3G1.5', '3G2.5', '3G6', '5G2.5', '5G6', '5G10', '5G16'], 2.8],
  ['Residual-current device', ['25 A', '40 A', '63 A', '40 A, type B'], 64],
  ['Circuit breaker', ['10 A', '16 A', '20 A', '25 A', '32 A', '40 A', '63 A'], 12.5],
  ['Energy meter', ['1-phase', '3-phase', '3-phase with transformers'], 118],
  ['Copper pipe, per metre', ['15 mm', '18 mm', '22 mm', '28 mm', '35 mm'], 9.6],
  ['Expansion vessel', ['8 l', '12 l', '18 l', '25 l', '35 l'], 48],
  ['Circulation pump', ['25-40', '25-60', '32-80'], 210],
  ['Room thermostat', ['wired', 'wireless', 'with app'], 95],
  ['Maintenance visit', ['solar', 'heat pump', 'both'], 140],
  ['Labour, per hour', ['technician', 'engineer', 'apprentice'], 58],
  ['Scaffolding, per day', ['up to 6 m', 'up to 10 m'], 135],
]

const euros = (amount: number) => ({ amount: Math.round(amount * 100) / 100, currency: 'EUR' })

function addProducts(store: Store, random: Random) {
  return productKinds.flatMap(([kind, sizes, price], kindIndex) =>
    sizes.map((size, index) =>
      store.products.put({
        id: random.id(),
        // Some products are known by their code alone.
        name: random.chance(0.03) ? null : `${kind}, ${size}`,
        code: `${String.fromCharCode(65 + kindIndex)}-${100 + index * 10}`,
        purchase_price: euros(price * (1 + index * 0.12) * 0.7),
        selling_price: euros(price * (1 + index * 0.12)),
      }),
    ),
  )
}

const remarks = [
  'Prefers to be called **after 17:00**.',
  'Gate code is on the key card.\n\n- ring twice\n- mind the dog',
  'Asked for a quotation for a second roof next spring.',
  'Paid late twice; ask for an advance.',
]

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

const fileNames = [
  ['Quotation.pdf', 'application/pdf'],
  ['Signed contract.pdf', 'application/pdf'],
  ['Roof from the street.png', 'image/png'],
  ['Inspection report 2025 (final, with remarks of the grid operator).pdf', 'application/pdf'],
  ['Notes.txt', 'text/plain'],
  ['Measurements.csv', 'text/csv'],
] as const

export function addFiles(store: Store, random: Random, subject: Ref) {
  for (const [name, mime_type] of random.some(fileNames, random.int(0, 3)))
    store.files.put({
      id: random.id(),
      name,
      mime_type,
      updated_at: dateTimeText(moment(-random.int(0, 90), 11, 20)),
      subject,
    })
}

const historyTexts: Partial<Record<(typeof historyKinds)[number], string>> = {
  call: 'Called about the planning',
  email: 'Mail: appointment confirmed',
  invoice: 'Invoice sent',
  file: 'File added',
  note: 'Note',
  meeting: 'Meeting on site',
  deal: 'Deal moved to the next phase',
  timetracking: 'Time tracked',
  todo: 'Task completed',
  contact: 'Contact changed',
}

function addHistory(store: Store, random: Random, about: Ref, count: number) {
  for (let entry = 0; entry < count; entry += 1) {
    const type = random.chance(0.7)
      ? random.pick(Object.keys(historyTexts) as (keyof typeof historyTexts)[])
      : random.pick(historyKinds)
    store.history.put({
      id: random.id(),
      type,
      title: historyTexts[type] ?? `${type.replaceAll('_', ' ').replace(/^./, (letter) => letter.toUpperCase())}`,
      description: random.chance(0.5) ? random.pick(remarks).replaceAll('*', '') : null,
      recorded_at: dateTimeText(
        moment(-Math.floor(entry / 2) - random.int(0, entry), random.int(8, 17), random.int(0, 59)),
      ),
      relates_to: about,
      about,
    })
  }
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
