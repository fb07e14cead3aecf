import { createContext } from 'react'

/**
 * How to ask again for what a screen loads, by kind of request; each call ends with the answer. The screen's frame keeps
 * this, because a screen that breaks on a stored record is gone before it could ask for a better one.
 */
export type ScreenLoads = Map<object, () => Promise<unknown>>

export const ScreenLoadsContext = createContext<ScreenLoads | null>(null)
