/*
 * Measures what a running timer costs each second above a list of 100 time records. The records
 * last a minute each, and their total of 01:40:00 shows that the page has them all before the
 * measuring starts.
 */
import type { Browser } from '@playwright/test'
import { iso, tab } from '../../../journeys/steps'
import { row } from '../../kit'
import { many, signedIn, withService } from '../app'
import { countDrawings, sum, timeTasks } from '../probes'

const TICKS = 10

/**
 * Minutes past 59 carry over into the hours: 75 gives 01:15 today.
 */
const minute = (number: number) => iso(new Date().setHours(0, number, 0, 0))

export const measure = (browser: Browser) =>
  withService({}, async (service) => {
    await service.reset('empty')
    const [me] = await service.getRecords<{ id: string }>('users')
    await service.putRecords(
      'timeTracking',
      many(100, (number) => ({
        id: `record-${number}`,
        user: { type: 'user', id: me?.id },
        started_at: minute(number),
        ended_at: minute(number + 1),
        duration: 60,
      })),
    )
    await service.putRecords('timers', [{ id: 'running', started_at: minute(0) }])
    const page = await signedIn(browser, service)
    await tab(page, 'Time tracking').click()
    await page.getByText('Total: 01:40:00').waitFor()
    await page.getByRole('timer').waitFor()
    // The list draws its last rows bit by bit.
    await page.waitForTimeout(3000)

    // Ten seconds pass without input, and the rows divide by the same ten to get one tick.
    const tick = () => page.waitForTimeout(1000 * TICKS)
    row("The timer's tick over 100 records", sum(await timeTasks(browser, page, tick)) / TICKS, 'ms', 16)
    row("The timer's tick: components drawn again", (await countDrawings(page, tick)).components / TICKS)
    await page.close()
  })
