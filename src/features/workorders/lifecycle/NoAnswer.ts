import { objection } from '@/core/errors'

/** Nobody knows whether the service has done its work: it gave no answer, and the work order can't be read either. */
export class NoAnswer extends Error {
  override name = 'NoAnswer'
  readonly body = objection('work_orders.no_answer').body
}
