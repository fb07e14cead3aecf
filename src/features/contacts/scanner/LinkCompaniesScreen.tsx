/*
 * Asks which company the scanned person belongs to, and turns the answer into one of three saving
 * actions: link to a company, add a new one, or skip. The scan state in the store supplies the
 * name and the search results, and Step draws them. Answers go through useChoose, while searching
 * again and opening the picker don't save and so bypass it.
 */
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { type AnalyticsSource, SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { Avatar } from '@/ui/avatars/Avatar'
import { actionCreators } from './actions'
import { ChoiceCard } from './ChoiceCard'
import { selectBusinessCardScanner, selectSimilarCompanies } from './selectors'
import { Step, useChoose } from './Step'

const source = SOURCES.BCS.COMPANY_ACTION_SCREEN

/** Which company does the card's person work for? Every answer saves the card. */
export function LinkCompanies() {
  const dispatch = useDispatch()
  const choose = useChoose()
  const scan = useSelector(selectBusinessCardScanner)
  const similarCompanies = useSelector(selectSimilarCompanies)
  const { companyName, isFetchingSimilarCompanies: isPending } = scan
  // Without a name there was nothing to search for, and nothing to try again.
  const error = companyName ? scan.similarCompaniesError : null
  // True only after a search that ended without error and found nothing. While it runs or after it
  // failed, an empty list proves nothing.
  const isUnknown = !isPending && !error && similarCompanies.length === 0

  // The save and its event go into one choose call, so a press that is refused isn't counted
  // either. The source is a parameter because the picker's answers are counted apart from those on
  // the cards.
  const link = (companyId: string, from: AnalyticsSource) =>
    choose(actionCreators.linkBusinessCardToExistingCompany({ companyId }), track(EVENTS.BCS.LINKED_TO_COMPANY, from))

  // Shown in one place at a time. With the name "Mill" and no matches it is a card; with two
  // matches, or after a failed search, it is the button in the bottom bar. Without a name it isn't
  // offered.
  const add = {
    text: translate('company.add_new_company'),
    onPress: () => choose(actionCreators.saveBusinessCardAsNewCompany(), track(EVENTS.COMPANY.ADDED, source)),
  }

  const skip = () =>
    choose(actionCreators.saveBusinessCardWithoutCompany(), track(EVENTS.BCS.SKIP_COMPANY_LINK, source))

  function pick() {
    // The picker only returns an id. Saving stays here, in the same link function that the cards
    // use.
    navigationService.open({
      routeName: ROUTES.MODALS_COMPANIES_LINK,
      params: { onSelect: ({ id }) => link(id, SOURCES.BCS.COMPANY_SEARCH_SCREEN) },
    })
    dispatch(track(EVENTS.BCS.SEARCH_SIMILAR_COMPANY, source))
  }

  return (
    <Step
      search={{ isPending, error, retry: () => dispatch(actionCreators.fetchSimilarCompanies(companyName)) }}
      message={translate(isUnknown ? 'company.no_existing_companies' : 'company.scanned_existing_company')}
      pick={{ text: translate('company.search_for_company'), onPress: pick }}
      add={companyName && (error || similarCompanies.length > 0) ? add : undefined}
      skip={{ text: translate('card_scanner.skip'), onPress: skip }}
    >
      {companyName && isUnknown ? <ChoiceCard title={companyName} {...add} /> : null}
      {similarCompanies.map(({ id, name, address }) => (
        <ChoiceCard
          key={id}
          avatar={<Avatar type="company" id={id} />}
          title={name}
          meta={address}
          text={translate('contact.link_company')}
          onPress={() => link(id, source)}
        />
      ))}
    </Step>
  )
}
