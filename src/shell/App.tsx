import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { useEffect } from 'react'
import { Pressable, Text, View } from 'react-native'
import { Provider, useSelector } from 'react-redux'
import { actionCreators as connectionActions } from '@/core/connection/actions'
import { navigationRef } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { unmountApplication } from '@/core/root/actions'
import { runRootFlow, store } from '@/core/root/store'
import { loginRequest, logout } from '@/core/session/actions'
import { selectError, selectIsLoggingIn, selectIsSplashScreenShown } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { selectCurrentUser, selectPermissions } from '@/core/users/selectors'
import { getEntityName } from '@/core/users/entityName'
import { onConnectionChange } from '@/platform/network'

const Stack = createStackNavigator()

function LoginScreen() {
  const isLoggingIn = useSelector(selectIsLoggingIn)
  const error = useSelector(selectError)
  return (
    <View>
      <Text>{error ?? ''}</Text>
      <Pressable accessibilityRole="button" disabled={isLoggingIn} onPress={() => dispatch(loginRequest())}>
        <Text>{isLoggingIn ? 'Logging in' : 'Log in'}</Text>
      </Pressable>
    </View>
  )
}

function HomeScreen({ route }: { route: { params?: object } }) {
  const user = useSelector(selectCurrentUser)
  const permissions = useSelector(selectPermissions)
  return (
    <View>
      <Text>{`home: ${JSON.stringify(route.params ?? {})}`}</Text>
      <Text>{`user: ${getEntityName(user)}`}</Text>
      <Text>{`permissions: ${permissions.length}`}</Text>
      <Pressable accessibilityRole="button" onPress={() => dispatch(logout())}>
        <Text>Log out</Text>
      </Pressable>
    </View>
  )
}

const VersionScreen = () => <Text>Please update your app</Text>

const Splash = () => (useSelector(selectIsSplashScreenShown) ? <Text>Splash</Text> : null)

export function App() {
  useEffect(() => {
    const unsubscribe = onConnectionChange((isConnected) =>
      dispatch(connectionActions.handleConnectionChange(isConnected)),
    )
    runRootFlow()
    return () => {
      unsubscribe()
      dispatch(unmountApplication())
    }
  }, [])
  return (
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator initialRouteName={ROUTES.LOADING} screenOptions={{ animation: 'none' }}>
          <Stack.Screen name={ROUTES.LOADING} component={View} />
          <Stack.Screen name={ROUTES.AUTH} component={LoginScreen} />
          <Stack.Screen name={ROUTES.VERSION} component={VersionScreen} />
          <Stack.Screen name={ROUTES.TABS} component={HomeScreen} />
        </Stack.Navigator>
      </NavigationContainer>
      <Splash />
    </Provider>
  )
}
