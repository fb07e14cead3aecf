import { useFocusEffect } from '@react-navigation/native'
import { memo, type ReactNode, useCallback } from 'react'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { onHardwareBack } from '@/platform/hardwareBack'
import { Header as HeaderBar } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

interface HeaderProps {
  title: string
  /** On Android a floating button adds instead. */
  onAddPress?: () => void
  /** Further buttons, before the one that adds. */
  children?: ReactNode
}

/** Opens the menu home from wherever the overview was opened, and says that the press is dealt with. */
const goToMenu = () => {
  navigationService.navigate(ROUTES.MENU_HOME)
  return true
}

/** The top bar of the overviews that the menu opens. Its arrow and the phone's back button lead to the menu home. */
export const Header = memo(function OverviewHeader({ title, onAddPress, children }: HeaderProps) {
  useScreenStatusBar(Tints.tealDarkest, 'light')
  useFocusEffect(useCallback(() => onHardwareBack(goToMenu), []))
  return (
    <TitleBar
      left={<HeaderBar.Button icon={icons.arrowLeft} accessibilityLabel={translate('tabs.menu')} onPress={goToMenu} />}
      title={title}
    >
      {children}
      {!isAndroidLook && onAddPress && (
        <HeaderBar.Button
          icon={icons.add}
          accessibilityLabel={translate('navigator.button.add')}
          onPress={onAddPress}
        />
      )}
    </TitleBar>
  )
})
