/*
 * Builds the empty views for the kinds of record from one factory, `preset`, which binds a picture
 * and translation keys to a component that draws `EmptyView`. Words are translated during
 * rendering, not when the module loads. Meetings are composed by hand because there the caller's
 * props come last and win. Milestones choose between two presets by a feature flag, so that view
 * needs the Redux store above it.
 */
import { useSelector } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { EmptyView, type EmptyViewProps } from './EmptyView'

/**
 * Taken from the pictures themselves, so a misspelt name in a preset fails to compile.
 */
type Picture = keyof typeof emptystates

/**
 * An empty view with its own picture and words, which replace the caller's: a caller gives the button something to do.
 * Without a text of its own the button takes the caller's.
 */
const preset = (picture: Picture, title: TranslationKey, subTitle: TranslationKey, button?: TranslationKey) =>
  function PresetEmptyView(props: EmptyViewProps) {
    // The order matters: the caller's props are spread first, and the four that follow override
    // them. Only `style`, `buttonStyle` and `onButtonPress` always get through unchanged, while
    // `buttonTitle` does so when the preset has no key for it.
    return (
      <EmptyView
        {...props}
        image={emptystates[picture]}
        title={translate(title)}
        subTitle={translate(subTitle)}
        buttonTitle={button ? translate(button) : props.buttonTitle}
      />
    )
  }

/**
 * There is no fourth key, so a button appears only when the caller passes both `buttonTitle` and
 * `onButtonPress`.
 */
export const EmptyViewNoPermissions = preset(
  'emptyBlueprint',
  'empty.title_no_permissions',
  'empty.subtitle_no_permissions',
)
/**
 * With a fourth key the text of the button is fixed, and the caller only needs to pass
 * `onButtonPress`. Without that handler the view shows no button, although it has a text for one.
 */
export const EmptyViewDetails = preset(
  'emptyForms',
  'empty.title_details',
  'empty.subtitle_details',
  'empty.add_details',
)
export const EmptyViewContacts = preset(
  'emptyContacts',
  'empty.title_contacts',
  'empty.subtitle_contacts',
  'empty.add_contacts',
)
export const EmptyViewCompanies = preset(
  'emptySearch',
  'empty.title_companies',
  'empty.subtitle_companies',
  'empty.add_companies',
)
export const EmptyViewDepartments = preset(
  'emptySearch',
  'empty.title_departments',
  'empty.subtitle_departments',
  'empty.add_departments',
)
export const EmptyViewNotes = preset('emptySharpies', 'empty.title_notes', 'empty.subtitle_notes', 'empty.add_notes')
export const EmptyViewDeals = preset('emptyDeals', 'empty.title_deals', 'empty.subtitle_deals', 'empty.add_deals')
export const EmptyViewDealPhases = preset(
  'emptyPlanning',
  'empty.title_dealphases',
  'empty.subtitle_dealphases',
  'empty.add_dealphases',
)
/**
 * Another one without a button text: given only `onButtonPress`, it still shows no button.
 */
export const EmptyViewDealSources = preset('emptySearch', 'empty.title_dealsources', 'empty.subtitle_dealsources')
export const EmptyViewReasons = preset('emptySearch', 'empty.title_reasons', 'empty.subtitle_reasons')
export const EmptyViewAttendees = preset(
  'emptyCrowd',
  'empty.title_attendees',
  'empty.subtitle_attendees',
  'empty.add_attendees',
)
export const EmptyViewColleagues = preset(
  'emptyCrowd',
  'empty.title_colleagues',
  'empty.subtitle_colleagues',
  'empty.add_colleagues',
)
/**
 * The words come from the keys for calendar events; there are none here for calls alone.
 */
export const EmptyViewCalls = preset(
  'emptyPhone',
  'empty.title_calendarevents',
  'empty.subtitle_calendarevents',
  'empty.add_calendarevents',
)
export const EmptyViewTasks = preset('emptyTasks', 'empty.title_tasks', 'empty.subtitle_tasks', 'empty.add_tasks')
export const EmptyViewInvoices = preset('emptyInvoices', 'empty.title_invoices', 'empty.subtitle_invoices')
export const EmptyViewCountry = preset('emptySearch', 'empty.title_country', 'empty.subtitle_country')
export const EmptyViewBusinessTypes = preset('emptySearch', 'empty.title_businesstypes', 'empty.subtitle_businesstypes')
export const EmptyViewProjects = preset('emptySearch', 'empty.title_projects', 'empty.subtitle_projects')
export const EmptyViewTopics = preset('emptySearch', 'empty.title_topics', 'empty.subtitle_topics')

/** The one whose words the caller may replace; a title of null leaves the title out. */
export const EmptyViewMeetings = (props: EmptyViewProps) => (
  <EmptyView
    image={emptystates.emptyMeetings}
    title={translate('empty.title_meetings')}
    subTitle={translate('empty.subtitle_meetings')}
    buttonTitle={translate('empty.add_meetings')}
    {...props}
  />
)

/**
 * This preset and the next aren't exported. Screens reach them through `EmptyViewMilestones`, so
 * the choice between the two wordings is made in one place.
 */
const EmptyViewPhases = preset('emptySearch', 'empty.title_phases', 'empty.subtitle_phases')
const EmptyViewOldMilestones = preset('emptySearch', 'empty.title_milestones', 'empty.subtitle_milestones')
/**
 * Made once for the module, so each render hands `useSelector` the same function.
 */
const selectSaysPhase = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)

/**
 * Subscribes to the flag, so the wording changes while the view is on screen if the flag does.
 * Both branches get the same props.
 */
export const EmptyViewMilestones = (props: EmptyViewProps) =>
  useSelector(selectSaysPhase) ? <EmptyViewPhases {...props} /> : <EmptyViewOldMilestones {...props} />

/** A list that failed to load: the button asks for it again. */
export const ErrorLoadingView = preset(
  'emptyBlueprint',
  'data_loading.title_loading_error',
  'data_loading.subtitle_loading_error',
  'data_loading.retry',
)
