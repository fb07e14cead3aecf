/** People, companies, towns and streets of the countries in which the sample company's customers live. */
export interface Country {
  /**
   * Goes into every address of the country's customers, and with the province makes the key that
   * `place` looks up, such as BE-Antwerp. Flanders and Wallonia share BE, so the code doesn't tell
   * entries apart. BE also turns on bank accounts, and NL national identification numbers.
   */
  code: string
  /**
   * What about nine in ten customers of the entry get as their language; the others get null. It
   * needn't be the language of the names: the Polish and Swedish entries have en.
   */
  language: string
  /** How many contacts live there. */
  contacts: number
  /** Patterns in which each # is a digit. Where a country keeps numbers for films, they are used: nobody answers. */
  mobile: string
  /**
   * Same kind of pattern as `mobile`. Companies use it for their fax as well as their phone.
   */
  phone: string
  /**
   * Each # becomes a digit here too. In a number that starts with BE, the last two digits are then
   * replaced by check digits: BE0123456789 keeps 01234567, whose remainder by 97 is 48, and ends
   * in 97 - 48 = 49, so it becomes BE0123456749. A Belgian pattern must therefore stay twelve
   * characters long.
   */
  vat: string
  /**
   * First names. One draw in `addContact` chooses between this list and `men`, and the same draw
   * settles the gender and the picture, so a name must stand in the list that suits it.
   */
  women: string[]
  men: string[]
  /**
   * Shared by women and men. They also end up in mail addresses and websites by way of `slug`, so
   * a letter that doesn't split into a base letter and an accent needs its own replacement there.
   */
  lastNames: string[]
  /**
   * Without house numbers: `place` puts one from 1 to 240 behind the name, in every country alike.
   */
  streets: string[]
  /** Postal code, town, and the province where the service knows it. */
  towns: [string, string, string?][]
  /**
   * Unlike the other lists, this one isn't drawn from: each name becomes one company, so its
   * length is the number of companies of the entry.
   */
  companies: string[]
}

/**
 * Splits at commas and at line breaks, so a list may run over several lines but no name can hold a
 * comma. The comma at the end of a line leaves an empty part, which becomes an empty array and
 * vanishes in `flatMap`: 'An, Lies,' followed by a new line with 'Noor' gives An, Lies and Noor.
 */
const listed = (text: string) => text.split(/[,\n]/).flatMap((part) => part.trim() || [])

/**
 * Belgium is split in two by language, and this is the Dutch-speaking entry. The provinces are
 * parts of lookup keys, such as BE-East Flanders: a spelling that has no match in the store's
 * areas leaves the address without a province.
 */
const flanders: Country = {
  code: 'BE',
  language: 'nl',
  contacts: 57,
  mobile: '+32 47# ## ## ##',
  phone: '+32 9 2## ## ##',
  vat: 'BE0#########',
  women: listed(`An, Lies, Noor, Katrien, Griet, Fleur, Marie-Claire, Hanne, Saskia, Jozefien, Yasmina, Lotte, Veerle,
    Tine, Ayşe`),
  men: listed(`Jan, Wout, Pieter, Koen, Bart, Joris, Stijn, Lowie, Karim, Dirk, Jean-Pierre, Seppe, Gunther, Raf,
    Mohamed`),
  lastNames: listed(`Peeters, Janssens, Maes, De Smet, Van den Broeck, Claes, Wouters, Vandenberghe, D'Hondt, Aerts,
    Baert, Coppens, De Backer, Declercq, Goethals, Hermans, Jacobs, Lemmens, Mertens, Naessens, Pauwels, Segers,
    Thijs, Van Damme, Verhulst, Willems, Öztürk, El Khattabi, Van Nieuwenhuyse-Vandercruyssen`),
  streets: listed('Kerkstraat, Stationsstraat, Molenweg, Gentsesteenweg, Lindelaan, Korenmarkt, Oude Baan, Veldeken'),
  towns: [
    ['9000', 'Gent', 'East Flanders'],
    ['2000', 'Antwerpen', 'Antwerp'],
    ['8000', 'Brugge', 'West Flanders'],
    ['3000', 'Leuven', 'Flemish Brabant'],
    ['3500', 'Hasselt', 'Limburg'],
    ['9300', 'Aalst', 'East Flanders'],
    ['8400', 'Oostende', 'West Flanders'],
    ['2800', 'Mechelen', 'Antwerp'],
  ],
  companies: listed(`3 Eiken Vastgoed, Aannemingen Van Hoof, Academie voor Podiumkunsten, Apotheek De Linde,
    Advocatenkantoor Wouters Peeters Janssens & Vandenberghe, Atelier Goudvink, Bakkerij Korenbloem,
    B&B Het Oude Postkantoor, Bloemen Margriet, Boekhandel De Leesgans, Brouwerij Driesprong, Camping Duinzicht,
    Chocolaterie Van Acker, Dansschool Pirouette, Dierenartsenpraktijk Het Hoefijzer, Drukkerij Maes & Zonen,
    Fietsen Goossens, Frituur Het Hoekske, Garage De Smet, Hoeve Ter Wilgen, IJssalon Venezia,
    Jeugdherberg De Zilverreiger, Kapsalon Knip & Co, Kinderopvang De Bijtjes, Koffiebranderij Mokkapot,
    Magazijnen Verstraete, Meubelmakerij Eik & Es, Notariaat Claes, Optiek Helder, Rijschool Groen Licht,
    Rusthuis Avondster, Schrijnwerkerij De Houtkrul, Slagerij Verbeke, Sporthal De Blauwe Steen,
    Tandartspraktijk Molenstraat, Textielatelier Draad, Tuincentrum Het Groene Hart, Vishandel De Noordzee,
    Wasserij Sneeuwwit, Wielerclub De Vrije Trappers vzw, Zagerij Vermeiren, Zwembad De Dolfijn`),
}

