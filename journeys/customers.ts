/** Of all that contacts and companies both can hold, what a form doesn't show and could therefore lose. */
export const unshown = {
  telephones: [
    { type: 'phone', number: '02 111 11 11' },
    { type: 'mobile', number: '0470 11 11 11' },
    { type: 'phone', number: '02 222 22 22' },
  ],
  emails: [
    { type: 'primary', email: 'first@mill.test' },
    { type: 'invoicing', email: 'bills@mill.test' },
    { type: 'private', email: 'home@mill.test' },
    { type: 'primary', email: 'second@mill.test' },
  ],
  addresses: [
    { type: 'invoicing', address: { addressee: 'Accounts', line_1: 'Box 4', city: 'Gent', country: 'BE' } },
    { type: 'primary', address: { line_1: 'Kaai 1', country: 'BE', floor: '3' } },
  ],
  national_identification_number: 'Hidden in Belgium',
}

/** After the number that the form shows, the last of its type, has become this one. */
export const withPhone = (number: string) => [...unshown.telephones.slice(0, 2), { type: 'phone', number }]

/** A stored record, without the time of its last change. */
export const timeless = (record: object | undefined) => ({ ...record, updated_at: undefined })
