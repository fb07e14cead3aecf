/*
 * Turns a contact's personal data into pairs of label and value, grouped by line, and draws the
 * pairs that have a value. The birthdate and the language are made readable while the lines are
 * put together, before the empty values are dropped.
 */
import { StyleSheet, View } from 'react-native'
import type { Editable } from '@/extensions/customers/sections'
import { languageName } from '@/features/contacts/languages'
import type { TranslationKey } from '@/localisation/catalogue'
import { apiDateToDate, dateToLongDateString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { Contact } from '@/records/types/people'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow } from '@/ui/detail/rows'

/**
 * The label is a key that is translated on drawing. It is also the React key of its cell, so it
 * must be unique within a line.
 */
type Cell = readonly [label: TranslationKey, value: string | null | undefined]

/** Two values a line. One whose neighbour is missing has the line to itself. */
export function PersonalSection({ contact, onEditPress }: Editable & { contact: Contact }) {
  const { first_name, last_name, birthdate, gender, language } = contact
  // The `&&` keeps a missing date or language away from the formatting functions; the empty value
  // itself passes through and is dropped below.
  const lines: readonly (readonly Cell[])[] = [
    [
      ['communication.first_name', first_name],
      ['communication.last_name', last_name],
    ],
    [
      ['communication.date_of_birth', birthdate && dateToLongDateString(apiDateToDate(birthdate))],
      ['communication.gender', gender],
    ],
    [['communication.language', language && languageName(language)]],
  ]
  return (
    <DetailSection title={translate('communication.personal_information')} onEditPress={onEditPress}>
      {lines.map((line, place) => {
        // Null, undefined and an empty string all drop out here. A line that loses both values is
        // not drawn at all.
        const cells = line.filter(([, value]) => value)
        return cells.length === 0 ? null : (
          <View key={place} style={styles.line}>
            {cells.map(([label, value]) => (
              <DetailRow key={label} label={translate(label)} value={value} style={styles.cell} />
            ))}
          </View>
        )
      })}
    </DetailSection>
  )
}

/**
 * Equal flex gives two cells half the width each, and a single cell all of it.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  cell: { flex: 1 },
})
