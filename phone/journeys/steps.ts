import type { Page } from '@playwright/test'
import type { PhonePage } from '../driver/page'

/** For what only a phone has. */
export const personOf = (page: Page) => (page as unknown as PhonePage).person
