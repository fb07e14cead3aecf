import { jwtDecode } from 'jwt-decode'
import { readSecret } from '@/platform/secureStore'

/** Whose token it is. Texts, as the token has them. */
export interface Identity {
  accountId: string
  userId: string | undefined
}

export const ACCESS_TOKEN = 'accessToken'
export const REFRESH_TOKEN = 'refreshToken'

interface Claims {
  /** Seconds since the epoch. */
  exp?: number
  /** "<account id>:<user id>" */
  sub?: string
}

/** Throws for a text that is no token. */
export const readClaims = (token: string): Claims => jwtDecode<Claims>(token)

/** Who is signed in, by the token on the device. Throws without a readable one. */
export async function readIdentity(): Promise<Identity> {
  const { sub } = readClaims((await readSecret(ACCESS_TOKEN)) ?? '')
  if (!sub) throw new Error('The access token names nobody')
  const [accountId = '', userId] = sub.split(':')
  return { accountId, userId }
}
