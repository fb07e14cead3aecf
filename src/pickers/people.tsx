import { getEntityName } from '@/core/users/entityName'
import { PickerRow, Tick } from '@/pickers/generic/rows'
import type { Names, Person } from '@/pickers/params'
import { TableCell } from '@/ui/rows/TableCell'

/** A user may carry a `name` beside its parts. */
export const fullName = ({ name, first_name, last_name }: Names) =>
  getEntityName({ first_name, last_name }) || getEntityName({ name })

/** How a row shows a contact or a colleague. Where only a whole name is known, its first two words give the initials. */
export function personLook(person: Partial<Person>) {
  const [firstWord, secondWord] = (person.name ?? '').split(' ')
  const hasParts = Boolean(person.first_name || person.last_name)
  return {
    title: fullName(person),
    avatar: (
      <TableCell.NamedAvatar
        id={person.id}
        firstName={hasParts ? person.first_name : firstWord}
        lastName={hasParts ? person.last_name : secondWord}
        url={person.avatar_url}
      />
    ),
  }
}

export const renderPerson = (person: Person) => <PickerRow {...personLook(person)} />

const withTick = (tick: Parameters<typeof Tick>[0]) => (person: Person) => (
  <PickerRow {...personLook(person)}>
    <Tick {...tick} />
  </PickerRow>
)

/** The three looks of a person in a multiple choice. */
export const renderUnticked = withTick({})
export const tickedPeople = {
  renderSelectedItem: withTick({ checked: true }),
  renderDisabledItem: withTick({ checked: true, disabled: true }),
}
