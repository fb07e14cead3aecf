import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useSelector } from 'react-redux'
import { navigationRef } from '@/core/navigation/navigationService'
import { selectUsersLeft } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { onHardwareBack } from '@/platform/hardwareBack'
import { useCover } from '@/shell/gates/useCover'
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
  const keepCoverInFront = useCover()
  const usersLeft = useSelector(selectUsersLeft)
  usePlatformReports()
  useEffect(() => screenEvents.watchRenewals(), [screenEvents])
  // Comes after the container's own listener, and so is asked before it.
  useEffect(() => onHardwareBack(pressBack), [])
  return (
    <SplashScreenWrapper>
      <NavigationContainer
        // The next user finds no screen of the last one.
        key={usersLeft}
        ref={navigationRef}
        theme={theme}
        documentTitle={{ formatter: () => 'Brevano' }}
        onReady={() => {
          screenEvents.start(getCurrentRoute())
          keepCoverInFront()
        }}
        onStateChange={() => {
          screenEvents.change(getCurrentRoute())
          keepCoverInFront()
        }}
      >
        <Root />
      </NavigationContainer>
    </SplashScreenWrapper>
  )
}
