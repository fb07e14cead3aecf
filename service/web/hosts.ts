/** The names under which this machine is known. A request's `Host` header proves nothing: its sender chooses it. */
import { hostname, networkInterfaces } from 'node:os'

/** Names are written as in an address, so IPv6 stands in brackets. */
export const isLoopback = (name: string) => ['localhost', '127.0.0.1', '[::1]'].includes(name)

/** Also what others in its network call it, such as a phone on the desk. */
export function isThisMachine(name: string): boolean {
  const addresses = Object.values(networkInterfaces())
    .flatMap((entries) => entries ?? [])
    .map(({ address, family }) => (family === 'IPv6' ? `[${address}]` : address))
  const own = hostname().toLowerCase()
  return isLoopback(name) || [...addresses, own, `${own}.local`].includes(name)
}
