import { File } from 'expo-file-system'
import { startActivityAsync } from 'expo-intent-launcher'
import { shareAsync } from 'expo-sharing'
import { AppState, PermissionsAndroid, Platform } from 'react-native'
import BlobUtil from 'react-native-blob-util'
import { reportError } from '@/platform/crashReports'
import { freeFileName, safeFileName } from '@/platform/fileNames'
import type { LocalFile, PermissionPrompt } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'
import { pathOf } from '@/platform/temporaryFolder'

/** The ways in which a file leaves the app: to another app, to the downloads folder, to a viewer. */

/** A share sheet that the user dismisses is no failure. */
export const shareFile = ({ uri, name, type }: LocalFile): Promise<void> =>
  shareAsync(uri, { mimeType: type, dialogTitle: name })

const ANDROID_10 = 29

/** Android only. Never replaces a file; does nothing when the user refuses the permission that older phones need. */
export async function saveToDownloads(file: LocalFile, prompt: PermissionPrompt): Promise<void> {
  const { fs, android, MediaCollection } = BlobUtil
  const hasMediaStore = Number(Platform.Version) >= ANDROID_10
  const permission = 'android.permission.WRITE_EXTERNAL_STORAGE'
  if (!hasMediaStore && (await PermissionsAndroid.request(permission, prompt)) !== 'granted') return

  const folder = fs.dirs.LegacyDownloadDir
  const name = await freeFileName(safeFileName(file.name), (one) => fs.exists(`${folder}/${one}`))
  const target = { path: `${folder}/${name}`, mime: file.type }
  if (hasMediaStore) {
    // The types of react-native-blob-util ask for `path`, its native side for `name`.
    const entry = { name, path: name, parentFolder: '', mimeType: file.type }
    await MediaCollection.copyToMediaStore(entry, 'Download', pathOf(file.uri))
  } else {
    await fs.cp(pathOf(file.uri), target.path)
    fs.scanFile([target]).catch(reportError)
  }
  // The file is saved, also where the system refuses its notification.
  await android
    .addCompleteDownload({ ...target, title: name, description: 'Download complete', showNotification: true })
    .catch(reportError)
}

const GRANT_READ_PERMISSION = 1
const TIME_TO_LEAVE = 1500

let lastPreviewed: string | undefined

/** Settles once the file is shown, or can't be. From here on the file is the viewer's, which deletes it. */
export async function openInViewer(file: LocalFile): Promise<void> {
  if (Platform.OS === 'ios') {
    // iOS doesn't tell when its preview closes, but shows only one at a time.
    if (lastPreviewed) deleteFile(lastPreviewed)
    lastPreviewed = file.uri
    return BlobUtil.ios.openDocument(pathOf(file.uri))
  }
  try {
    const intent = { data: new File(file.uri).contentUri, type: file.type || '*/*', flags: GRANT_READ_PERMISSION }
    // Where no app can show it, one may still take it: a drive, a mail.
    await startActivityAsync('android.intent.action.VIEW', intent).catch(() => shareAsync(file.uri))
  } finally {
    // A viewer that runs as a task of its own answers at once, before it has read anything.
    setTimeout(() => whenInFront(() => deleteFile(file.uri)), TIME_TO_LEAVE)
  }
}

function whenInFront(act: () => void) {
  if (AppState.currentState === 'active') return act()
  const changes = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return
    changes.remove()
    act()
  })
}
