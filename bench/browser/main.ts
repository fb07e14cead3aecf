import { type Browser, chromium } from '@playwright/test'

/** Measures the subjects that it is given in a real browser. Each is a file beside this one. */
async function measure(subjects: string[]) {
  const browser = await chromium.launch({
    executablePath: process.env['CHROMIUM'],
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  })
  for (const subject of subjects) await (require(`./subjects/${subject}`) as Subject).measure(browser)
  await browser.close()
}

interface Subject {
  measure: (browser: Browser) => Promise<void>
}

void measure(process.argv.slice(2)).then(
  () => process.exit(0),
  (error: unknown) => {
    console.error(error)
    process.exit(1)
  },
)
