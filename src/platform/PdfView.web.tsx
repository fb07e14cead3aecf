import type { PDFPageProxy } from 'pdfjs-dist'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { blobAt } from '@/platform/blobs'
import type { PdfViewProps } from '@/platform/PdfView.types'

/** The pages are drawn by PDF.js: a frame with the browser's own viewer shows nothing on a phone. */
export function PdfView({ uri, onLoad, onError }: PdfViewProps) {
  const [pages, setPages] = useState<readonly PDFPageProxy[]>([])
  const loaded = useEffectEvent(onLoad)
  const failed = useEffectEvent(onError)

  useEffect(() => {
    let isClosed = false
    const opening = openDocument(uri)
    const show = async () => {
      const pdf = await (await opening).promise
      const all = await Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1)))
      if (isClosed) return
      setPages(all)
      loaded()
    }
    show().catch((error) => isClosed || failed(error))
    return () => {
      isClosed = true
      opening.then((task) => task.destroy()).catch(() => {})
    }
  }, [uri])

  return (
    <div role="document" tabIndex={0} style={styles.pages}>
      {pages.map((page) => (
        <Page key={page.pageNumber} page={page} onError={onError} />
      ))}
    </div>
  )
}

// The build hands both files on as they are (see metro.config.js); they are fetched when the first PDF opens.
const LIBRARY: string = require('pdfjs-dist/legacy/build/pdf.min.mjs')
const WORKER: string = require('pdfjs-dist/legacy/build/pdf.worker.min.mjs')

let failedLoads = 0

async function openDocument(uri: string) {
  // A browser remembers a module that it couldn't fetch: a new try needs a new address.
  const again = failedLoads ? `?try=${failedLoads}` : ''
  const pdfjs: typeof import('pdfjs-dist') = await import(/* webpackIgnore: true */ LIBRARY + again).catch(count)
  pdfjs.GlobalWorkerOptions.workerSrc = WORKER + again
  const task = pdfjs.getDocument({ data: await blobAt(uri).arrayBuffer(), isEvalSupported: false, verbosity: 0 })
  // So does PDF.js with its worker, whose failure has no name of its own.
  task.promise.catch((error) => error instanceof pdfjs.InvalidPDFException || task.destroyed || failedLoads++)
  return task
}

function count(error: unknown): never {
  failedLoads++
  throw error
}

/** Twice the screen's, for zooming in. With more than that a browser drops thin lines when it shrinks the page. */
const pixelsAcross = (sheet: HTMLElement) => Math.min(2 * sheet.clientWidth * devicePixelRatio, 2000) || 2000

/** A page holds its pixels only while it is near the screen: a hundred of them would not fit in a phone. */
function Page({ page, onError }: { page: PDFPageProxy } & Pick<PdfViewProps, 'onError'>) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const [isNear, setIsNear] = useState(false)
  const [text, setText] = useState('')
  const failed = useEffectEvent(onError)
  const { width, height } = page.getViewport({ scale: 1 })

  useEffect(() => {
    const observer = new IntersectionObserver((changes) => setIsNear(changes.at(-1)?.isIntersecting ?? false), {
      root: canvas.current?.parentElement,
      rootMargin: '100% 0px',
    })
    if (canvas.current) observer.observe(canvas.current)
    return () => observer.disconnect()
  }, [])

  useEffect(() => {
    const sheet = canvas.current
    if (!isNear || !sheet) return
    let isGone = false
    const viewport = page.getViewport({ scale: pixelsAcross(sheet) / width })
    Object.assign(sheet, { width: viewport.width, height: viewport.height })
    const drawing = page.render({ canvas: sheet, viewport })
    drawing.promise
      .then(() => page.getTextContent())
      .then(({ items }) => setText(items.map((item) => ('str' in item ? item.str : '')).join(' ')))
      .catch((error) => isGone || failed(error))
    return () => {
      isGone = true
      drawing.cancel()
      Object.assign(sheet, { width: 0, height: 0 })
    }
  }, [isNear, page, width])

  // What stands inside a canvas is what a screen reader says.
  return (
    <canvas ref={canvas} style={{ ...styles.page, aspectRatio: width / height }}>
      {text}
    </canvas>
  )
}

const styles = {
  pages: { position: 'absolute', inset: 0, overflowY: 'auto', padding: '0 8px', outline: 'none' },
  page: {
    display: 'block',
    width: '100%',
    height: 'auto',
    maxWidth: 920,
    margin: '8px auto',
    background: 'white',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.25)',
  },
} as const
