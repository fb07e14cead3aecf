/**
 * Transfers that may take as long as they need: on a slow link a photo is under way for minutes. They end only when
 * nothing moves any more. Phone and browser share this file, because `XMLHttpRequest` tells of its progress on both.
 */
const PATIENCE = 30_000

/** What was "sent" may still wait in the system's buffers, from where it leaves without a word: so much, so slowly. */
const BUFFERED_BYTES = 1_000_000
const SLOWEST_BYTES_A_SECOND = 8000

/** Says that something has moved. Who sends gives the number of bytes sent so far. */
export type Moved = (sentBytes?: number) => void

/**
 * Watches any transfer that tells of its progress. When nothing has moved for half a minute, it rejects, and `stalled`
 * tells the transfer to give up.
 */
export function untilStalled<T>(start: (moved: Moved, stalled: AbortSignal) => Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const stall = new AbortController()
    let timer: ReturnType<typeof setTimeout> | undefined
    let hasEnded = false
    const end = () => {
      hasEnded = true
      clearTimeout(timer)
    }
    const giveUp = () => {
      end()
      reject(new Error('The transfer has stalled'))
      stall.abort()
    }
    const moved: Moved = (sentBytes = 0) => {
      if (hasEnded) return
      clearTimeout(timer)
      timer = setTimeout(giveUp, PATIENCE + (Math.min(sentBytes, BUFFERED_BYTES) / SLOWEST_BYTES_A_SECOND) * 1000)
    }
    start(moved, stall.signal).finally(end).then(resolve, reject)
    if (!timer) moved()
  })
}

export interface Transfer {
  method: 'GET' | 'POST'
  headers?: Record<string, string>
  body?: string | Blob | FormData
  /** Ends it before its time. */
  signal?: AbortSignal
}

const exchange = (address: string, { method, headers = {}, body, signal }: Transfer, as: 'text' | 'blob') =>
  untilStalled(
    (moved, stalled) =>
      new Promise<XMLHttpRequest>((resolve, reject) => {
        const request = new XMLHttpRequest()
        request.open(method, address)
        request.responseType = as
        for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
        // With this listener a browser first asks another origin for leave, which a plain GET doesn't need.
        if (body !== undefined) request.upload.addEventListener('progress', ({ loaded }) => moved(loaded))
        request.addEventListener('progress', () => moved())
        request.addEventListener('load', () => resolve(request))
        for (const end of ['error', 'abort', 'timeout'])
          request.addEventListener(end, () => reject(new Error('The connection was lost')))
        for (const stop of [stalled, signal]) stop?.addEventListener('abort', () => request.abort())
        request.send(body)
      }),
  )

const statusOf = ({ status }: XMLHttpRequest) => ({ status, ok: status >= 200 && status < 300 })

/** In place of `fetch`, for text: rejects only when no answer came, whatever its status. */
export async function transfer(address: string, sent: Transfer): Promise<Pick<Response, 'ok' | 'status' | 'text'>> {
  const request = await exchange(address, sent, 'text')
  return { ...statusOf(request), text: async () => request.responseText }
}

/** The same for an answer that is a file, in a browser. */
export async function transferBlob(address: string, sent: Transfer): Promise<Pick<Response, 'ok' | 'status' | 'blob'>> {
  const request = await exchange(address, sent, 'blob')
  return { ...statusOf(request), blob: async () => request.response }
}
