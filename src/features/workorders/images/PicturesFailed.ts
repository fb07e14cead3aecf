import type { ErrorBody } from '@/core/api/error'

/** Only pictures keep a draft from being finalized. It gives its reason as the service does. */
export class PicturesFailed extends Error {
  override name = 'PicturesFailed'
  readonly body: ErrorBody

  constructor(title: string) {
    super('The pictures of a draft could not be sent')
    this.body = { errors: [{ title }] }
  }
}