/**
 * Has the same code as Flanders, so its customers get the same treatment for VAT check digits,
 * bank accounts and province keys. Language, names and telephone patterns are what differ.
 */
const wallonia: Country = {
  code: 'BE',
  language: 'fr',
  contacts: 18,
  mobile: '+32 49# ## ## ##',
  phone: '+32 81 2# ## ##',
  vat: 'BE0#########',
  women: listed('Chloé, Amélie, Françoise, Inès, Léa, Maïté, Salomé'),
  men: listed('Benoît, Théo, Jérôme, François, Luc, Loïc, Anselme'),
  lastNames: listed(`Dubois, Lambert, Lefèvre, Noël, Delacroix-Vandermeulen, Gérard, Collignon, Wauthier, Hubert,
    Lejeune`),
  streets: listed("Rue de la Station, Avenue des Tilleuls, Rue de l'Église, Chaussée de Namur"),
  towns: [
    ['5000', 'Namur', 'Namur'],
    ['4000', 'Liège', 'Liège'],
    ['1000', 'Bruxelles', 'Brussels'],
    ['7000', 'Mons', 'Hainaut'],
  ],
  companies: listed(`Boulangerie Au Pain Doré, Brasserie du Vieux Moulin, Carrières Dubois SA,
    Clinique vétérinaire Saint-Roch, Domaine des Trois Chênes, École communale des Tilleuls, Fromagerie du Condroz,
    Garage Delacroix, Gîte La Grange aux Étoiles, Imprimerie Noël, Librairie Plume et Papier,
    Menuiserie Lambert & Fils, Pharmacie de la Citadelle, Théâtre de la Marionnette`),
}

/**
 * Limburg is a province here and in Flanders; the code in front keeps the keys NL-Limburg and
 * BE-Limburg apart. The B01 at the end of the VAT pattern holds no #, so it stays as it is, and
 * check digits are computed for Belgian numbers only.
 */
