/** The account itself: its user, departments, reference lists and custom fields. */
import { blank, kinds, type RecordOf } from '../records/kinds'
import { customFieldTypes } from '../records/reference'
import type { Store } from '../store'

/**
 * Text, like the ids of the records, even though it looks like a number. The account's id below is
 * a real number.
 */
export const userId = '42'
export const accountId = 1207

/**
 * One object shared by all five weekdays in the user's schedule, so changing it in place changes
 * each of them. Saturday and Sunday are left out of that schedule.
 */
const workday = { lunch_break: { start_time: 720, end_time: 765 } }

/**
 * Ids come from the position, counted from 1: 'Quotation sent' becomes 'phase-3'. Putting a name
 * in the middle of a list gives all later ones another id, so add new names at the end.
 */
const named = (names: string[], prefix: string) => names.map((name, index) => ({ id: `${prefix}${index + 1}`, name }))

/**
 * Kinds without a permission add nothing. Several kinds may name the same one, which is why the
 * user's list goes through a Set.
 */
const permissions = Object.values(kinds).flatMap(({ permission }) => permission ?? [])

/** What even an empty account has. */
export function fillAccount(store: Store) {
  // The user gets each permission that a record kind asks for, plus five that are listed by hand.
  store.users.put(
    blank('users', {
      id: userId,
      first_name: 'Emma',
      last_name: 'Verhaegen',
      email: 'emma.verhaegen@example.com',
      function: 'Account manager',
      language: 'en',
      telephones: [{ type: 'mobile', number: '+32 470 12 34 56' }],
      account_id: accountId,
      avatar_url: 'avatars/5',
      permissions: [...new Set([...permissions, 'dashboard', 'products', 'profile', 'tickets', 'todos'])],
      working_schedule: { monday: workday, tuesday: workday, wednesday: workday, thursday: workday, friday: workday },
      preferences: { invoiceable: true },
    }),
  )
  // fillInvoices looks up departments by the fixed ids '9' and '10', and a document template
  // refers to '9', so these ids must not change on their own.
  store.departments.put(
    blank('departments', {
      id: '9',
      name: 'Zonnewende Belgium',
      currency: 'EUR',
      address: { ...blankAddress, line_1: 'Dok Noord 7', postal_code: '9000', city: 'Gent', country: 'BE' },
    }),
  )
  // The diary finds activity types by exactly these names. Renaming one leaves its events without
  // a type.
  for (const record of named(['meeting', 'call', 'task'], 'activity-')) store.activityTypes.put(record)
  const workTypes = ['Installation', 'Maintenance', 'Repair', 'Site visit', 'Advice', 'Administration', 'Travel']
  for (const record of named(workTypes, 'work-')) store.workTypes.put(record)
  const phases = ['New request', 'Site visit planned', 'Quotation sent', 'Negotiation', 'Decision', 'Closed']
  for (const record of named(phases, 'phase-')) store.dealPhases.put(record)
  const outcomes = ['Reached', 'No answer', 'Left a message', 'Call back later', 'Wrong number']
  // At least one outcome is needed, because a completed call reads the id of the one that was
  // picked.
  for (const record of named(outcomes, 'outcome-')) store.callOutcomes.put(record)
}

/**
 * Callers spread this into a new object and then fill in what they know, so the shared one stays
 * unchanged. It may stand below fillAccount because that runs only after the whole module has
 * loaded.
 */
export const blankAddress: RecordOf<'contacts'>['addresses'][number]['address'] = {
  line_1: null,
  postal_code: null,
  city: null,
  country: null,
  addressee: null,
  area_level_two: null,
}

/** Belgian provinces have a name in each of the country's languages. */
const belgianAreas: [en: string, nl: string, fr: string, de: string][] = [
  ['Antwerp', 'Antwerpen', 'Anvers', 'Antwerpen'],
  ['Brussels', 'Brussel', 'Bruxelles', 'Brüssel'],
  ['Hainaut', 'Henegouwen', 'Hainaut', 'Hennegau'],
  ['Liège', 'Luik', 'Liège', 'Lüttich'],
  ['Limburg', 'Limburg', 'Limbourg', 'Limburg'],
  ['Luxembourg', 'Luxemburg', 'Luxembourg', 'Luxemburg'],
  ['Namur', 'Namen', 'Namur', 'Namur'],
  ['East Flanders', 'Oost-Vlaanderen', 'Flandre-Orientale', 'Ostflandern'],
  ['Flemish Brabant', 'Vlaams-Brabant', 'Brabant flamand', 'Flämisch-Brabant'],
  ['Walloon Brabant', 'Waals-Brabant', 'Brabant wallon', 'Wallonisch-Brabant'],
  ['West Flanders', 'West-Vlaanderen', 'Flandre-Occidentale', 'Westflandern'],
]
/**
 * The keys become both the country of an area and the start of its id. The inner lists are spread,
 * so each country ends up with one flat list.
 */
