import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { navigationRef } from '@/core/navigation/navigationService'
import { dispatch } from '@/core/store'
import { onHardwareBack } from '@/platform/hardwareBack'
import { Root } from '@/shell/navigators/Root'
import { pressBack } from '@/shell/pressBack'
import { createScreenEvents } from '@/shell/screenEvents'
import { SplashScreenWrapper } from '@/shell/SplashScreenWrapper'
import { usePlatformReports } from '@/shell/usePlatformReports'
import { Tints } from '@/ui/tokens/tints'

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: Tints.neutralLight, card: Tints.white, border: Tints.neutral },
}

const getCurrentRoute = () => navigationRef.current?.getCurrentRoute()

/** All screens, and the place where their comings and goings and the phone's reports become actions. */
export function Navigation() {
  const [screenEvents] = useState(() => createScreenEvents(dispatch))
  const keepNoInternetInFront = usePlatformReports()
  useEffect(() => screenEvents.watchRenewals(), [screenEvents])
  // Comes after the container's own listener, and so is asked before it.
  useEffect(() => onHardwareBack(pressBack), [])
  return (
    <SplashScreenWrapper>
      <NavigationContainer
        ref={navigationRef}
        theme={theme}
        documentTitle={{ formatter: () => 'Brevano' }}
        onReady={() => screenEvents.start(getCurrentRoute())}
        onStateChange={() => {
          screenEvents.change(getCurrentRoute())
          keepNoInternetInFront()
        }}
      >
        <Root />
      </NavigationContainer>
    </SplashScreenWrapper>
  )
}
