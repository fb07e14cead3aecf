import { getFileExtension, MIME_TYPES_BY_EXTENSION } from '@/platform/fileNames'
import type { LocalFile } from '@/platform/localFile.types'
import { askAboutNames, askAboutSizes, askAboutTypes, askAboutTypesAndSizes } from './alerts'

/** The service takes exactly the types that the table of extensions names. */
const ALLOWED_MIME_TYPES = new Set(MIME_TYPES_BY_EXTENSION.values())
const MEGABYTE = 1024 * 1024

const fileTypeIsValid = ({ type }: LocalFile) => ALLOWED_MIME_TYPES.has(type)
const fileSizeIsValid = ({ size }: LocalFile) => size <= 20 * MEGABYTE

type Files = readonly LocalFile[]

/** Both stages ask the user where they must, and give the files to go on with: none when the user cancels. */

export async function validateFileNames(files: Files, namesInUse: readonly string[]): Promise<Files> {
  const clashing = files.filter(({ name }) => namesInUse.includes(name))
  const [first] = clashing
  if (!first) return files
  const goesOn = await askAboutNames({ canSkip: files.length > 1, count: clashing.length, fileName: first.name })
  return goesOn ? files.filter((file) => !clashing.includes(file)) : []
}

export async function validateFileTypeAndSize(files: Files): Promise<Files> {
  const wrongType = files.filter((file) => !fileTypeIsValid(file))
  const tooLarge = files.filter((file) => !fileSizeIsValid(file))
  const first = wrongType[0] ?? tooLarge[0]
  if (!first) return files

  const accepted = files.filter((file) => fileTypeIsValid(file) && fileSizeIsValid(file))
  const refusedTypes = new Set(wrongType.map(({ name }) => `.${getFileExtension(name)}`))
  // Several files of one type are one fault: their names take the place of the first one's.
  const isOneType = refusedTypes.size === 1 && tooLarge.length === 0
  const ask = tooLarge.length === 0 ? askAboutTypes : wrongType.length === 0 ? askAboutSizes : askAboutTypesAndSizes
  const goesOn = await ask({
    canSkip: files.length > 1,
    count: isOneType ? 1 : files.length - accepted.length,
    fileName: isOneType ? wrongType.map(({ name }) => name).join(', ') : first.name,
    fileType: getFileExtension(first.name),
    fileTypes: [...refusedTypes].join(', '),
    fileSize: Math.round((first.size / MEGABYTE) * 100) / 100,
  })
  return goesOn ? accepted : []
}
