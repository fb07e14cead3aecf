/*
 * Drives the single and the multiple choice as a user would, by pressing, typing, paging and
 * redrawing with new props. The callbacks passed in report to `heard`, where going back leaves an
 * entry as well, so comparing the whole list checks the order of events and that nothing else
 * happened. This needs `heard` to be empty when a test starts.
 */
import {
  dispatch,
  heard,
  open,
  press,
  pressLabelled,
  reachEnd,
  redraw,
  report,
  search,
  type,
} from '@/pickers/testPickers'
import { screen } from '@testing-library/react-native'
import { actionCreators as flags } from '@/core/flags/actions'
import { MultiSelect } from '@/pickers/generic/MultiSelect'
import { renderName } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectTabs } from '@/pickers/types'

/**
 * "Fig" is missing on purpose: as a choice made before, it can then be found only among the
 * chosen, not a second time in the list.
 */
const tabs = { fruit: { data: ['Apple', 'Pear', 'Plum'] } }

describe.each([
  ['phone', false],
  ['tablet', true],
])('the single choice on a %s', (_look, isTablet) => {
  beforeEach(() => dispatch(flags.fetchFeatureFlagsSuccess({ 'mobile.tablet-mode': { value: isTablet } })))

  // Going back comes before the choice is handed over, but after `onCancel`. Clearing reports a
  // single null because no `onClear` is passed.
  test.each([
    ['a row', 'Pear', ['back', 'Pear']],
    ['the pinned choice', 'Fig', ['back', null]],
    ['Cancel', 'Cancel', ['cancelled', 'back']],
  ])('%s is the way out, and later presses are none', async (_way, text, expected) => {
    await open(<SingleSelect tabs={tabs} selectedItem="Fig" onSelect={report} onCancel={() => report('cancelled')} />)
    // The first press closes the picker. The same press again and then one of each way out must
    // add nothing to `heard`.
    for (const pressed of [text, text, 'Apple', 'Fig', 'Cancel']) await press(pressed)
    expect(heard).toEqual(expected)
  })

  test('an empty list explains itself and offers to create; only a tablet warns', async () => {
    const empty = { data: [], noResultsText: 'No fruit', createItemAction: () => report('create') }
    await open(<SingleSelect tabs={{ empty }} onSelect={report} displayWarningBanner />)
    expect(screen.getByText('No fruit')).toBeTruthy()
    await press('Create Item')
    expect(heard).toEqual(['create'])
    // Both looks get `displayWarningBanner`, so the count of 0 on a phone comes from the look and
    // not from the props.
    expect(screen.queryAllByText(/will be unlinked/)).toHaveLength(isTablet ? 1 : 0)
  })
})

test.each([
  ['a single choice', (tabs: SelectTabs<string>) => <SingleSelect tabs={tabs} onSelect={report} />],
  ['a multiple choice', (tabs: SelectTabs<string>) => <MultiSelect tabs={tabs} onSave={report} />],
])('%s offers to create also when its rows cannot be had', async (_name, picker) => {
  // With an error, an empty list doesn't mean that nothing was found, so the usual text must stay
  // away whether or not rows are there. `heard` runs on across both rounds, hence two reports.
  for (const data of [[], ['Apple']]) {
    await open(picker({ fruit: { data, error: new Error('Lost'), createItemAction: () => report('create') } }))
    expect(screen.queryByText('No results found')).toBeNull()
    await press('Create Item')
  }
  expect(heard).toEqual(['create', 'create'])
})

test('another tab searches for the text that stands there, and pages for the one last searched', async () => {
  const tab = (name: string) => ({
    data: [name],
    onSearch: (text: string) => report(`${name} searches ${text}`),
    onEndReached: (text: string) => report(`${name} pages ${text}`),
  })
  await open(<SingleSelect tabs={{ one: tab('a'), two: tab('b') }} onSelect={report} />)
  await search('pe')
  await press('TWO')
  // Typing alone changes the field but starts no search. The searched text is still "pe", handed
  // to the second tab when it was selected, and paging has to use that one, or the pages would
  // belong to another list.
  await type('pear')
  await reachEnd()
  expect(heard).toEqual(['a searches pe', 'b searches pe', 'b pages pe'])
})

test('a page that adds no row leaves the user at the end, which is reported again, but not after a failure', async () => {
  const picker = (isLoading: boolean, data: string[], error?: Error) => (
    <SingleSelect tabs={{ fruit: { data, isLoading, error, onEndReached: () => report('end') } }} onSelect={report} />
  )
  await open(picker(false, ['Apple']))
  await reachEnd()
  await redraw(picker(true, ['Apple']))
  // The failed load must not report the end again, or a lasting failure would ask without pause.
  // Of the two loads that follow, the first brings no new row and gives the second "end"; the one
  // that adds "Pear" gives none.
  await redraw(picker(false, ['Apple'], new Error('Lost')))
  for (const data of [['Apple'], ['Apple', 'Pear']]) {
    await redraw(picker(true, ['Apple']))
    expect(screen.getByText('Apple')).toBeTruthy()
    await redraw(picker(false, data))
  }
  expect(heard).toEqual(['end', 'end'])
})