const otherAreas = {
  ES: [
    ...['Andalucía', 'Aragón', 'Asturias', 'Canarias', 'Cantabria', 'Castilla y León', 'Castilla-La Mancha'],
    ...['Cataluña', 'Comunitat Valenciana', 'Extremadura', 'Galicia', 'Illes Balears', 'La Rioja', 'Madrid'],
    ...['Murcia', 'Navarra', 'País Vasco'],
  ],
  FR: [
    ...['Auvergne-Rhône-Alpes', 'Bourgogne-Franche-Comté', 'Bretagne', 'Centre-Val de Loire', 'Corse', 'Grand Est'],
    ...['Hauts-de-France', 'Île-de-France', 'Normandie', 'Nouvelle-Aquitaine', 'Occitanie', 'Pays de la Loire'],
    ...['Provence-Alpes-Côte d’Azur'],
  ],
  IT: [
    ...['Abruzzo', 'Basilicata', 'Calabria', 'Campania', 'Emilia-Romagna', 'Friuli-Venezia Giulia', 'Lazio', 'Liguria'],
    ...['Lombardia', 'Marche', 'Molise', 'Piemonte', 'Puglia', 'Sardegna', 'Sicilia', 'Toscana', 'Trentino-Alto Adige'],
    ...['Umbria', 'Valle d’Aosta', 'Veneto'],
  ],
  NL: [
    ...['Drenthe', 'Flevoland', 'Friesland', 'Gelderland', 'Groningen', 'Limburg', 'Noord-Brabant', 'Noord-Holland'],
    ...['Overijssel', 'Utrecht', 'Zeeland', 'Zuid-Holland'],
  ],
  DE: [
    ...[
      'Baden-Württemberg',
      'Bayern',
      'Berlin',
      'Brandenburg',
      'Bremen',
      'Hamburg',
      'Hessen',
      'Mecklenburg-Vorpommern',
    ],
    ...['Niedersachsen', 'Nordrhein-Westfalen', 'Rheinland-Pfalz', 'Saarland', 'Sachsen', 'Sachsen-Anhalt'],
    ...['Schleswig-Holstein', 'Thüringen'],
  ],
}

/**
 * The Record type asks for a label for each custom field type, so a new type without one fails the
 * type check.
 */
const fieldLabels: Record<(typeof customFieldTypes)[number], string> = {
  single_line: 'Meter number',
  multi_line: 'Access to the site',
  email: 'Reports go to',
  telephone: 'Emergency number',
  url: 'Monitoring page',
  single_select: 'Roof type',
  multi_select: 'Interested in',
  date: 'Inspection due',
  integer: 'Number of panels',
  number: 'Yearly use (MWh)',
  money: 'Agreed hourly rate',
  auto_increment: 'File number',
  boolean: 'Has a home battery',
  contact: 'Introduced by',
  company: 'Owner of the building',
  product: 'Installed inverter',
  user: 'Technical contact',
}
/**
 * Only the types with a choice list stand here. For the others the lookup gives undefined, and
 * their configuration becomes null.
 */
const fieldOptions: Partial<Record<string, string[]>> = {
  single_select: ['Pitched, tiles', 'Pitched, slate', 'Flat', 'Thatched'],
  multi_select: ['Solar panels', 'Heat pump', 'Charging point', 'Home battery', 'Maintenance contract'],
}

/**
 * Ids are made of context and type, as in 'company-date', so a context can hold one field of each
 * type. The label depends on the type alone and is the same in each context.
 */
