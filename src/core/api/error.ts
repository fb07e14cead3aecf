export interface ErrorBody {
  /** Titles are texts for the user. */
  readonly errors?: readonly { readonly title?: string; readonly status?: number }[]
}

/** A call that failed. Without `status` no reply came: the connection was lost or stalled, or what came made no sense. */
export class ApiError extends Error {
  override readonly name = 'ApiError'

  constructor(
    call: string,
    readonly status?: number,
    readonly body?: ErrorBody,
  ) {
    super(`${call}: ${status ?? 'no reply'}`)
  }
}

/** What the service said with its refusal; nothing when no reply came. */
export const bodyOf = (error: unknown): ErrorBody | undefined => (error instanceof ApiError ? error.body : undefined)

/** The service has said no, and has done nothing. After any other failure nobody knows whether it did the work. */
export const isRefusal = (error: unknown): boolean =>
  error instanceof ApiError && error.status !== undefined && error.status < 500

/** The service has no such record. A page of something in between may say the same of its own. */
export const isMissing = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 404 && error.body !== undefined

/** The user lacks the permission, and no other try would change that. A firewall may say the same, in its own words. */
export const isForbidden = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 403 && Array.isArray(error.body?.errors)
