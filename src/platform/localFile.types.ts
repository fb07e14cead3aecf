/**
 * A file of the app's own on the device: picked, photographed or downloaded. Whoever gets one deletes it
 * (`deleteFile`) when it has served. `Image` can show its `uri`.
 */
export interface LocalFile {
  readonly uri: string
  /** What a person calls it, with its extension. */
  readonly name: string
  /** The MIME type; empty where nobody knows it. */
  readonly type: string
  /** In bytes. */
  readonly size: number
}

export type FileLabel = Pick<LocalFile, 'name' | 'type'>

/** The one part of a multipart form. */
export interface FormPart extends FileLabel {
  readonly field: string
}

export interface TransferReply {
  readonly status: number
  readonly body: string
}

export interface GalleryOptions {
  readonly limit: number
  readonly allowVideo?: boolean
}

/** What Android tells somebody who has refused a permission before. */
export interface PermissionPrompt {
  readonly title: string
  readonly message: string
  readonly buttonPositive: string
  readonly buttonNegative?: string
  readonly buttonNeutral?: string
}
