import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { canOpenAddress, openAddress } from '@/platform/links'

/** Opens a web address in the browser. `raw` is for addresses made by the app itself, such as those of maps apps. */
export function openExternalApp(url: string, raw = false): void {
  const target = raw || isHttpOrHttps(url) ? url : `http://${url}`
  // Android finds no app for "HTTPS:".
  void open(target.replace(/^[a-z][a-z\d+.-]*:/i, (scheme) => scheme.toLowerCase()))
}

const isHttpOrHttps = (url: string) => /^https?:\/\//i.test(url)

async function open(target: string) {
  try {
    if (await canOpenAddress(target)) await openAddress(target)
    else showCannotOpen(target)
  } catch {
    showCannotOpen(target)
  }
}

/** The same English words in every language: support staff look for them. */
export const showCannotOpen = (target: string) => showErrorAlert('Error', `Don't know how to open URI: ${target}`)

export function showErrorAlert(title?: string | null, message?: string | null): void {
  if (!title && !message) return
  showAlert({
    title: title ?? '',
    message: message ?? '',
    buttons: [{ text: translate('alert.ok') }],
    cancelable: false,
  })
}
