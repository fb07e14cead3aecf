/*
 * Draws one contact as a row that opens the contact's record when pressed. Thanks to memo it isn't
 * drawn again while its props stay the same, so a changed contact must arrive as a new object.
 */
import { memo } from 'react'
import { openRecord } from '@/core/navigation/openRecord'
import { getEntityName } from '@/core/users/entityName'
import type { Contact } from '@/records/types/people'
import { RecordRow } from '@/ui/detail/rows'
import { TableCell } from '@/ui/rows/TableCell'

/** One of a company's contacts; `position` is their function there. */
export const ContactRow = memo(function ContactRow(props: { contact: Contact; position?: string | null }) {
  const { id, first_name, last_name } = props.contact
  return (
    <RecordRow
      avatar={<TableCell.NamedAvatar id={id} firstName={first_name} lastName={last_name} />}
      name={getEntityName(props.contact)}
      note={props.position}
      onPress={() => openRecord({ type: 'contact', id })}
    />
  )
})
