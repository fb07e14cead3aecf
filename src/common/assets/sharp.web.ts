import type { sharp as nativeSharp } from './sharp'

const density = Math.min(Math.ceil(window.devicePixelRatio), 3)

/** For the browser the bundler names a picture's smallest file only; the one that suits the screen lies beside it. */
export const sharp: typeof nativeSharp = (picture) => {
  const file = picture as unknown as { uri: string }
  if (density > 1 && !file.uri.includes('@')) file.uri = file.uri.replace(/(?=\.\w+$)/, `@${density}x`)
  return picture
}
