import type { StoredUser } from '@/records/types/people'

/** The user who is signed in, with the two letters of his or her language. */
export type CurrentUser = StoredUser & { readonly languageISO6391?: string }
