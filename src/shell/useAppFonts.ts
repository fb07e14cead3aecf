import { type FontSource, useFonts } from 'expo-font'
import { fontFamily } from '@/ui/tokens/fonts'

const fontFiles: Record<string, FontSource> = {
  [fontFamily.REGULAR]: require('@/common/assets/fonts/InterUI-Regular.ttf'),
  [fontFamily.MEDIUM]: require('@/common/assets/fonts/InterUI-Medium.ttf'),
  [fontFamily.BOLD]: require('@/common/assets/fonts/InterUI-Bold.ttf'),
}

/** Whether texts can be drawn. The files lie in the app, so it takes a moment only; without them the phone's font will do. */
export function useAppFonts(): boolean {
  const [areLoaded, error] = useFonts(fontFiles)
  return areLoaded || error !== null
}
