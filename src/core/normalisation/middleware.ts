import type { Action, Middleware } from 'redux'
import { type Entities, mapEntities } from '@/core/normalisation/mappers'
import type { Schema } from '@/core/normalisation/schemas'

/**
 * Older slices get the payload of their successes as ids (`result`) and records by kind and id (`entities`), in forms of
 * the app's own. Flows see the action as it was dispatched.
 */
export interface Normalised {
  result: string | readonly string[]
  entities: Entities
}

interface OlderAction extends Action {
  payload?: unknown
  error?: unknown
  meta?: { schema?: Schema }
}

interface Identified {
  id: string
}

function normalise({ key, isList }: Schema, payload: unknown): Normalised {
  const records = (isList ? payload : [payload]) as readonly Identified[]
  const ids = records.map(({ id }) => id)
  return {
    result: isList ? ids : ids[0]!,
    entities: records.length > 0 ? { [key]: Object.fromEntries(records.map((record) => [record.id, record])) } : {},
  }
}

export const normaliserMiddleware: Middleware = () => (next) => (action) => {
  const { payload, error, meta } = action as OlderAction
  const isMeant = meta?.schema && payload !== undefined && payload !== null && !error
  return next(isMeant ? { ...(action as OlderAction), payload: normalise(meta.schema!, payload) } : action)
}

export const mapperMiddleware: Middleware = () => (next) => (action) => {
  const { payload, error } = action as OlderAction
  const entities = (payload as Partial<Normalised> | null | undefined)?.entities
  if (error || !entities) return next(action)
  return next({ ...(action as OlderAction), payload: { ...(payload as Normalised), entities: mapEntities(entities) } })
}
