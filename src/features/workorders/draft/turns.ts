import { Lane } from '@/core/kit/lane'

const lanes = new Map<string, Lane>()

/** Updates, opening and finalizing of one draft take turns. Pictures take long, and hold up no other change or screen. */
export function turnsOf(id: string, kind: 'values' | 'pictures' = 'values'): Lane {
  const key = `${kind} ${id}`
  const lane = lanes.get(key) ?? new Lane({ isAwaited: kind === 'values' })
  lanes.set(key, lane)
  return lane
}

export const forgetTurns = (): void => lanes.clear()
