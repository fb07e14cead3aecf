import { getDocumentAsync } from 'expo-document-picker'
import { launchImageLibraryAsync } from 'expo-image-picker'
import { labelOfPicked } from '@/platform/fileNames'
import type { GalleryOptions, LocalFile } from '@/platform/localFile.types'
import { shrinkPicture } from '@/platform/shrinkPicture'
import { adoptFile } from '@/platform/temporaryFolder'

/** The system's own pickers, which need no permission. They hand over copies; nothing when the user cancels. */

export async function pickDocument(): Promise<LocalFile | undefined> {
  const picked = (await getDocumentAsync({ copyToCacheDirectory: true })).assets?.[0]
  return picked && adoptFile(picked.uri, labelOfPicked(picked.name, picked.mimeType))
}

/** No cropping: the pickers offer it for one picture only. */
export async function pickPictures({ limit, allowVideo }: GalleryOptions): Promise<LocalFile[]> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: allowVideo ? ['images', 'videos'] : ['images'],
    allowsMultipleSelection: true,
    selectionLimit: limit,
  })
  const files: LocalFile[] = []
  // One after another, for the memory they take. Older pickers of Android know no limit.
  for (const { uri, fileName, mimeType } of assets?.slice(0, limit) ?? []) {
    const name = fileName || uri.slice(uri.lastIndexOf('/') + 1)
    files.push(await shrinkPicture(await adoptFile(uri, labelOfPicked(name, mimeType ?? undefined))))
  }
  return files
}
