import { registerRootComponent } from 'expo'
import { LogBox } from 'react-native'
import { isSignInReturn } from '@/platform/signIn'

// In a development build warnings would lie over the buttons at the bottom; they are in the terminal too.
if (__DEV__) LogBox.ignoreAllLogs()

// The sign-in window comes back to an address of the same page and is closed there: no second app may start in it.
if (!isSignInReturn()) registerRootComponent((require('@/shell/App') as typeof import('@/shell/App')).App)
