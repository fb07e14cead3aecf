import type { ExternalApp } from '@/platform/links'

/** The browser hands every address on; whether an app answers it, only the system knows. */
export async function openAddress(address: string): Promise<void> {
  window.open(address, '_blank', 'noopener')
}

export async function canOpenAddress(address: string): Promise<boolean> {
  return URL.canParse(address)
}

export async function isAppInstalled(_app: ExternalApp): Promise<boolean> {
  return true
}