const netherlands: Country = {
  code: 'NL',
  language: 'nl',
  contacts: 27,
  mobile: '+31 6 1### ####',
  phone: '+31 30 2## ####',
  vat: 'NL#########B01',
  women: listed('Sanne, Femke, Anouk, Maartje, Willemijn, Fenna, Roos, Shanti'),
  men: listed('Daan, Sjoerd, Jeroen, Thijs, Bram, Wiebe, Ruben, Jan Willem'),
  lastNames: listed(`de Vries, van der Meer, Bakker, Visser, van Dijk, Hoekstra, Smit, Kuipers, van 't Hof, Dekker,
    Postma`),
  streets: listed('Dorpsstraat, Prinsengracht, Julianalaan, Havenkade, Nieuwe Markt'),
  towns: [
    ['3511 AB', 'Utrecht', 'Utrecht'],
    ['4811 CD', 'Breda', 'Noord-Brabant'],
    ['6211 EK', 'Maastricht', 'Limburg'],
    ['8911 KM', 'Leeuwarden', 'Friesland'],
  ],
  companies:
    listed(`Architectenbureau Lijn 8, Bakkerij Zoet & Zout, Basisschool De Regenboog, Bouwbedrijf Hoekstra B.V.,
    Brouwerij Het Vat, Camping De Zandkuil, Fysiotherapie De Veer, Hotel De Gouden Karper, Huisartsenpraktijk Singel,
    Installatiebureau Visser, Jachthaven De Windvaan, Kaasmakerij Gouden Wiel, Kringloop Tweede Leven,
    Kwekerij Zonneroos, Manege Stal Hoefslag, Museum Het Pakhuis, Rederij De Meeuw, Scheepswerf Van der Meer,
    Transportbedrijf De Vries, Zuivelboerderij Vier Seizoenen`),
}

/**
 * The mobile pattern leaves two digits free, which makes 100 numbers at most, so two contacts may
 * share one. The digits before them must stay, or the numbers leave the range that was chosen. In
 * mail addresses Groß becomes gross and Schäfer becomes schafer.
 */
const germany: Country = {
  code: 'DE',
  language: 'de',
  contacts: 15,
  mobile: '+49 171 39200##',
  phone: '+49 221 4710###',
  vat: 'DE#########',
  women: listed('Jana, Käthe, Anneliese, Heike, Ulrike'),
  men: listed('Jürgen, Björn, Matthias, Lukas, Götz'),
  lastNames: listed('Müller, Schäfer, Groß, Hoffmann, Freiherr von Hohenstein-Wallenberg, Krüger, Weiß'),
  streets: listed('Hauptstraße, Am Markt, Gartenweg, Bahnhofstraße'),
  towns: [
    ['52062', 'Aachen', 'Nordrhein-Westfalen'],
    ['50667', 'Köln', 'Nordrhein-Westfalen'],
    ['54290', 'Trier', 'Rheinland-Pfalz'],
  ],
  companies: listed(`Autohaus Müller & Söhne, Bäckerei Sonnenschein, Brauhaus Drei Linden, Buchhandlung Lesezeichen,
    Gärtnerei Grünfink, Hoffmann Maschinenbau GmbH, Hotel Zum Goldenen Hirschen, Kindertagesstätte Löwenzahn,
    Molkerei Talblick eG, Tischlerei Krüger, Weingut Schäfer-Groß, Zahnarztpraxis Dr. Weiß,
    Vereinigte Werkstätten für Präzisionsmechanik und Gerätebau Hohenstein GmbH & Co. KG`),
}

/**
 * Only the last four digits of the telephone patterns vary. More # signs would reach numbers
 * outside the fixed range, which may belong to somebody.
 */
const france: Country = {
  code: 'FR',
  language: 'fr',
  contacts: 12,
  mobile: '+33 6 39 98 ## ##',
  phone: '+33 3 53 01 ## ##',
  vat: 'FR###########',
  women: listed('Aurélie, Margaux, Hélène, Noémie'),
  men: listed('Étienne, Guillaume, Rémi, Gaël'),
  lastNames: listed('Moreau, Bénard, Le Gall, Rousseau, Faure, Deschamps'),
  streets: listed('Rue Nationale, Boulevard Victor Hugo, Place du Marché'),
  towns: [
    ['59000', 'Lille', 'Hauts-de-France'],
    ['62000', 'Arras', 'Hauts-de-France'],
    ['35000', 'Rennes', 'Bretagne'],
  ],
  companies: listed(`Ateliers Bénard, Cave des Deux Rivières, Cidrerie Le Gall, Clinique des Peupliers,
    Crêperie du Vieux Port, Fleurs d'Hélène, Garage du Beffroi, Hôtel de la Gare, Maison Rousseau Traiteur,
    Transports Moreau`),
}

/**
 * The towns have no third element, so the area is undefined in `place`, and a lookup that finds
 * nothing leaves the province null. The apostrophe in O'Brien turns into a hyphen in mail
 * addresses: o-brien.
 */
