import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native'
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack'
import type { ComponentType } from 'react'
import type { ScreenSource } from '@/shell/navigators/lazy'
import { ScreenHost } from '@/shell/navigators/ScreenHost'

/** Changes how a stack answers actions. */
export type RouterOverride = <Action extends NavigationAction>(
  original: Router<StackNavigationState<ParamListBase>, Action>,
) => Partial<Router<StackNavigationState<ParamListBase>, Action>>

export type Screens = Record<string, ScreenSource<ComponentType<never>>>

/** Every screen draws its own header. In the browser a card fills the window, and what is inside it scrolls. */
export const screenOptions: StackNavigationOptions = { headerShown: false, cardStyle: { flex: 1 } }

type Stack = ReturnType<typeof createStackNavigator>

/** Registers the screens of a table. The table has checked that each fits its parameters; the navigator can't. */
export const registerScreens = (Stack: Stack, screens: Screens, optionsOf?: Record<string, StackNavigationOptions>) =>
  Object.entries(screens).map(([name, source]) => (
    <Stack.Screen key={name} name={name} options={optionsOf?.[name]}>
      {({ route }: { route: { params?: object } }) => (
        <ScreenHost source={source as ScreenSource<ComponentType<object>>} params={route.params} />
      )}
    </Stack.Screen>
  ))
