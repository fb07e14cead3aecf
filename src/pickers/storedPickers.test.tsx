/*
 * Runs pickers on the app's own reducer and a scripted service, acting as the user: a test sets
 * what the service answers, opens a picker, types or presses, and compares what the opener heard.
 * An answer has to be set before the step that asks, since `dispatch`, `open` and `press` wait for
 * their requests to settle. `@/pickers/testPickers` comes first because its module mocks reach
 * just the modules loaded after it.
 */
import {
  dispatch,
  heard,
  lastAsked,
  open,
  press,
  pressLabelled,
  reachEnd,
  report,
  rowCount,
  search,
  serve,
} from '@/pickers/testPickers'
import { screen } from '@testing-library/react-native'
import { refuse, service } from '@/core/kit/testService'
import { CountryPicker } from '@/pickers/CountryPicker'
import { holdsText } from '@/pickers/holdsText'
import { SelectCallOutcomeModal, SelectDepartmentModal, SelectWorkTypeModal } from '@/pickers/referencePickers'
import { SelectAreaLevelTwoModal } from '@/pickers/SelectAreaLevelTwoModal'
import { SelectEmailTemplateModal } from '@/pickers/SelectEmailTemplateModal'
import { SelectMilestoneModal } from '@/pickers/SelectMilestoneModal'
import { TagsPicker } from '@/pickers/TagsPicker'
import { actionCreators as areas } from '@/records/areas/actions'
import { actionCreators as callOutcomes } from '@/records/callOutcomes/actions'
import { actionCreators as departments } from '@/records/departments/actions'
import { actionCreators as tags } from '@/records/tags/actions'
import { actionCreators as workTypes } from '@/records/workTypes/actions'

const first = { id: '1', name: 'First' }
const second = { id: '2', name: 'Second' }
const project = { type: 'project', id: 'p', title: 'Shed' }

/**
 * In drawing order, so it checks sorting too. `getAllByText` throws when nothing matches, so this
 * never gives an empty list.
 */
const texts = (pattern: RegExp) => screen.getAllByText(pattern).map(({ props }) => props['children'] as unknown)

// `atStart` is the request that fills the store before the picker opens; the milestone picker has
// none and asks by itself. Each Third is there to be left out: an archived department, a closed
// milestone. The first department is archived too but stays, being the current choice.
describe.each([
  {
    name: 'work type',
    picker: <SelectWorkTypeModal onSelectWorkType={report} selectedWorkType={first} clearable />,
    call: 'workTypes.list',
    atStart: workTypes.fetchWorkTypes.request(),
    records: [first, second],
  },
  {
    name: 'department',
    picker: <SelectDepartmentModal onSelectDepartment={report} selectedDepartmentId="1" />,
    call: 'departments.list',
    atStart: departments.fetchDepartments.request(),
    records: [
      { ...first, status: 'archived' },
      { ...second, status: 'active' },
      { id: '3', name: 'Third', status: 'archived' },
    ],
  },
  {
    name: 'call outcome',
    picker: <SelectCallOutcomeModal onSelectCallOutcome={report} selectedCallOutcome={first} />,
    call: 'callOutcomes.list',
    atStart: callOutcomes.fetchCallOutcomesList.request(),
    records: [first, second],
    canClear: false,
  },
  {
    name: 'milestone',
    picker: (
      <SelectMilestoneModal
        project={project}
        onSelectMilestone={report}
        selectedMilestone={first}
        milestoneStatus="open"
        isClearable
      />
    ),
    call: 'milestones.list',
    records: [first, second, { id: '3', name: 'Third', status: 'closed' }].map((one) => ({
      status: 'open',
      project,
      ...one,
    })),
  },
])('the $name picker', ({ picker, call, atStart, records, canClear = true }) => {
  async function start() {
    if (atStart) await dispatch(atStart)
    await open(picker)
  }

  test('a list that could not be had is asked again, and then offers all but the current choice', async () => {
    service.answers[call] = () => refuse('Not now')
    await start()
    // A failure must not pass for an empty list.
    expect(screen.queryByText('No results found')).toBeNull()
    serve(call, records)
    await press('Retry')
    expect(texts(/First|Second|Third/)).toEqual(['First', 'Second'])
    await press('Second')
    expect(heard).toMatchObject(['back', second])
  })

  test(canClear ? 'clears once' : 'cannot clear', async () => {
    serve(call, records)
    await start()
    // Where `atStart` has asked already, opening the picker must not ask a second time.
    expect(service.fieldsOf(call)).toHaveLength(1)
    // Clearing leaves the picker open, so `null` is heard after Cancel has gone back. If the
    // button is missing where `canClear` holds, the comparison below fails.
    if (screen.queryByLabelText('Clear')) await pressLabelled('Clear')
    await press('Cancel')
    expect(heard).toEqual(canClear ? ['back', null] : ['back'])
  })
})

