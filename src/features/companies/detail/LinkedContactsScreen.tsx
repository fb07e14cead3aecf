/*
 * Shows the linked contacts of a company page by page. The screen draws what useLinkedContacts
 * returns: the contacts in the store, with handlers that ask for the next page or for the first
 * one again. The page asked for is local state, while the current page and whether the end was
 * reached are read from the store.
 */
import { useState } from 'react'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { ContactRow } from '@/features/companies/detail/ContactRow'
import { companyByIdSelectorFactory } from '@/records/companies/selectors'
import { actionCreators } from '@/records/contacts/actions'
import {
  contactsByCompanyIdPageSelectorFactory,
  contactsByCompanyIdSelectorFactory,
  hasReachedFinalContactsByCompanyIdPageSelectorFactory,
} from '@/records/contacts/selectors'
import { DetailHeader } from '@/ui/detail/DetailHeader'
import { EmptyViewContacts } from '@/ui/feedback/emptyViews'
import { Frame } from '@/ui/frame/Frame'
import { useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useShowing } from '@/ui/kit/useShowing'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { wholeList } from '@/ui/pagedList/wholeList'
import { SectionDivider } from '@/ui/sections/SectionDivider'

export function LinkedContactsScreen({ companyId }: ScreenProps<typeof ROUTES.MENU_COMPANIES_LINKED_CONTACTS>) {
  const company = useSelectorFor(companyByIdSelectorFactory, companyId)
  return (
    <Frame kind="detail" header={<DetailHeader title={company?.name} subtitle="Linked contacts" />}>
      <PagedSectionList
        {...useLinkedContacts(companyId)}
        ignoresTabletMode
        header={<SectionDivider />}
        renderRow={(contact, place) => (
          <SectionRow {...place}>
            <ContactRow contact={contact} />
          </SectionRow>
        )}
        empty={<EmptyViewContacts />}
      />
    </Frame>
  )
}

/**
 * The company's detail has loaded the first page, with which each later showing starts anew. Only pages that came count,
 * so a failed one is asked again.
 */
function useLinkedContacts(companyId: string) {
  const contacts = useSelectorFor(contactsByCompanyIdSelectorFactory, companyId)
  const currentPage = useSelectorFor(contactsByCompanyIdPageSelectorFactory, companyId)
  const isComplete = useSelectorFor(hasReachedFinalContactsByCompanyIdPageSelectorFactory, companyId)
  // Undefined until this screen asks for a page itself. The load is skipped for as long.
  const [asked, setAsked] = useState<number>()
  const showing = useShowing()
  const [lastShowing, setLastShowing] = useState(showing)
  // Setting state while drawing makes React draw again at once, without an effect. lastShowing has
  // to follow, or the condition would stay true and loop. Both start out equal, so the first
  // showing asks for nothing.
  if (showing !== lastShowing) {
    setLastShowing(showing)
    setAsked(1)
  }
  const page = { size: PAGE_SIZE, number: asked ?? 1 }
  const load = useLoad(actionCreators.fetchLinkedContacts, { companyId, page }, { skip: !asked })
  // Setting the same number again would change no state and so send nothing. A second refresh in a
  // row asks for page 1 while asked is already 1, and therefore goes through retry.
  const ask = (number: number) => (number === asked ? load.retry() : setAsked(number))
  // Counts as loaded from the start, because the store's contacts can be shown before this hook
  // has asked for a page.
  return {
    ...wholeList({ ...load, hasLoaded: true }, contacts),
    mayHaveMore: !isComplete,
    onEndReached: () => {
      // With currentPage at 2 this asks for page 3. After an error, reaching the end sends
      // nothing, so a failing page isn't requested over and over while the user scrolls.
      if (!isComplete && !load.isPending && !load.error) ask(currentPage + 1)
    },
    onRefresh: () => ask(1),
  }
}
