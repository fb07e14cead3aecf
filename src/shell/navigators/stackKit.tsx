import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native'
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack'
import type { ComponentType } from 'react'

/** Changes how a stack answers actions. */
export type RouterOverride = <Action extends NavigationAction>(
  original: Router<StackNavigationState<ParamListBase>, Action>,
) => Partial<Router<StackNavigationState<ParamListBase>, Action>>

export type Screens = Record<string, () => ComponentType<never>>

/** Every screen draws its own header. In the browser a card fills the window, and what is inside it scrolls. */
export const screenOptions: StackNavigationOptions = { headerShown: false, cardStyle: { flex: 1 } }

type Stack = ReturnType<typeof createStackNavigator>

/** Registers the screens of a table. Each knows the parameters it is opened with; the navigator can't. */
export const registerScreens = (Stack: Stack, screens: Screens, optionsOf?: Record<string, StackNavigationOptions>) =>
  Object.entries(screens).map(([name, load]) => (
    <Stack.Screen key={name} name={name} getComponent={load as () => ComponentType} options={optionsOf?.[name]} />
  ))
