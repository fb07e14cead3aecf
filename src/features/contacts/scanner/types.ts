import type { Email, Telephone } from '@/records/types/common'
import type { CompanyLink, Contact } from '@/records/types/people'

export const scanTypes = { FRONT: 'front', BACK: 'back' } as const
export const errorTypes = { SERVICE_UNAVAILABLE: 'service_unavailable', UNABLE_TO_READ: 'unable_to_read' } as const
export const submitTypes = {
  SAVE_AS_NEW_CONTACT: 'saveAsNewContact',
  MERGE_WITH_EXISTING_CONTACT: 'mergeWithExistingContact',
} as const

export type ScanType = (typeof scanTypes)[keyof typeof scanTypes]
export type ErrorType = (typeof errorTypes)[keyof typeof errorTypes]
export type SubmitType = (typeof submitTypes)[keyof typeof submitTypes]

/** What a card says about the person. What it doesn't say is absent, so that saving it clears nothing. */
export interface ScannedContact {
  readonly first_name?: string
  readonly last_name?: string
  readonly telephones: readonly Telephone[]
  readonly emails?: readonly Email[]
  readonly website?: string
}

/** By the reader's names for the fields: true where it is unsure of what it has read. */
export type Doubts = Readonly<Record<string, boolean>>

/** One side of a card, as the reader has understood it. */
export interface CardSide {
  readonly contact: ScannedContact
  readonly companyName: string | null
  readonly jobPosition: string | null
  readonly suspiciousFields: Doubts | null
}

/** The fields in which the user checks a card, in their usual order. */
export const cardFields = [
  'first_name',
  'last_name',
  'companyName',
  'jobPosition',
  'email',
  'phone',
  'mobile',
  'fax',
  'website',
] as const

export type CardField = (typeof cardFields)[number]
export type CardValues = Record<CardField, string>
export type CardFlags = Partial<Record<CardField, boolean>>

/** The contact that a card is to update. One from the picker comes without its links. */
export type MergeTarget = Pick<Contact, 'id' | 'first_name' | 'last_name' | 'telephones' | 'emails' | 'website'> & {
  readonly companies?: readonly CompanyLink[]
}

export interface SimilarContact extends MergeTarget {
  /** With the company's name, for who may see companies. */
  readonly companies?: readonly (CompanyLink & { readonly name?: string })[]
}

export interface CameraParams {
  title: string
  /** The photo is the receiver's. */
  onTakePicture: (uri: string) => void
}
