/*
 * Asks for files through the browser's own dialog and keeps what is chosen as blobs with a cleaned
 * name and a type. A cancelled dialog yields an empty list, which becomes undefined for a
 * document.
 */
import { keepBlob } from '@/platform/blobs'
import { labelOfPicked } from '@/platform/fileNames'
import type { GalleryOptions, LocalFile } from '@/platform/localFile.types'
import { shrinkPicture } from '@/platform/shrinkPicture'

export async function pickDocument(): Promise<LocalFile | undefined> {
  const [file] = await chooseFiles({})
  return file && keep(file)
}

export async function pickPictures({ limit, allowVideo }: GalleryOptions): Promise<LocalFile[]> {
  const chosen = await chooseFiles({ accept: allowVideo ? 'image/*,video/*' : 'image/*', multiple: true })
  const files: LocalFile[] = []
  // A file field takes no maximum, so the surplus is dropped before it is kept or shrunk.
  for (const file of chosen.slice(0, limit)) files.push(await shrinkPicture(keep(file)))
  return files
}

const keep = (file: File) => keepBlob(file, labelOfPicked(file.name, file.type))

const chooseFiles = (options: { accept?: string; multiple?: boolean }) =>
  new Promise<File[]>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', hidden: true, ...options })
    // Serves both events: without "cancel" the promise would stay open and the field in the page.
    const end = () => {
      resolve([...(input.files ?? [])])
      input.remove()
    }
    input.addEventListener('change', end)
    input.addEventListener('cancel', end)
    // Safari forgets a field that is not in the page.
    document.body.append(input)
    input.click()
  })
