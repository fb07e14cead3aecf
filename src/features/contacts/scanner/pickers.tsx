/*
 * Offers the contacts or companies that the store holds in a searchable list, and hands the chosen
 * one to the screen's onSelect. Both screens pass their items to one picker, which filters them by
 * the name it shows. The companies are also requested, so their picker can show loading, an error
 * and a retry.
 */
import { useMemo, useState } from 'react'
import { useSelector } from 'react-redux'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import { PickerRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import { holdsText } from '@/pickers/holdsText'
import { actionCreators as companies } from '@/records/companies/actions'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { selectApiCompanies, selectApiContacts } from './selectors'

/**
 * Taken from getEntityName, so an item fits the picker exactly when its name can be made.
 */
type Named = Parameters<typeof getEntityName>[0]

interface StoredPickerProps<Item> {
  title: string
  items: readonly Item[]
  onSelect: (item: Item) => void
  load?: LoadStatus
}

/**
 * Stands outside the component, so it stays the same function from render to render.
 */
const renderItem = (item: Named) => <PickerRow title={getEntityName(item)} />

/** Searches on the phone, among what the store holds. */
function StoredPicker<Item extends Named>({ title, items, onSelect, load }: StoredPickerProps<Item>) {
  const [term, setTerm] = useState('')
  const data = useMemo(() => items.filter((item) => !term || holdsText(getEntityName(item), term)), [items, term])
  // Loading shows only while the list is empty: with three stored companies and a request pending,
  // those three are offered at once. Without load there is no status at all.
  const status = load && { isLoading: load.isPending && data.length === 0, error: load.error, onRetry: load.retry }
  return (
    <SingleSelect<Item>
      title={title}
      tabs={{ stored: { ...status, data, renderItem, onSearch: setTerm } }}
      onSelect={(item) => item && onSelect(item)}
    />
  )
}

export function SimilarContactsSelectionModal({ onSelect }: ScreenProps<typeof ROUTES.MODALS_SIMILAR_CONTACTS_SELECT>) {
  const items = useSelector(selectApiContacts)
  return <StoredPicker title={translate('contact.pick_a_contact')} items={items} onSelect={onSelect} />
}

export function LinkCompaniesSelectionModal({ onSelect }: ScreenProps<typeof ROUTES.MODALS_COMPANIES_LINK>) {
  const items = useSelector(selectApiCompanies)
  // They were asked for a step ago, but only a request of its own lets the picker tell a failure from "none".
  const load = useLoad(companies.fetchCompanies, {}, { once: true })
  return <StoredPicker title={translate('company.pick_a_company')} items={items} onSelect={onSelect} load={load} />
}
