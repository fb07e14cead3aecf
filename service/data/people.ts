/** Names, towns and streets of the countries in which the sample company works. */
export interface Country {
  /**
   * Not unique: Flanders and Wallonia both have 'BE' and differ in language, so do not use it
   * alone as a key for these entries.
   */
  code: string
  /**
   * Not necessarily the country's own language: the Polish entry has 'en'.
   */
  language: string
  prefix: string
  /**
   * Keep at least one entry in each list that is drawn from, because random.pick gives undefined
   * for an empty list although its type says otherwise.
   */
  women: string[]
  men: string[]
  /**
   * Can hold spaces, hyphens and apostrophes, as in 'Van den Broeck' or "D'Hondt", so a full name
   * cannot be split reliably at a space.
   */
  lastNames: string[]
  /**
   * Street names only, without a house number.
   */
  streets: string[]
  /** Postal code, town, province. */
  towns: [string, string, string?][]
  /**
   * Each pattern holds exactly one {}, at the start as in '{} Bouw', at the end as in 'Garage {}'
   * or in between as in 'Ets {} et Fils'. Keep to that when adding one.
   */
  companies: string[]
}

/**
 * Stands six times among the 17 places in countries, so an even pick gives it about 35% of the
 * time. All six places point to this one object. The provinces are spelled as in the Dutch column
 * of belgianAreas.
 */
const flanders: Country = {
  code: 'BE',
  language: 'nl',
  prefix: '+32',
  women: ['An', 'Lies', 'Noor', 'Katrien', 'Griet', 'Emma', 'Fleur', 'Marie-Claire'],
  men: ['Jan', 'Wout', 'Pieter', 'Koen', 'Bart', 'Joris', 'Stijn', 'Lowie'],
  lastNames: [
    'Peeters',
    'Janssens',
    'Maes',
    'De Smet',
    'Van den Broeck',
    'Claes',
    'Wouters',
    'Vandenberghe',
    "D'Hondt",
  ],
  streets: ['Kerkstraat', 'Stationsstraat', 'Molenweg', 'Gentsesteenweg', 'Lindelaan', 'Korenmarkt'],
  towns: [
    ['9000', 'Gent', 'Oost-Vlaanderen'],
    ['2000', 'Antwerpen', 'Antwerpen'],
    ['8000', 'Brugge', 'West-Vlaanderen'],
    ['3000', 'Leuven', 'Vlaams-Brabant'],
    ['3500', 'Hasselt', 'Limburg'],
    ['9300', 'Aalst', 'Oost-Vlaanderen'],
  ],
  companies: [
    'Bakkerij {}',
    'Garage {}',
    '{} Bouw',
    'Tuincentrum {}',
    'Drukkerij {}',
    'Apotheek {}',
    'Hoeve {}',
    '{} & Zonen',
  ],
}

/**
 * The provinces are spelled as in the English column of belgianAreas, which shows at 'Brussels':
 * the French column has 'Bruxelles'.
 */
const wallonia: Country = {
  code: 'BE',
  language: 'fr',
  prefix: '+32',
  women: ['Chloé', 'Amélie', 'Françoise', 'Inès', 'Léa'],
  men: ['Benoît', 'Théo', 'Jérôme', 'François', 'Luc'],
  lastNames: ['Dubois', 'Lambert', 'Lefèvre', 'Noël', 'Delacroix-Vandermeulen', 'Gérard'],
  streets: ['Rue de la Station', 'Avenue des Tilleuls', "Rue de l'Église", 'Chaussée de Namur'],
  towns: [
    ['5000', 'Namur', 'Namur'],
    ['4000', 'Liège', 'Liège'],
    ['1000', 'Bruxelles', 'Brussels'],
    ['7000', 'Mons', 'Hainaut'],
  ],
  companies: ['Boulangerie {}', 'Pharmacie {}', 'Menuiserie {}', 'Domaine {}', 'Ets {} et Fils'],
}

/**
 * The postal codes contain a space. Limburg is also a Belgian province, so a province says where
 * it lies only together with the country code.
 */
