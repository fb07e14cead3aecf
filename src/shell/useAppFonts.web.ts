import { FontDisplay, useFonts } from 'expo-font'
import { fontFiles } from '@/shell/fontFiles'

const swapping = Object.fromEntries(
  Object.entries(fontFiles).map(([name, uri]) => [name, { uri: uri as string, display: FontDisplay.SWAP }]),
)

/** The browser draws texts in a font of its own until the files have come: nothing waits for them. */
export function useAppFonts(): boolean {
  useFonts(swapping)
  return true
}