test('milestones are searched on the device, and asked for again', async () => {
  serve(
    'milestones.list',
    [first, second].map((one) => ({ ...one, project })),
  )
  await open(<SelectMilestoneModal project={project} onSelectMilestone={report} />)
  // `serve` compares case, so a sent 'SEC' would have found nothing: both requests go without a
  // term and the picker itself narrows the rows.
  await search('SEC')
  expect(texts(/First|Second/)).toEqual(['Second'])
  expect(service.fieldsOf('milestones.list')).toEqual([
    { filter: { project_id: 'p' } },
    { filter: { project_id: 'p' } },
  ])
})

test('tags: after a failed second page the later ones can still be reached', async () => {
  const all = Array.from({ length: 130 }, (_, place) => ({ tag: `Tag ${place}` }))
  // Served by the hundred: page 1 holds Tag 0 to Tag 99, page 2 the other 30.
  serve('tags.list', all)
  await dispatch(tags.fetchTags.request())
  await open(<TagsPicker linkedTags={['Own']} onSave={report} />)
  service.answers['tags.list'] = () => refuse()
  await reachEnd()
  serve('tags.list', all)
  await press('Retry')
  // The 130 tags and 'Own', which the service doesn't know.
  expect(rowCount()).toBe(131)
  // The retry repeats page 2. An empty object matches any request, so nothing is said here about
  // the first one's page.
  expect(service.fieldsOf('tags.list')).toMatchObject([{}, { page: { number: 2 } }, { page: { number: 2 } }])
  await press('Tag 3')
  await press('Save')
  expect(heard).toEqual(['back', ['Own', 'Tag 3']])
})

test('a mail template is handed over by its id', async () => {
  const filter = { type: 'work_order', language: 'nl' } as const
  service.answers['mailTemplates.list'] = () => refuse()
  await open(<SelectEmailTemplateModal {...filter} onSelectTemplate={report} />)
  // `serve` looks at the term alone, so the French template arrives as well and the picker has to
  // drop it.
  serve('mailTemplates.list', [
    { ...first, ...filter },
    { ...second, ...filter, language: 'fr' },
  ])
  await press('Retry')
  expect(lastAsked('mailTemplates.list')).toEqual({ filter })
  expect(screen.queryByText('Second')).toBeNull()
  await press('First')
  expect(heard).toEqual(['back', '1'])
})

test('countries are found without accents; one of several names is offered until the first search', async () => {
  const countryList = { AT: 'Österreich', BE: 'Belgien', US: ['Staaten', 'USA'] }
  await open(<CountryPicker countryList={countryList} selectedCountry="Belgien" onSelectCountry={report} />)
  expect(texts(/reich|Belgien|USA/)).toEqual(['Belgien', 'Österreich', 'Staaten, USA'])
  expect(screen.queryByLabelText('Clear')).toBeNull()
  await search('ST')
  // 'st' is in Österreich but in Staaten too: the country with two names has left the list once
  // something is searched.
  expect(rowCount()).toBe(1)
  await press('Österreich')
  expect(heard).toEqual(['back', ['AT', 'Österreich']])
})

test("a country's areas show when they arrive, sorted by character code", async () => {
  await open(
    <SelectAreaLevelTwoModal selectedCountryCode="FR" selectedAreaLevelTwo={first} onSelectAreaLevelTwo={report} />,
  )
  const named = (name: string, country = 'FR') => ({ id: name, name, country })
  // Another country's list says nothing of this one's.
  await dispatch(areas.fetchAreaLevelTwoList.success([named('Liège', 'BE')], { country: 'BE', language: 'en' }))
  expect(screen.queryByText('No results found')).toBeNull()
  const arrived = [named('Île'), named('Var'), named('Ain'), { ...first, country: 'FR' }]
  await dispatch(areas.fetchAreaLevelTwoList.success(arrived))
  // The current choice is on top and not repeated among the rows. By character code 'Î' comes
  // after 'V'; by the alphabet Île would precede Var.
  expect(texts(/First|Île|Var|Ain|Liège/)).toEqual(['First', 'Ain', 'Var', 'Île'])
  await search('ILE')
  await press('Île')
  expect(heard).toEqual(['back', ['Île', 'Île']])
})

// Both sides are folded, so 'pé' finds Peru. Removing accents isn't enough for æ, ø, ß and ł:
// Unicode doesn't split these into a letter and a mark, so they need replacements, as in
// 'faeroerne'.
test.each([
  ['Curaçao', 'RACA', true],
  ['Færøerne', 'faero', true],
  ['Großbritannien', 'gross', true],
  ['Łódź', 'lodz', true],
  ['Peru', 'pé', true],
  ['Peru', 'pa', false],
])('"%s" holds "%s": %s', (name, text, holds) => expect(holdsText(name, text)).toBe(holds))
