/** A short message at the bottom of the screen. What is absent takes the view's own default. */
export interface Toast {
  /** Names the toast in later updates and in its hiding; milliseconds since the epoch. */
  readonly timestamp: number
  readonly title?: string
  readonly isLoading?: boolean
  readonly isClearable?: boolean
  readonly hideAfterTimeout?: boolean
  readonly timeoutDuration?: number
  /** Offered as a link that reads `customActionText`. */
  readonly customAction?: () => void
  readonly customActionText?: string
  /** It tells of something that the service doesn't have yet, and that a logout would lose. */
  readonly isUnsaved?: boolean
}

/** Who will change or hide the toast later gives it a timestamp of its own, from `newToastTimestamp`. */
export type NewToast = Omit<Toast, 'timestamp'> & { readonly timestamp?: number }
