/*
 * Tells the kinds of email address apart and picks the first address of a kind, giving null when
 * the list or a match is missing.
 */
import type { Email } from '@/records/types/common'

export const emailTypes = { PRIMARY: 'primary', INVOICING: 'invoicing' } as const

export const isPrimary = (type: string) => type === emailTypes.PRIMARY
export const isInvoicing = (type: string) => type === emailTypes.INVOICING

type Emails = readonly Email[] | null | undefined

export const getPrimaryEmail = (emails: Emails) => emails?.find(({ type }) => isPrimary(type))?.email ?? null
export const getInvoicingEmail = (emails: Emails) => emails?.find(({ type }) => isInvoicing(type))?.email ?? null
