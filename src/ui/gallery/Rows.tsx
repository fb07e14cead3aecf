/*
 * Shows `TableCell` composed from its parts in many ways: as a person, a company, a label with a
 * value, an input, a choice and a tile, followed by chips and avatars. The cell supplies the row
 * and the children decide what is in it, so the samples differ mainly in which parts they nest and
 * in what order. One boolean is kept in state, for the choice row; the rest is fixed.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { icons } from '@/common/assets/images'
import { Avatar } from '@/ui/avatars/Avatar'
import { NamedAvatar } from '@/ui/avatars/NamedAvatar'
import { Divider } from '@/ui/bars/Divider'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { Label } from '@/ui/labels/ChipLabel'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { TableCell } from '@/ui/rows/TableCell'
import { Checkbox } from '@/ui/selectors/Checkbox'
import { Body, Meta } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'
import { Example } from './Example'

/**
 * Rows are given this handler to show the pressable variant. The label and input rows leave
 * `onPress` out and put a button inside the row instead.
 */
const nothing = () => {}
/**
 * Id, first name and last name, in that order. The names cover awkward input for initials and
 * layout: lower case, a last name of two words, spaces around a name with an empty last name, and
 * letters outside ASCII. `as const` makes these fixed tuples, so destructuring yields strings
 * without undefined. The ids also serve as React keys and must be unique.
 */
const people = [
  ['polygenelubricants', 'Els', 'Peeters'],
  ['abcdefg', 'anna', 'de Vries'],
  ['abc', ' Jan ', ''],
  ['q', 'Ömer', 'Yılmaz'],
] as const

/**
 * The title text joins both names with a space and does not trim: ' Jan ' with an empty last name
 * becomes ' Jan ' plus one more space at the end. `NamedAvatar` gets the names separately and
 * unaltered, so its handling of such input can be compared with the text next to it.
 */
export function Rows() {
  // The row owns this choice. Pressing the row flips the value, which goes to both the cell and
  // the checkbox inside it; the checkbox has no `onChange` of its own here, so it merely mirrors
  // the state. Passing the value to just one of them would let the row and its box disagree.
  const [isChosen, setIsChosen] = useState(true)
  // The avatars use the ids 'a' to 'e' twice, first with the company type and then without a type,
  // so the same id can be compared in both looks. The keys may repeat because they need to be
  // unique within one mapped list only. Two samples also pass a `url`: one next to an id and type,
  // the other with a name but no id, to show what is drawn for a picture address in either case.
  // The chips differ in the same way: the first has no `onDelete`, and the last has a text long
  // enough to test the width.
  return (
    <>
      <Example name="List rows">
        {people.map(([id, firstName, lastName]) => (
          <View key={id}>
            <TableCell id={id} onPress={nothing}>
              <TableCell.NamedAvatar id={id} firstName={firstName} lastName={lastName} />
              <TableCell.TitleGroup>
                <TableCell.Title>
                  <Body>{`${firstName} ${lastName}`}</Body>
                </TableCell.Title>
                <TableCell.Subtitle>
                  <Meta>Purchasing, Van Damme & Zonen Schilderwerken en Decoratie BV</Meta>
                </TableCell.Subtitle>
              </TableCell.TitleGroup>
              <TableCell.Icon icon={icons.chevronRightSmall} />
            </TableCell>
            <Divider />
          </View>
        ))}
        <TableCell id="c1" onPress={nothing}>
          <TableCell.Avatar id="c1" type="company" />
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Body>Van Damme & Zonen</Body>
            </TableCell.Title>
          </TableCell.TitleGroup>
          <StatusLabel text="overdue" type="ruby" light />
          <TableCell.Icon icon={icons.chevronRightSmall} />
        </TableCell>
        <Divider />
        <TableCell>
          <TableCell.Icon icon={icons.userFilled} />
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Meta>Label above a value</Meta>
            </TableCell.Title>
            <TableCell.Subtitle>
              <Body>Value</Body>
            </TableCell.Subtitle>
          </TableCell.TitleGroup>
          <ActionButton icon={icons.edit} accessibilityLabel="Edit" onPress={nothing} />
        </TableCell>
        <Divider wide />
        <TableCell>
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Meta>First name *</Meta>
            </TableCell.Title>
            <TableCell.Subtitle>
              <TableCell.TextInput defaultValue="Els" accessibilityLabel="First name" />
            </TableCell.Subtitle>
          </TableCell.TitleGroup>
          <TableCell.Button onPress={nothing}>
            <Meta>Clear</Meta>
          </TableCell.Button>
          <TableCell.Checkbox checked accessibilityLabel="Chosen" />
        </TableCell>
        <Divider wide light />
        <TableCell id="choice" checked={isChosen} onPress={() => setIsChosen(!isChosen)}>
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Body>A choice that the row takes</Body>
            </TableCell.Title>
          </TableCell.TitleGroup>
          <Checkbox checked={isChosen} style={{ marginRight: 8 }} />
        </TableCell>
      </Example>
      <Example name="Tile" row>
        <TableCell grid id="tile" onPress={nothing} style={{ width: 110 }}>
          <TableCell.Icon icon={icons.addContact} color={Tints.mint} />
          <TableCell.Title>
            <Body>Contact</Body>
          </TableCell.Title>
        </TableCell>
      </Example>
      <Example name="Chips" row>
        <TableCell.Label>VIP</TableCell.Label>
        <Label onDelete={nothing}>Painter</Label>
        <Label onDelete={nothing}>Interested in a quotation for the whole building next year</Label>
      </Example>
      <Example name="Avatars" row>
        {['a', 'b', 'c', 'd', 'e'].map((id) => (
          <Avatar key={id} id={id} type="company" />
        ))}
        {['a', 'b', 'c', 'd', 'e'].map((id) => (
          <Avatar key={id} id={id} />
        ))}
        <Avatar type="generic" />
        <Avatar url="/missing.png" id="a" type="company" />
        <NamedAvatar firstName="Els" lastName="Peeters" id="q" />
        <NamedAvatar firstName="Els" lastName="Peeters" id="q" small />
        <NamedAvatar firstName="Els" lastName="Peeters" id="abc" title="Els Peeters" />
        <NamedAvatar firstName="Els" lastName="Peeters" url="/missing.png" />
      </Example>
    </>
  )
}
