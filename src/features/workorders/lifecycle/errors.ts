import { objection } from '@/core/errors'

// Both give their reason as the service does.

/** Nobody knows whether the service has done its work: it gave no answer, and the work order can't be read either. */
export class NoAnswer extends Error {
  override name = 'NoAnswer'
  readonly body = objection('work_orders.no_answer').body
}

/** Only pictures keep a draft from being finalized. Its message names them. */
export class PicturesFailed extends Error {
  override name = 'PicturesFailed'
  readonly body = { errors: [{ title: this.message }] }
}
