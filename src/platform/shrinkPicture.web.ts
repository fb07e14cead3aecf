/*
 * Re-encodes a picture blob through a canvas, at most `PICTURE_WIDTH` wide. The old blob goes only
 * once the new bytes exist, so a picture that can't be decoded or encoded comes back as it was.
 */
import { blobAt, keepBlob } from '@/platform/blobs'
import type { LocalFile } from '@/platform/localFile.types'
import { canBeShrunk, labelOfShrunk, PICTURE_QUALITY, PICTURE_WIDTH } from '@/platform/pictureRules'
import { deleteFile } from '@/platform/temporaryFiles'

export async function shrinkPicture(file: LocalFile): Promise<LocalFile> {
  if (!canBeShrunk(file)) return file
  try {
    const label = labelOfShrunk(file)
    const image = await createImageBitmap(blobAt(file.uri))
    const bytes = await encodePicture(image, image.width, image.height, label.type).finally(() => image.close())
    deleteFile(file.uri)
    return keepBlob(bytes, label)
  } catch {
    return file
  }
}

export async function encodePicture(source: CanvasImageSource, width: number, height: number, type: string) {
  // Never enlarges: 4000 by 3000 gives 0.5, so 2000 by 1500.
  const scale = Math.min(1, PICTURE_WIDTH / width)
  // Rounding up keeps a very flat picture at least one pixel high.
  const canvas = new OffscreenCanvas(Math.round(width * scale), Math.ceil(height * scale))
  canvas.getContext('2d')?.drawImage(source, 0, 0, canvas.width, canvas.height)
  return canvas.convertToBlob({ type, quality: PICTURE_QUALITY })
}
