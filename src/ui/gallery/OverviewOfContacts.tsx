/*
 * Shows a contact list of ten thousand generated rows under a collapsing search header, large
 * enough to make slow rendering noticeable. Typing changes the search text, which filters the
 * contacts; the result feeds both the count in the title and the list. `Collapsable` passes scroll
 * props to the `FlatList`, which is how the header can follow the scrolling.
 */
import { memo, useMemo, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { Divider } from '@/ui/bars/Divider'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import { HeaderContainer } from '@/ui/collapsable/HeaderContainer'
import { FloatingActionButton } from '@/ui/feedback/FloatingActionButton'
import { TitleBar } from '@/ui/header/TitleBar'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'

interface Contact {
  id: string
  firstName: string
  lastName: string
}

const firstNames = ['Els', 'Jan', 'Fatima', 'Lucas', 'Noor', 'Olivier', 'Sofie']
/**
 * Built once when the module loads, so the objects keep their identity between renders. Index 7
 * gives 7 % 7 = 0, so "Els Peeters 8" with id "contact-7".
 */
const contacts: Contact[] = Array.from({ length: 10_000 }, (_, index) => ({
  id: `contact-${index}`,
  firstName: firstNames[index % firstNames.length] ?? '',
  lastName: `Peeters ${index + 1}`,
}))

/**
 * Kept outside the component so that its identity is stable; a new function on each render would
 * defeat the `memo` on the rows.
 */
const nothing = () => {}

/** Ten thousand rows below a search area that folds away. */
export function OverviewOfContacts() {
  const [searchText, setSearchText] = useState('')
  // Matching is case-sensitive on the full name, and an empty text matches everything. "Peeters
  // 9999" leaves one row, "Fatima Peeters 9999".
  const found = useMemo(
    () => contacts.filter(({ firstName, lastName }) => `${firstName} ${lastName}`.includes(searchText)),
    [searchText],
  )
  return (
    <View style={styles.screen}>
      <TitleBar title={`Contacts (${found.length})`} />
      <Collapsable
        thresholdType="overview"
        renderCollapsableView={() => (
          <HeaderContainer>
            <HeaderContainer.SearchBar placeholder="Search" searchText={searchText} onChangeText={setSearchText} />
          </HeaderContainer>
        )}
        renderFAB={(style) => (
          <FloatingActionButton icon={icons.add} accessibilityLabel="Add contact" onPress={nothing} style={style} />
        )}
      >
        {(scrollProps) => (
          <FlatList
            {...scrollProps}
            data={found}
            keyExtractor={({ id }) => id}
            ItemSeparatorComponent={Divider}
            renderItem={({ item }) => <ContactRow contact={item} onPress={nothing} />}
            style={styles.list}
          />
        )}
      </Collapsable>
    </View>
  )
}

/**
 * Memoised because `renderItem` is a new function on each render. Filtering keeps the same contact
 * objects, so rows that stay in view can skip rendering.
 */
const ContactRow = memo(function ContactRow({ contact, onPress }: { contact: Contact; onPress: (id: string) => void }) {
  const { id, firstName, lastName } = contact
  return (
    <TableCell id={id} onPress={onPress}>
      <TableCell.NamedAvatar id={id} firstName={firstName} lastName={lastName} />
      <TableCell.TitleGroup>
        <TableCell.Title>
          <Body>{`${firstName} ${lastName}`}</Body>
        </TableCell.Title>
        <TableCell.Subtitle>
          <Meta>{id}</Meta>
        </TableCell.Subtitle>
      </TableCell.TitleGroup>
      <TableCell.Icon icon={icons.chevronRightSmall} />
    </TableCell>
  )
})

/**
 * Both need `flex: 1`: the list must have a bounded height to render a window of rows instead of
 * the full ten thousand.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { flex: 1, backgroundColor: Tints.neutralLightest },
})
