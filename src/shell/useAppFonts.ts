import { useFonts } from 'expo-font'
import { fontFiles } from '@/shell/fontFiles'

/** Whether texts can be drawn. The files lie in the app, so it takes a moment only; without them the phone's font will do. */
export function useAppFonts(): boolean {
  const [areLoaded, error] = useFonts(fontFiles)
  return areLoaded || error !== null
}
