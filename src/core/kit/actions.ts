/** An action as the slices and flows see it. `error` is set when the payload is an error object. */
export type Payload<P = void> = {
  type: string
  payload: P
  error?: true
}

/** Makes an action creator that carries its type: `creator<{ id: string }>(FETCH_CONTACT_REQUEST)`. */
export function creator<P = void>(type: string) {
  const create = (payload: P): Payload<P> =>
    payload instanceof Error
      ? { type, payload, error: true }
      : payload === undefined
        ? ({ type } as Payload<P>)
        : { type, payload }
  return Object.assign(create, { type })
}
