/*
 * Draws a company's details as a column of sections fed from the company record that the parent
 * passes in. Editing a section calls onEdit with that section's key, so the form can open at the
 * matching place. The linked contacts and the responsible user are looked up in the store by id,
 * since neither is taken from the record itself.
 */
import { useSelector } from 'react-redux'
import { getEntityName } from '@/core/users/entityName'
import { userByIdSelectorFactory } from '@/core/users/selectors'
import { ChannelsSection, MailRow } from '@/extensions/customers/ChannelsSection'
import {
  BillingSection,
  type Editable,
  LocationSection,
  RemarkSection,
  TagSection,
} from '@/extensions/customers/sections'
import { CustomFields } from '@/extensions/customFields/CustomFields'
import { LinkedContactsSection } from '@/features/companies/detail/LinkedContactsSection'
import { type CompanyFormSection, companyFormSections as sections } from '@/features/companies/formSections'
import { translate } from '@/localisation/translate'
import { shouldShowNationalIdentificationNumber } from '@/records/companies/helpers'
import type { MappedCompany } from '@/records/companies/types'
import { DetailColumnOrEmpty } from '@/ui/detail/DetailColumn'
import { DetailSection } from '@/ui/detail/DetailSection'
import { RecordRow } from '@/ui/detail/rows'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { TableCell } from '@/ui/rows/TableCell'

interface DetailsTabProps {
  company: MappedCompany
  /** Opens the form at one of its sections. */
  onEdit: (section: CompanyFormSection) => void
  /** Of the linked contacts. False where they have a tab of their own. */
  contactsLoad: LoadStatus | false
}

/**
 * Here contactsLoad is a switch as well as a status. False leaves the linked contacts out, while a
 * load that failed keeps their section, which then shows the error and a way to retry.
 */
export function DetailsTab({ company, onEdit, contactsLoad }: DetailsTabProps) {
  // Binds the section and returns the press handler, so edit(sections.REMARKS) gives a function
  // that calls onEdit(sections.REMARKS) and ignores what the press passes along.
  const edit = (section: CompanyFormSection) => () => onEdit(section)
  // Taken out because it is both the condition and the value of a row: the MailRow is made only
  // when there is an address to show.
  const { invoicing_email: invoiceMail } = company
  return (
    <DetailColumnOrEmpty>
      <ChannelsSection customer={company} onEditPress={edit(sections.CONTACT_INFO)} />
      {contactsLoad && (
        <LinkedContactsSection
          companyId={company.id}
          load={contactsLoad}
          onEditPress={edit(sections.LINKED_CONTACTS)}
        />
      )}
      <LocationSection addresses={company.addresses} onEditPress={edit(sections.LINKED_ADDRESSES)} />
      <TagSection tags={company.tags} onEditPress={edit(sections.LINKED_TAGS)} />
      <CustomFields
        context="company"
        entityId={company.id}
        customFields={company.custom_fields}
        onEditPress={edit(sections.CUSTOM_FIELDS)}
      />
      <BillingSection
        customer={company}
        identificationCountry={shouldShowNationalIdentificationNumber(company.addresses)}
        vat={company.vat_number}
        invoiceMail={invoiceMail && <MailRow label={translate('communication.invoice_mail')} email={invoiceMail} />}
        onEditPress={edit(sections.BILLING_INFO)}
      />
      <ResponsibleUserSection userId={company.responsible_user?.id} onEditPress={edit(sections.RESPONSIBLE_USER)} />
      <RemarkSection remarks={company.remarks} onEditPress={edit(sections.REMARKS)} />
    </DetailColumnOrEmpty>
  )
}

/**
 * The section is drawn without a user too, so that its edit button stays within reach for choosing
 * one. Only the row is left out.
 */
function ResponsibleUserSection({ userId, onEditPress }: Editable & { userId?: string }) {
  // The result is taken apart at once, so the selector has to return an object even when userId is
  // undefined. A missing id is what hides the row.
  const { id, first_name, last_name, avatar_url } = useSelector(userByIdSelectorFactory(userId))
  return (
    <DetailSection title={translate('communication.responsible')} onEditPress={onEditPress}>
      {id && (
        <RecordRow
          avatar={<TableCell.NamedAvatar id={id} firstName={first_name} lastName={last_name} url={avatar_url} />}
          name={getEntityName({ first_name, last_name })}
        />
      )}
    </DetailSection>
  )
}
