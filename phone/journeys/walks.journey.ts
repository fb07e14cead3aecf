/*
 * Makes one test of each entry in the shared walks and hands the walk `look`, which passes only
 * when the screen gives a reading not yet seen in that test.
 */
import { expect, test } from '../../journeys/kit'
import { walks } from '../../journeys/walks'
import { timeZone } from '../../service/data/clock'
import { readScreen } from '../driver/elements'
import { personOf } from './steps'

test.use({ timezoneId: timeZone })

for (const [title, walk] of Object.entries(walks))
  test(`${title}: every screen opens, whole and within reach`, async ({ page, service }) => {
    const person = personOf(page)
    const seen = new Set<string>()
    // The driver looks over the screen after each step by itself.
    async function look(name: string) {
      // A reading already in `seen` becomes undefined here, so the screen just left can't pass for
      // the new one.
      const reading = await person.waitFor(() => [readScreen(person.phone)].find((one) => !seen.has(one)))
      expect(reading, `${name} has opened`).toBeDefined()
      seen.add(reading!)
    }
    await walk(page, look, service)
  })
