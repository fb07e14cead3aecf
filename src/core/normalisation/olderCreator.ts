/** Makes a creator of older actions, which carry their fields beside the type: `olderCreator(TYPE, (id) => ({ id }))`. */
export const olderCreator = <T extends string, Args extends unknown[], Fields extends object>(
  type: T,
  fieldsOf: (...args: Args) => Fields,
) => Object.assign((...args: Args) => ({ type, ...fieldsOf(...args) }), { type })
