import { AppState } from 'react-native'

/** In front, on the way out, or in the background. A browser's page follows its own visibility. */
export type AppStateText = 'active' | 'inactive' | 'background'

export function onAppStateChange(listener: (state: AppStateText) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state as AppStateText))
  return () => subscription.remove()
}
