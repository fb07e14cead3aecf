/*
 * Shows a quotation and gives the address of its PDF, once the quotation is known to exist.
 */
import { info, method, type Group } from '../kit/method'
import { object, oneOf, text } from '../kit/schema'

export const quotations: Group = {
  info: info('quotations'),
  download: method(object({ id: text, format: oneOf('pdf') }), ({ id }, { store, address }) => ({
    data: { location: address('quotations', store.quotations.need(id).id, 'quotation.pdf') },
  })),
}
