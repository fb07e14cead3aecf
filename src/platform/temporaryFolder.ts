import { randomUUID } from 'expo-crypto'
import { Directory, File, Paths } from 'expo-file-system'
import { reportError } from '@/platform/crashReports'
import { safeFileName } from '@/platform/fileNames'
import type { FileLabel, LocalFile } from '@/platform/localFile.types'

/** Where a phone keeps the app's temporary files. Not the cache: the system may empty that while a file is shown. */
export const temporaryFolder = () => new Directory(Paths.document, 'temporary')

let isSwept = false

/** Each file lies in a folder of its own: it keeps the name that other apps show, and never meets a namesake. */
export function newTemporaryFile(name: string): File {
  // What is there before the first file of this run was left by an app that the system has ended.
  if (!isSwept) deleteFolder(temporaryFolder())
  isSwept = true
  const folder = new Directory(temporaryFolder(), randomUUID())
  folder.create({ intermediates: true })
  return new File(folder, safeFileName(name))
}

/** Takes over a file that a picker or the camera has left in the cache. */
export async function adoptFile(uri: string, { name, type }: FileLabel): Promise<LocalFile> {
  const file = newTemporaryFile(name)
  await new File(uri).move(file)
  return { uri: file.uri, name, type, size: file.size }
}

/** For libraries that take a plain path. */
export const pathOf = (uri: string) => decodeURIComponent(uri.replace(/^file:\/\//, ''))

export function deleteFolder(folder: Directory) {
  try {
    if (folder.exists) folder.delete()
  } catch (error) {
    reportError(error)
  }
}
