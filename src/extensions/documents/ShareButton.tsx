/*
 * Offers a local file to other apps or to the device's downloads from a header button. Both ways
 * end in the same failure handler, which reports the error and shows a toast.
 */
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { actionCreators as toastActions } from '@/core/toasts/actions'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { reportError } from '@/platform/crashReports'
import { isAndroidLook } from '@/platform/device'
import { showActionSheet } from '@/platform/dialogs'
import { saveToDownloads, shareFile } from '@/platform/fileHandOver'
import type { LocalFile } from '@/platform/localFile.types'
import { Header } from '@/ui/header/Header'

/** For a header's right side. Android asks whether to share or to save; the share sheet of iOS offers both itself. */
export function ShareButton({ file }: { file: LocalFile }) {
  const dispatch = useDispatch()
  // Takes the text first and the error later, so it fits straight into a `catch`.
  const tell = (failure: TranslationKey) => (error: unknown) => {
    reportError(error)
    dispatch(toastActions.showToast({ title: translate(failure) }))
  }
  // `void` marks the promise as dropped on purpose; a rejection is already caught here.
  const share = () => void shareFile(file).catch(tell('file.share_failed'))
  const save = () => void saveToDownloads(file, storagePrompt()).catch(tell('file.save_failed'))
  // The last option has no handler, so choosing it does nothing further here.
  const choose = () =>
    showActionSheet({
      options: [
        { text: translate('file.share'), onPress: share },
        { text: translate('file.download'), onPress: save },
        { text: translate('cancel') },
      ],
    })
  return (
    <Header.Button
      icon={isAndroidLook ? icons.shareAndroid : icons.export}
      accessibilityLabel={translate('file.share')}
      onPress={isAndroidLook ? choose : share}
    />
  )
}

/**
 * A function, so the texts are translated at the moment of saving, not when the module loads.
 */
const storagePrompt = () => ({
  title: translate('permissions.download.title'),
  message: translate('permissions.download.message'),
  buttonNeutral: translate('alert.ask_me_later'),
  buttonNegative: translate('alert.cancel'),
  buttonPositive: translate('alert.ok'),
})