function fillCustomFields(store: Store) {
  const add = (
    context: RecordOf<'customFieldDefinitions'>['context'],
    types: readonly (typeof customFieldTypes)[number][],
  ) => {
    // The position matters for work orders only: the first three fields go under 'Site', the next
    // three under 'Safety and reports' and the rest under no group. Reordering customFieldTypes
    // therefore moves fields between groups.
    for (const [index, type] of types.entries()) {
      const options = fieldOptions[type]
      store.customFieldDefinitions.put({
        id: `${context}-${type}`,
        label: fieldLabels[type],
        context,
        type,
        required: context === 'work_orders' && type === 'single_line',
        configuration: options ? { options } : null,
        group: context === 'work_orders' && index < 6 ? (index < 3 ? 'Site' : 'Safety and reports') : null,
      })
    }
  }
  // Contacts and work orders get a field of each type, the other contexts a selection.
  add('contact', customFieldTypes)
  add('company', [
    'single_line',
    'single_select',
    'multi_select',
    'date',
    'number',
    'boolean',
    'contact',
    'auto_increment',
  ])
  add('todo', ['single_line', 'single_select', 'boolean', 'user'])
  add('sale', ['single_select', 'multi_select', 'integer', 'money', 'date', 'company'])
  add('work_orders', customFieldTypes)
}

/** What the sample company has set up besides. */
export function fillReference(store: Store) {
  // Call this after fillAccount, which stores department '9' that a document template below refers
  // to. No currency is given here, so the one from blank stays.
  store.departments.put(
    blank('departments', {
      id: '10',
      name: 'Zonnewende Nederland',
      address: { ...blankAddress, line_1: 'Havenkade 12', postal_code: '4811 CD', city: 'Breda', country: 'NL' },
    }),
  )
  // An archived department, with neither address nor currency filled in, so lists of departments
  // also contain one that is not active.
  store.departments.put(blank('departments', { id: '2', name: 'Zonnewende Heating (closed)', status: 'archived' }))
  const sources = ['Website', 'Referral', 'Trade fair', 'Phone', 'Newsletter', 'Walk-in']
  for (const record of named(sources, 'source-')) store.dealSources.put(record)
  // These names serve the work order mails only; invoice mails get a name built from the language
  // code. Four languages and two types make eight templates, with ids such as 'mail-invoice-nl'.
  const templates = { en: 'Your work order', nl: 'Uw werkbon', fr: 'Votre bon de travail', de: 'Ihr Arbeitsbericht' }
  for (const [language, name] of Object.entries(templates))
    for (const type of ['work_order', 'invoice'])
      store.mailTemplates.put({
        id: `mail-${type}-${language}`,
        name: type === 'invoice' ? `Invoice (${language})` : name,
        type,
        language,
      })
  // The two short templates give work orders a second choice in English and Dutch. Their ids leave
  // out the type so as not to clash with those from the loop.
  store.mailTemplates.put({
    id: 'mail-short-en',
    name: 'Short note with the work order',
    type: 'work_order',
    language: 'en',
  })
  store.mailTemplates.put({
    id: 'mail-short-nl',
    name: 'Korte mail met de werkbon',
    type: 'work_order',
    language: 'nl',
  })
  // The const assertion keeps the type as the literal 'department' instead of any string.
  const belgian = { type: 'department', id: '9' } as const
  // The default template belongs to no department; the one without prices is tied to the Belgian
  // one.
  store.documentTemplates.put({ id: 'document-1', name: 'Standard', is_default: true, department: null })
  store.documentTemplates.put({ id: 'document-2', name: 'Without prices', is_default: false, department: belgian })
  // A tag's text is also its id, so renaming a tag gives it another id.
  for (const tag of [
    'VIP',
    'solar',
    'heat pump',
    'charging',
    'maintenance contract',
    'newsletter',
    'slow payer',
    'partner',
  ])
    store.tags.put({ id: tag, tag })
  // The English name is the main one and part of the id, as in 'BE-East Flanders'. The names
  // object holds just the three other languages.
  for (const [name, nl, fr, de] of belgianAreas)
    store.levelTwoAreas.put({ id: `BE-${name}`, name, country: 'BE', names: { nl, fr, de } })
  // The country has to be part of the id because names repeat: 'BE-Limburg' and 'NL-Limburg' are
  // different areas. These areas have no translated names.
  for (const [country, names] of Object.entries(otherAreas))
    for (const name of names) store.levelTwoAreas.put({ id: `${country}-${name}`, name, country })
  fillCustomFields(store)
}
