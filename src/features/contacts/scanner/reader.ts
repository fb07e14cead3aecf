/*
 * Sends a photo of a card to the reader service and turns the reply into a CardSide, or into an
 * error type that the caller can store. The reply is taken as unknown and checked on the way: a
 * lacking main part fails the whole reading, while a bad row or text is left out.
 */
import { call, type Flow } from '@/core/kit/flow'
import { uploadForm } from '@/core/transfers'
import { settings } from '@/platform/settings'
import { deleteFile } from '@/platform/temporaryFiles'
import { type CardSide, type ErrorType, errorTypes, type ScannedContact } from './types'

const photo = { field: 'businessCard', name: 'businessCard', type: 'image/jpeg' }

const sendBusinessCardImage = (uri: string) =>
  uploadForm(`${settings.cardReaderOrigin}/businessCards.upload`, uri, photo)

/** Has a photo read. The photo is deleted, however that ends. */
export function* readCard(uri: string): Flow<CardSide | { error: ErrorType }> {
  try {
    const side = readReply(JSON.parse(yield* call(sendBusinessCardImage, uri)))
    // Only the contact counts here: a card that yields just a company name is unable_to_read too.
    return isContactEmpty(side.contact) ? { error: errorTypes.UNABLE_TO_READ } : side
  } catch {
    // Takes a failed upload, text that isn't JSON and a reply of the wrong shape alike, so callers
    // get an error value and needn't catch.
    return { error: errorTypes.SERVICE_UNAVAILABLE }
  } finally {
    // Runs after a cancel as well, when neither return is reached.
    deleteFile(uri)
  }
}

/**
 * Texts and lists are both judged by length, so undefined and [] count as empty.
 */
const isContactEmpty = (contact: ScannedContact) => Object.values(contact).every((value) => !value?.length)

type Fields = Record<string, unknown>

const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/**
 * For the parts a reply can't do without. The throw ends in the catch of readCard.
 */
function fieldsOf(value: unknown): Fields {
  if (!isFields(value)) throw new Error('The reply is not of its shape')
  return value
}

const rowsOf = (value: unknown) => (Array.isArray(value) ? value.filter(isFields) : [])

/** Of several readings the first counts. */
function textOf(value: unknown): string | undefined {
  // Wrapping and flattening lets one text and a list pass the same way: 'Ann' and ['Ann', 'Anne']
  // both give 'Ann'. But ['', 'Ann'] gives undefined, as the second is never tried.
  const [first] = [value].flat()
  return (typeof first === 'string' && first.trim()) || undefined
}

function readReply(reply: unknown): CardSide {
  const data = fieldsOf(fieldsOf(reply).data)
  const contact = fieldsOf(data.contact)
  const { company, job_position, suspicious_fields: doubts } = fieldsOf(data.meta)
  return {
    contact: {
      first_name: textOf(contact.first_name),
      last_name: textOf(contact.last_name),
      website: textOf(contact.website),
      telephones: rowsOf(contact.telephones).flatMap(({ type, number: read }) => {
        // A row needs both a number and one of the three known types; otherwise the empty list
        // makes flatMap drop it.
        const number = textOf(read)
        return number && (type === 'phone' || type === 'mobile' || type === 'fax') ? [{ type, number }] : []
      }),
      // Whatever the reader calls an address, the one that is kept becomes the contact's own.
      emails: rowsOf(contact.emails).flatMap(({ email: read }) => {
        const email = textOf(read)
        return email ? [{ type: 'primary' as const, email }] : []
      }),
    },
    companyName: textOf(company) ?? null,
    jobPosition: textOf(job_position) ?? null,
    suspiciousFields: isFields(doubts)
      ? Object.fromEntries(Object.entries(doubts).map(([name, flag]) => [name, Boolean(flag)]))
      : null,
  }
}
