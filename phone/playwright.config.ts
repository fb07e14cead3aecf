import { defineConfig } from '@playwright/test'
import type { PhoneOptions } from './fixtures'

// Tells `journeys/kit.ts` to hand out phones.
process.env['JOURNEYS_ON'] = 'phones'

/** The journeys of this folder, and those of the browser that are tagged `@phones`, on the phones' own bundles. */
export default defineConfig<PhoneOptions>({
  testDir: '..',
  testMatch: '*.journey.ts',
  grep: [/phone.journeys/, /@phones/],
  outputDir: '../test-results/phones',
  fullyParallel: true,
  reporter: 'list',
  // Only against a journey that hangs: a phone's patience goes by its own clock.
  timeout: 600_000,
  use: { timezoneId: 'Europe/Brussels' },
  projects: [
    { name: 'android', use: { platform: 'android' } },
    { name: 'ios', use: { platform: 'ios' }, testIgnore: ['checks.journey.ts', 'ledger.journey.ts'] },
  ],
})
