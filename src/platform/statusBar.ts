import { setStatusBarStyle } from 'expo-status-bar'

/** Android and iOS draw the app under the status bar: its colour is what the screen shows there, only its icons change. */
export function setStatusBar({ style = 'light' }: { color: string; style?: 'light' | 'dark' }) {
  setStatusBarStyle(style)
}