describe('the multiple choice', () => {
  // Reads the rows from top to bottom as text, with a mark on the ticked ones. `findByProps`
  // throws unless exactly one element matches, so a row here may hold just one single-line text.
  const shown = () =>
    screen
      .getAllByRole('checkbox')
      .map((row) => `${String(row.findByProps({ numberOfLines: 1 }).props['children'])}${isTicked(row) ? ' ✓' : ''}`)
  const isTicked = (row: unknown) => screen.queryAllByRole('checkbox', { checked: true }).some((other) => other === row)

  // Choices from the caller stand on top; those ticked later stay where the list has them, yet are
  // saved in the order of the presses. Unticked, "Plum" returns to its place in the list, while
  // "Fig" vanishes because no tab holds it. With `required`, the last choice can't be unticked.
  test.each([
    { presses: [], rows: ['Plum ✓', 'Fig ✓', 'Apple', 'Pear'], saved: ['Plum', 'Fig'] },
    {
      presses: ['Pear', 'Apple'],
      rows: ['Plum ✓', 'Fig ✓', 'Apple ✓', 'Pear ✓'],
      saved: ['Plum', 'Fig', 'Pear', 'Apple'],
    },
    { presses: ['Plum', 'Fig'], rows: ['Apple', 'Pear', 'Plum'], saved: [] },
    { presses: ['Plum', 'Fig'], required: true, rows: ['Fig ✓', 'Apple', 'Pear', 'Plum'], saved: ['Fig'] },
  ])('after $presses it saves $saved', async ({ presses, required, rows, saved }) => {
    await open(<MultiSelect tabs={tabs} selectedItems={['Plum', 'Fig']} required={required} onSave={report} />)
    for (const text of presses) await press(text)
    expect(shown()).toEqual(rows)
    await press('Save')
    // Saving has already closed the picker, so this press must leave no "cancelled" way out
    // behind: `heard` ends with what was saved.
    await press('Cancel')
    expect(heard).toEqual(['back', saved])
  })

  test('takes all that its caller adds, and stays open when told to', async () => {
    const [bolt, nut, once] = [{ id: '1', name: 'Bolt' }, { id: '2', name: 'Nut' }, { name: 'Just once' }]
    const picker = (selectedItems: { id?: string; name: string }[]) => (
      <MultiSelect
        tabs={{ products: { data: [{ ...bolt }, { ...nut }, { ...once }], renderItem: renderName } }}
        selectedItems={selectedItems}
        renderSelectedItem={renderName}
        closeModalOnSave={false}
        onSave={report}
      />
    )
    await open(picker([bolt]))
    await press('Bolt')
    // The caller's list grows from 1 to 3, and only the items past the first are added to the
    // choice. "Bolt", unticked by the user, must not come back just because the caller still
    // passes it.
    await redraw(picker([bolt, nut, once]))
    expect(shown()).toEqual(['Nut ✓', 'Just once ✓', 'Bolt'])
    await press('Save')
    expect(heard).toEqual([[nut, once]])
  })

  test('two lines of one record are chosen apart', async () => {
    // Both have id "1", but a `key` goes before the id, so they compare as "1" and "second".
    // Without that, unticking one would untick both.
    const lines = [
      { id: '1', name: 'Bolt' },
      { id: '1', key: 'second', name: 'Long bolt' },
    ] as const
    await open(
      <MultiSelect
        tabs={{ products: { data: [lines[0]], renderItem: renderName } }}
        selectedItems={lines}
        renderSelectedItem={renderName}
        onSave={report}
      />,
    )
    await press('Long bolt')
    expect(shown()).toEqual(['Bolt ✓'])
    await press('Save')
    expect(heard).toEqual(['back', [lines[0]]])
  })

  test('clearing the search field brings back what was chosen before', async () => {
    // The search does nothing, so the list itself never changes. What hides "Fig" is
    // `selectedSearchFilter` alone, and it works on the typed text without a search being sent.
    const searched = { fruit: { ...tabs.fruit, onSearch: () => {} } }
    const holds = (item: string, text: string) => item.includes(text)
    await open(<MultiSelect tabs={searched} selectedItems={['Fig']} selectedSearchFilter={holds} onSave={report} />)
    await type('P')
    expect(screen.queryByText('Fig')).toBeNull()
    await pressLabelled('Clear')
    expect(screen.getByText('Fig')).toBeTruthy()
  })
})
