import { constants } from './modules'
import type { Phone } from './phone'

/** What the system shows over the app, until a journey answers it. */
export interface SystemDialog {
  role: 'alertdialog' | 'dialog' | 'menu'
  title?: string
  message?: string
  buttons: { text: string; press: () => void }[]
  /** What the back button or a press outside does, where they close it. */
  dismiss?: () => void
}

const ANDROID_BUTTONS = { buttonNeutral: -3, buttonNegative: -2, buttonPositive: -1 }
type AndroidAlert = { title?: string; message?: string; cancelable?: boolean } & Record<string, string | undefined>

interface IosAlert {
  title?: string
  message?: string
  /** Each is its text under its id. Without any, the system adds "OK". */
  buttons: Record<string, string>[]
}

interface IosActionSheet {
  title?: string
  options: string[]
  cancelButtonIndex?: number
}

export function dialogModules({ dialogs }: Phone) {
  /** Android's dialogs for a date and a time. Nothing can be chosen in them. */
  const picker = {
    open: () =>
      new Promise((answer) =>
        dialogs.push({ role: 'dialog', buttons: [], dismiss: () => answer({ action: 'dismissedAction' }) }),
      ),
  }
  return {
    DialogManagerAndroid: {
      ...constants({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...ANDROID_BUTTONS }),
      showAlert(alert: AndroidAlert, _fail: unknown, answer: (action: string, button?: number) => void) {
        const buttons = Object.entries(ANDROID_BUTTONS).flatMap(([key, code]) =>
          alert[key] ? { text: alert[key], press: () => answer('buttonClicked', code) } : [],
        )
        const dismiss = alert.cancelable ? () => answer('dismissed') : undefined
        dialogs.push({ role: 'alertdialog', title: alert.title, message: alert.message, buttons, dismiss })
      },
    },
    AlertManager: {
      alertWithArgs({ title, message, buttons: texts }: IosAlert, answer: (id: string) => void) {
        const named = texts.length > 0 ? texts.flatMap((one) => Object.entries(one)) : [['0', 'OK'] as const]
        const buttons = named.map(([id, text]) => ({ text, press: () => answer(id) }))
        dialogs.push({ role: 'alertdialog', title, message, buttons })
      },
    },
    ActionSheetManager: {
      showActionSheetWithOptions(
        { title, options, cancelButtonIndex }: IosActionSheet,
        answer: (place?: number) => void,
      ) {
        const buttons = options.map((text, place) => ({ text, press: () => answer(place) }))
        dialogs.push({ role: 'menu', title, buttons, dismiss: () => answer(cancelButtonIndex) })
      },
    },
    RNCDatePicker: picker,
    RNCTimePicker: picker,
  }
}

/** The system's browser with the service's sign-in page. Gives the address that the service sends it on to. */
export async function showSignInPage(phone: Phone, address: string) {
  const answer = await new Promise<string>((choose) => {
    const buttons = [
      { text: 'Sign in', press: () => choose('yes') },
      { text: 'Cancel', press: () => choose('no') },
    ]
    phone.dialogs.push({ role: 'dialog', title: 'Browser', buttons })
  })
  const { origin, pathname, searchParams: body } = new URL(address)
  body.set('answer', answer)
  const { reply } = await phone.fetch(origin + pathname, { method: 'POST', body, redirect: 'manual' })
  return reply.headers.get('location')
}
