import type { Page } from '@playwright/test'
import { type SampleService, signIn, test } from '../../journeys/kit'
import { mill, putSmallAccount } from '../../journeys/smallAccount'
import { inHours, zoneAtNoon } from '../../journeys/steps'
import { forms } from './forms'
import { Ledger } from './ledger'
import { personOf } from './steps'

/**
 * Whatever gets in the way, no typed text is lost. Each way is random, and always the same for its number, which a
 * failure tells with all steps. To play some again, or many more:
 *
 *     WAYS=17 npm run test:phones -- --project android -g "way 17"
 *     WAYS=100-999 npm run test:phones -- --project android -g "way"
 */
const [first, last = first] = (process.env['WAYS'] ?? '1-60').split('-').map(Number)
const STEPS = 25

test.use({ timezoneId: zoneAtNoon() })

async function begin(page: Page, service: SampleService, seed?: number) {
  await putSmallAccount(service)
  const telephones = [{ type: 'mobile', number: '+32 470 12 34 56' }]
  await service.putRecords('contacts', [
    { id: 'bob', first_name: 'Bob', last_name: 'Baes', telephones },
    { id: 'cleo', first_name: 'Cleo', last_name: 'Claes', telephones },
  ])
  const call = (await service.getRecords<{ id: string }>('events')).find(({ id }) => id === 'ring')
  await service.putRecords('calls', [{ id: 'record-of-rung', event_id: 'rung', completed: true }])
  await service.putRecords('events', [
    { ...call, id: 'rung', links: [mill] },
    { ...call, id: 'dial', links: [{ type: 'contact', id: 'cleo' }] },
  ])
  await service.putRecords('timers', [{ id: 'running', started_at: inHours(-1) }])
  await signIn(page)
  return new Ledger(personOf(page), service, seed)
}

function fail(faults: string[], { steps }: Ledger) {
  if (faults.length > 0) throw new Error([...faults, '', 'The steps:', ...steps.map((step) => `- ${step}`)].join('\n'))
}

for (let way = first!; way <= last!; way++)
  test(`way ${way} loses no text`, async ({ page, service, provokedErrors }) => {
    // Other journeys look at the layout.
    provokedErrors.push(/^(?!a thrown error)/)
    const ledger = await begin(page, service, way)
    await ledger.play(STEPS)
    fail(await ledger.findFaults(), ledger)
  })

test('the table of forms is right: on a good line each stores its texts', async ({ page, service }) => {
  const ledger = await begin(page, service)
  for (const name of Object.keys(forms)) {
    if (name === 'log after a call') await ledger.phoneBob()
    await ledger.fillIn(name)
  }
  fail(await ledger.findFaults(() => false), ledger)
})
