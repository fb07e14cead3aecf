export interface PdfViewProps {
  /** Of a `LocalFile`. */
  uri: string
  /** The pages are on their way to the screen. */
  onLoad: () => void
  /** The file is no PDF, or can't be drawn. */
  onError: (error: unknown) => void
}
