import { registerRootComponent } from 'expo'
import { isSignInReturn } from '@/platform/signIn'

// The sign-in window comes back to an address of the same page and is closed there: no second app may start in it.
if (!isSignInReturn()) registerRootComponent((require('@/shell/App') as typeof import('@/shell/App')).App)
