/*
 * Puts a contact's data in one column of sections and ties the edit press of each to a section of
 * the contact form. Nothing is loaded or kept here: the contact comes in as a prop, and only the
 * linked companies are given an id to find their own data.
 */
import { ChannelsSection } from '@/extensions/customers/ChannelsSection'
import { BillingSection, LocationSection, RemarkSection, TagSection } from '@/extensions/customers/sections'
import { CustomFields } from '@/extensions/customFields/CustomFields'
import { LinkedCompanies } from '@/features/contacts/detail/LinkedCompanies'
import { PersonalSection } from '@/features/contacts/detail/PersonalSection'
import { contactFormSections as sections, type ContactFormSection } from '@/features/contacts/formSections'
import { shouldShowNationalIdentificationNumber } from '@/records/contacts/helpers'
import type { MappedContact } from '@/records/contacts/types'
import { DetailColumn } from '@/ui/detail/DetailColumn'

interface DetailsTabProps {
  contact: MappedContact
  /** Opens the form at one of its sections. */
  onEdit: (section: ContactFormSection) => void
}

export function DetailsTab({ contact, onEdit }: DetailsTabProps) {
  // Runs during render and returns the handler for later. For the remarks,
  // `edit(sections.REMARKS)` makes a function that calls `onEdit` with that section when pressed.
  // The handler takes no parameters, so a press event goes no further.
  const edit = (section: ContactFormSection) => () => onEdit(section)
  // The billing section takes the helper's result for the current addresses, whereas the form
  // passes the function itself to its identification field.
  return (
    <DetailColumn>
      <ChannelsSection customer={contact} mobile={contact.mobile} onEditPress={edit(sections.CONTACT_INFO)} />
      <CustomFields
        context="contact"
        entityId={contact.id}
        customFields={contact.custom_fields}
        onEditPress={edit(sections.CUSTOM_FIELDS)}
      />
      <LinkedCompanies contactId={contact.id} onEditPress={edit(sections.LINKED_COMPANIES)} />
      <LocationSection addresses={contact.addresses} onEditPress={edit(sections.LINKED_ADDRESSES)} />
      <TagSection tags={contact.tags} onEditPress={edit(sections.LINKED_TAGS)} />
      <BillingSection
        customer={contact}
        identificationCountry={shouldShowNationalIdentificationNumber(contact.addresses)}
        onEditPress={edit(sections.FINANCIAL_INFO)}
      />
      <PersonalSection contact={contact} onEditPress={edit(sections.PERSONAL_INFO)} />
      <RemarkSection remarks={contact.remarks} onEditPress={edit(sections.REMARKS)} />
    </DetailColumn>
  )
}
