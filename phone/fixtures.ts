import { mkdirSync } from 'node:fs'
import path from 'node:path'
import type { Fixtures, Page, PlaywrightTestArgs, PlaywrightTestOptions } from '@playwright/test'
import type { Platform } from './device/phone'
import { PhonePage } from './driver/page'
import { Person } from './driver/person'

export interface PhoneOptions {
  platform: Platform
  /** The folder of another app than the platform's own. */
  bundleFolder: string | undefined
}

/** In place of a browser's page a journey gets a phone with the app newly installed. */
export const phoneFixtures: Fixtures<
  PhoneOptions & { provokedErrors: RegExp[] },
  object,
  PlaywrightTestArgs & PlaywrightTestOptions,
  { serviceAddress: string }
> = {
  platform: ['android', { option: true }],
  bundleFolder: [undefined, { option: true }],
  // Playwright reads from the pattern what a fixture needs.
  // oxlint-disable-next-line no-empty-pattern
  provokedErrors: ({}, use) => use([]),
  async page({ platform, bundleFolder, serviceAddress, timezoneId, provokedErrors }, use, info) {
    process.env['TZ'] = timezoneId
    const dataFolder = info.outputPath('files')
    mkdirSync(dataFolder)
    const appFolder = path.resolve(__dirname, '..', bundleFolder ?? `dist-${platform}`)
    const stores = { values: new Map<string, string>(), secrets: new Map<string, string>(), faults: new Set<string>() }
    const person = new Person({ platform, appFolder, dataFolder, serviceAddress, ...stores }, provokedErrors)
    // The journeys are written for Playwright's page. A call that ours doesn't have throws, and so fails them.
    await use(new PhonePage(person) as unknown as Page)
    if (info.errors.length === 0) person.failOnFaults()
  },
}
