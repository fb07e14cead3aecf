import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { reportError } from '@/platform/crashReports'
import { isAndroidLook } from '@/platform/device'
import { showAlert } from '@/platform/dialogs'
import type { DialogButton } from '@/platform/dialogs.types'
import { openAddress } from '@/platform/links'
import { getDeviceLanguage } from '@/platform/locale'
import { settings } from '@/platform/settings'

/** What is asked before an upload. Each question answers whether to go on without the refused files. */

interface Refusal {
  /** Several files were picked. With one there is nothing to go on with. */
  readonly canSkip: boolean
  /** How many faults are told: files, or types of files. The rest is about the first of them, and fills the texts. */
  readonly count: number
  readonly fileName: string
  readonly fileType?: string
  readonly fileTypes?: string
  readonly fileSize?: number
}

type Topic =
  | 'file_name_error'
  | `single_file_${'type_error' | 'size_error' | 'multiple_errors'}`
  | `multiple_${'file_types_error' | 'file_sizes_error' | 'files_multiple_errors'}`

interface Buttons {
  help?: boolean
  skip?: TranslationKey
  cancel: TranslationKey
}

export const askAboutNames = (refusal: Refusal) =>
  ask('file_name_error', refusal, { skip: 'file_upload.skip_file', cancel: 'file_upload.cancel_upload' })

const askAbout =
  (one: Topic, several: Topic, { help }: { help: boolean }) =>
  (refusal: Refusal) =>
    refusal.canSkip
      ? // On Android three buttons with such long texts don't fit beside each other.
        ask(several, refusal, {
          help: help && !isAndroidLook,
          skip: 'file_upload.skip_unsupported',
          cancel: 'file_upload.cancel_upload',
        })
      : ask(one, refusal, { help, cancel: 'file_upload.cancel' })

export const askAboutTypes = askAbout('single_file_type_error', 'multiple_file_types_error', { help: true })
export const askAboutSizes = askAbout('single_file_size_error', 'multiple_file_sizes_error', { help: false })
export const askAboutTypesAndSizes = askAbout('single_file_multiple_errors', 'multiple_files_multiple_errors', {
  help: true,
})

const ask = (topic: Topic, { canSkip, ...values }: Refusal, { help, skip, cancel }: Buttons) =>
  new Promise<boolean>((answer) => {
    const buttons: DialogButton[] = []
    const readHelp = () => {
      openAddress(getKnowledgeBaseUrl()).catch(reportError)
      answer(false)
    }
    if (help) buttons.push({ text: getKnowledgeBaseLinkText(), onPress: readHelp })
    if (skip && canSkip) buttons.push({ text: translate(skip, values), onPress: () => answer(true) })
    buttons.push({ text: translate(cancel), onPress: () => answer(false) })
    showAlert({
      title: translate(`file_upload.${topic}_title`, values),
      message: translate(`file_upload.${topic}_message`, values),
      buttons,
      // Android takes an alert away when another one comes.
      onDismiss: () => answer(false),
    })
  })

const HELP_ARTICLE = 'support/solutions/articles/7000034155-faq-what-file-extensions-can-i-upload-in-brevano'

const getKnowledgeBaseUrl = () => `${settings.helpOrigin}/${getDeviceLanguage()?.slice(0, 2) ?? 'en'}/${HELP_ARTICLE}`

const getKnowledgeBaseLinkText = () =>
  translate(isAndroidLook ? 'file_upload.go_to_knowledgebase_android' : 'file_upload.go_to_knowledgebase_ios')
