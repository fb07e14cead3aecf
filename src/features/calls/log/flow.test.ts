/*
 * Runs the logging of an unplanned phone call against a test service, and checks the event that is
 * made, the completion that follows and the answer to the asker. It also checks that a second try
 * after a refusal doesn't repeat the steps that succeeded.
 */
import { startCalls } from '@/features/calls/testCalls'
import { refuse, service } from '@/core/kit/testService'
import { errorLines } from '@/core/errors'
import { actionCreators } from '@/features/calls/log/actions'
import { makeContact } from '@/records/kit/testStore'

const at = (time: string) => `2021-05-04T${time}+00:00`
const customer = { type: 'contact', id: 'ann' } as const

function start() {
  const app = startCalls()
  service.answers['contacts.info'] = () => ({ data: makeContact('ann', { first_name: 'Ann' }) })
  service.answers['events.create'] = () => ({ data: { id: 'event' } })
  // One asker serves all tries within a test, so what the first try leaves in `made` is still
  // there for the second.
  const asker = { made: {}, answer: jest.fn() }
  const log = (from = '10:00:10', until = '10:02:59') =>
    app.send(
      actionCreators.createAndCompleteCall.request(
        { customer, outcome: {}, startedAt: new Date(at(from)), endedAt: new Date(at(until)) },
        asker,
      ),
    )
  return { log, answer: asker.answer }
}

// Seconds are cut off before the times are compared. In the first row both become 10:00, and in
// the last the end lies before the start; either way the event gets its one minute and ends at
// 10:01.
test.each([
  ['10:00:45', '10:00:50', '10:01:00'],
  ['10:00:10', '10:02:59', '10:02:00'],
  ['10:00:45', '09:58:00', '10:01:00'],
])('a phone call from %s to %s becomes an event until %s, named after its customer', async (from, until, end) => {
  const { log, answer } = start()
  await log(from, until)
  expect(service.fieldsOf('events.create')).toEqual([
    {
      activity_type_id: 'kind-call',
      title: 'Call with Ann',
      starts_at: at('10:00:00'),
      ends_at: at(end),
      links: [customer],
    },
  ])
  expect(service.fieldsOf('calls.complete')).toEqual([{ event_id: 'event' }])
  expect(answer).toHaveBeenCalledWith({ value: { id: 'event' } })
})

// Only a refused completion leaves something behind, the event, so only there does the error begin
// with what was already added.
test.each([
  ['contacts.info', ['Refused']],
  ['events.create', ['Refused']],
  ['calls.complete', [expect.stringContaining('Already added: Call with Ann.'), 'Refused']],
])('after a refused %s, which is told, the next try repeats only that, and goes on', async (refused, lines) => {
  const { log, answer } = start()
  // The accepting answer is kept for the second try. A step for which none was set is answered
  // with an empty object.
  const accept = service.answers[refused] ?? (() => ({}))
  service.answers[refused] = () => refuse()
  await log()
  expect(errorLines(answer.mock.lastCall?.[0].error)).toEqual(lines)

  service.answers[refused] = accept
  await log()
  expect(answer).toHaveBeenLastCalledWith({ value: { id: 'event' } })
  // The refused step is asked twice and the others once: those before it aren't repeated, and
  // those after it weren't reached by the first try.
  for (const step of ['contacts.info', 'events.create', 'calls.complete'])
    expect(service.fieldsOf(step)).toHaveLength(step === refused ? 2 : 1)
})
