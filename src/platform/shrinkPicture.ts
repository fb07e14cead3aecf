import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import type { LocalFile } from '@/platform/localFile.types'
import { canBeShrunk, labelOfShrunk, PICTURE_QUALITY, PICTURE_WIDTH } from '@/platform/pictureRules'
import { deleteFile } from '@/platform/temporaryFiles'
import { adoptFile } from '@/platform/temporaryFolder'

/** Replaces a picture by an upright one that is fit for sending. What can't be read as one stays as it is. */
export async function shrinkPicture(file: LocalFile): Promise<LocalFile> {
  if (!canBeShrunk(file)) return file
  const label = labelOfShrunk(file)
  const context = ImageManipulator.manipulate(file.uri)
  const images = []
  try {
    // Only the decoded picture knows its width: a camera may store it on its side.
    let image = await context.renderAsync()
    images.push(image)
    if (image.width > PICTURE_WIDTH) {
      image = await context.resize({ width: PICTURE_WIDTH }).renderAsync()
      images.push(image)
    }
    const format = label.type === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG
    const shrunk = await adoptFile((await image.saveAsync({ format, compress: PICTURE_QUALITY })).uri, label)
    deleteFile(file.uri)
    return shrunk
  } catch {
    return file
  } finally {
    // Tens of megabytes each, which the garbage collector doesn't see.
    for (const held of [context, ...images]) held.release()
  }
}
