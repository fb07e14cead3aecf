import { toBase64Url } from '@/platform/base64Url'

/**
 * Authorization code sign-in with PKCE and `state`, the part that every platform shares. What differs is who shows the
 * sign-in page and where it comes back to.
 */
export interface SignInSettings {
  authorizationEndpoint: string
  tokenEndpoint: string
  clientId: string
  /** Further parameters of the authorization request. */
  parameters?: Record<string, string>
}

export interface SignInResult {
  accessToken?: string
  refreshToken?: string
}

export interface SignInPlatform {
  redirectUri: string
  randomBytes: (count: number) => Uint8Array
  sha256: (text: string) => Promise<Uint8Array>
  /** Shows the page and gives the address that it came back to; rejects when the user closes it. */
  showPage: (address: string) => Promise<string>
}

export async function signIn(settings: SignInSettings, platform: SignInPlatform): Promise<SignInResult> {
  const { redirectUri, randomBytes, sha256, showPage } = platform
  const state = toBase64Url(randomBytes(16))
  const verifier = toBase64Url(randomBytes(32))
  const query = new URLSearchParams({
    ...settings.parameters,
    response_type: 'code',
    client_id: settings.clientId,
    redirect_uri: redirectUri,
    state,
    code_challenge: toBase64Url(await sha256(verifier)),
    code_challenge_method: 'S256',
  })
  const answer = new URL(await showPage(`${settings.authorizationEndpoint}?${query.toString()}`)).searchParams
  // Only the page that this very request opened may answer it.
  if (answer.get('state') !== state) throw new Error('The sign-in page answered another request')
  const code = answer.get('code')
  if (!code) throw new Error(answer.get('error') ?? 'The sign-in page gave no code')

  const reply = await fetch(settings.tokenEndpoint, {
    method: 'POST',
    headers: { Accept: 'application/json', 'Content-Type': 'application/x-www-form-urlencoded' },
    body: new URLSearchParams({
      grant_type: 'authorization_code',
      code,
      redirect_uri: redirectUri,
      client_id: settings.clientId,
      code_verifier: verifier,
    }).toString(),
    signal: AbortSignal.timeout(30_000),
  })
  if (!reply.ok) throw new Error(`The service refused the sign-in (${reply.status})`)
  const tokens = (await reply.json()) as { access_token?: string; refresh_token?: string }
  return { accessToken: tokens.access_token, refreshToken: tokens.refresh_token }
}
