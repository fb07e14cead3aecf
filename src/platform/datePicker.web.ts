import type { SystemDatePicker } from '@/platform/datePicker.types'

/** Browsers have date fields, each with another look and no way to open them everywhere: the app draws its own. */
export const systemDatePicker: SystemDatePicker = null
