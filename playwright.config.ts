import { defineConfig } from '@playwright/test'

/** A journey is a person's way through the built app in a real browser, against a sample service of its own. */
export default defineConfig({
  testDir: 'journeys',
  testMatch: '*.journey.ts',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  reporter: 'list',
  // A machine that does other work too must fail no journey.
  timeout: 240_000,
  expect: { timeout: 20_000 },
  use: {
    viewport: { width: 412, height: 915 },
    hasTouch: true,
    locale: 'en-US',
    timezoneId: 'Europe/Brussels',
    permissions: ['camera'],
    // Recording slows every journey down. To see one step by step: `npm run test:journeys -- -g title --trace on`.
    screenshot: 'only-on-failure',
    actionTimeout: 60_000,
    launchOptions: {
      executablePath: process.env['CHROMIUM'],
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
        // A made-up camera, which may be used without a question.
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
      ],
    },
  },
})
