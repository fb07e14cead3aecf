/** A native module with these members. Any other is a method that does nothing, and succeeds. */
export const lenient = (members: object = {}) =>
  new Proxy(members, {
    get(_, name, self): unknown {
      if (name in members || typeof name !== 'string' || name === 'then' || name === '$$typeof')
        return Reflect.get(members, name, self)
      return name === 'getConstants' ? () => ({}) : async () => {}
    },
  })

/** Has a module of every name, except the `absent` ones: their JavaScript must take its other way. */
export function registry(absent: RegExp, make: (name: string) => object) {
  const made: Record<string, object> = Object.create(null)
  return new Proxy(made, {
    get: (_, name) =>
      typeof name !== 'string' || absent.test(name) ? undefined : (made[name] ??= lenient(make(name))),
  })
}

export const constants = (values: object) => ({ getConstants: () => values })