const britain: Country = {
  code: 'GB',
  language: 'en',
  contacts: 7,
  mobile: '+44 7700 900###',
  phone: '+44 1632 960###',
  vat: 'GB#########',
  women: listed('Siobhán, Grace, Priya'),
  men: listed('Oliver, Rhys, Desmond'),
  lastNames: listed("O'Brien, Featherstonehaugh, Patel, Whitlock"),
  streets: listed('High Street, Mill Lane'),
  towns: [
    ['CT1 2EH', 'Canterbury'],
    ['YO1 7HH', 'York'],
  ],
  companies: listed(`Featherstone & Daughters Ltd, Greenfinch Nursery School, Harbour View Guest House,
    Mill Lane Brewery, O'Brien Joinery, The Crooked Spire Bookshop, Whitlock Cycle Works`),
}

/**
 * With a single town, every address has the same postal code and only street and house number
 * differ. Surnames of several words are joined by hyphens in mail addresses, as in nunez-ibanez.
 */
const spain: Country = {
  code: 'ES',
  language: 'es',
  contacts: 5,
  mobile: '+34 6## ### ###',
  phone: '+34 96 3## ## ##',
  vat: 'ESB########',
  women: listed('Begoña, Lucía'),
  men: listed('Íñigo, Andrés'),
  lastNames: listed('Núñez Ibáñez, García de la Fuente, Peña'),
  streets: listed('Calle Mayor, Avenida del Puerto'),
  towns: [['46001', 'València', 'Comunitat Valenciana']],
  companies: listed(`Bodega Núñez Ibáñez, Hostal El Olivar, Naranjas La Huerta, Panadería Santa Lucía,
    Taller Mecánico García`),
}

/**
 * The town goes without a province, as in Britain. Language en is what these customers get in
 * their records, whatever their names suggest.
 */
const poland: Country = {
  code: 'PL',
  language: 'en',
  contacts: 3,
  mobile: '+48 5## ### ###',
  phone: '+48 12 4## ## ##',
  vat: 'PL##########',
  women: listed('Małgorzata, Zofia'),
  men: listed('Łukasz, Paweł'),
  lastNames: listed('Nowak, Żak, Dąbek'),
  streets: listed('ulica Długa, ulica Szewska'),
  towns: [['31-147', 'Kraków']],
  companies: listed(`Hotel Pod Złotą Kaczką, Meble Wiśniewski, Ogrodnictwo Słonecznik, Piekarnia Żak,
    Warsztat Dąbek`),
}

/**
 * Two first names for each gender and three surnames make twelve full names for three contacts.
 * Keep such room when raising `contacts`, since `addContact` asks for a name that hasn't been seen
 * yet.
 */
const italy: Country = {
  code: 'IT',
  language: 'it',
  contacts: 3,
  mobile: '+39 34# ### ####',
  phone: '+39 055 2## ####',
  vat: 'IT###########',
  women: listed('Chiara, Immacolata'),
  men: listed('Niccolò, Dario'),
  lastNames: listed('Conti, De Santis, Bellucci'),
  streets: listed('Via Roma, Piazza Garibaldi'),
  towns: [['50122', 'Firenze', 'Toscana']],
  companies:
    listed(`Albergo Bellavista, Ceramiche Santa Caterina, Officina Meccanica Conti, Oleificio Fratelli De Santis,
    Trattoria Da Ninì`),
}

/**
 * The letters with rings and dots split into a base letter and a mark, so `slug` makes akerlund of
 * Åkerlund without a rule of its own. The 01 at the end of the VAT pattern is fixed.
 */
const sweden: Country = {
  code: 'SE',
  language: 'en',
  contacts: 3,
  mobile: '+46 70 174 06 ##',
  phone: '+46 31 390 06 ##',
  vat: 'SE##########01',
  women: listed('Åsa, Linnéa'),
  men: listed('Örjan, Nils'),
  lastNames: listed('Åkerlund, Sjöström, Lindqvist'),
  streets: listed('Storgatan, Hamngatan'),
  towns: [['411 06', 'Göteborg']],
  companies: listed('Hamnens Fisk & Skaldjur, Snickeri Åkerlund, Ångbageriet'),
}

/**
 * An entry counts only once it stands here. The order is that in which companies and contacts are
 * made, so it also settles their running numbers and which random draws fall to whom: moving an
 * entry changes the data of those after it.
 */
export const countries = [
  ...[flanders, wallonia, netherlands, germany, france],
  ...[britain, spain, poland, italy, sweden],
]
