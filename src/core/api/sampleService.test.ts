/*
 * Starts a sample service, signs in, and passes the `list` reply of each contract group in use
 * through the reply check, which must give it back unchanged.
 */
import { startTestService } from '../../../service/testing'
import { contract } from './contract'
import type { Shape } from './method'
import { readReply } from './shape'

const filters: Record<string, object> = {
  levelTwoAreas: { country: 'BE', language: 'en' },
  workOrders: { include: 'time.users,customer', includes: 'time,images' },
}
/** Declared, but never asked for. */
const unused = ['customers', 'levelTwoArea']

test('every record of the sample service passes the check of replies as it is', async () => {
  const service = await startTestService()
  await service.signIn()
  try {
    for (const [group, { list }] of Object.entries<Record<string, Shape>>(contract)) {
      if (!list || unused.includes(group)) continue
      const { status, ...reply } = await service.call(`${group}.list`, filters[group])
      expect([group, status]).toEqual([group, 200])
      // Equality also fails where the check converts something: a null `emails` would come back as
      // [], a `quantity` of "3" as 3.
      expect(readReply(reply, { ...list, isList: true })).toEqual(reply)
    }
  } finally {
    await service.stop()
  }
})