const netherlands: Country = {
  code: 'NL',
  language: 'nl',
  prefix: '+31',
  women: ['Sanne', 'Femke', 'Anouk', 'Maartje'],
  men: ['Daan', 'Sjoerd', 'Jeroen', 'Thijs'],
  lastNames: ['de Vries', 'van der Meer', 'Bakker', 'Visser', 'van Dijk', 'Hoekstra'],
  streets: ['Dorpsstraat', 'Prinsengracht', 'Julianalaan', 'Havenkade'],
  towns: [
    ['3511 AB', 'Utrecht', 'Utrecht'],
    ['4811 CD', 'Breda', 'Noord-Brabant'],
    ['6211 EK', 'Maastricht', 'Limburg'],
  ],
  companies: ['Zuivel {}', 'Rederij {}', '{} Installaties', 'Kwekerij {}'],
}

/**
 * The provinces match entries under DE in otherAreas, so a change of spelling has to be made in
 * both places.
 */
const germany: Country = {
  code: 'DE',
  language: 'de',
  prefix: '+49',
  women: ['Jana', 'Käthe', 'Anneliese', 'Heike'],
  men: ['Jürgen', 'Björn', 'Matthias', 'Lukas'],
  lastNames: ['Müller', 'Schäfer', 'Groß', 'Hoffmann', 'Freiherr von Hohenstein-Wallenberg'],
  streets: ['Hauptstraße', 'Am Markt', 'Gartenweg', 'Bahnhofstraße'],
  towns: [
    ['52062', 'Aachen', 'Nordrhein-Westfalen'],
    ['50667', 'Köln', 'Nordrhein-Westfalen'],
    ['54290', 'Trier', 'Rheinland-Pfalz'],
  ],
  companies: ['{} Maschinenbau GmbH', 'Weingut {}', 'Bäckerei {}', 'Hotel {}'],
}

/**
 * These towns have no province, so the third element is undefined and code that reads it must
 * allow for that.
 */
const france: Country = {
  code: 'FR',
  language: 'fr',
  prefix: '+33',
  women: ['Aurélie', 'Margaux', 'Hélène'],
  men: ['Étienne', 'Guillaume', 'Rémi'],
  lastNames: ['Moreau', 'Bénard', 'Le Gall', 'Rousseau'],
  streets: ['Rue Nationale', 'Boulevard Victor Hugo', 'Place du Marché'],
  towns: [
    ['59000', 'Lille'],
    ['62000', 'Arras'],
  ],
  companies: ['Cidrerie {}', 'Cave {}', 'Transports {}'],
}

/**
 * Each of these stands once in countries, so an even pick gives it one time in 17. None of their
 * towns has a province. With one street and one town, Spanish addresses all share both.
 */
const others: Country[] = [
  {
    code: 'ES',
    language: 'es',
    prefix: '+34',
    women: ['Begoña', 'Lucía'],
    men: ['Íñigo', 'Andrés'],
    lastNames: ['Núñez Ibáñez', 'García de la Fuente'],
    streets: ['Calle Mayor'],
    towns: [['46001', 'València']],
    companies: ['Naranjas {}'],
  },
  {
    code: 'PL',
    language: 'en',
    prefix: '+48',
    women: ['Małgorzata', 'Zofia'],
    men: ['Łukasz', 'Paweł'],
    lastNames: ['Wiśniewski', 'Żak'],
    streets: ['ulica Długa'],
    towns: [['31-147', 'Kraków']],
    companies: ['Meble {}'],
  },
  {
    code: 'GB',
    language: 'en',
    prefix: '+44',
    women: ['Siobhán', 'Grace'],
    men: ['Oliver', 'Rhys'],
    lastNames: ["O'Brien", 'Featherstonehaugh'],
    streets: ['High Street', 'Mill Lane'],
    towns: [['CT1 2EH', 'Canterbury']],
    companies: ['{} & Daughters Ltd', '{} Brewery'],
  },
]

/** Countries come up as often as they stand here. */
export const countries: Country[] = [
  ...(Array(6).fill(flanders) as Country[]),
  ...(Array(2).fill(wallonia) as Country[]),
  ...(Array(3).fill(netherlands) as Country[]),
  germany,
  germany,
  france,
  ...others,
]
