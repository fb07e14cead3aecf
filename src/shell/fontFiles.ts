/*
 * Maps the app's three font family names to their bundled files, in the form that expo-font loads.
 */
import type { FontSource } from 'expo-font'
import { fontFamily } from '@/ui/tokens/fonts'

export const fontFiles: Record<string, FontSource> = {
  [fontFamily.REGULAR]: require('@/common/assets/fonts/InterUI-Regular.ttf'),
  [fontFamily.MEDIUM]: require('@/common/assets/fonts/InterUI-Medium.ttf'),
  [fontFamily.BOLD]: require('@/common/assets/fonts/InterUI-Bold.ttf'),
}
