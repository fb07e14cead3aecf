/*
 * Draws a page with a back link, a picture, and a title and message telling the user that
 * something isn't available. The caller may give its own title and message; a general text is used
 * for each one left undefined. Those defaults are translated while rendering, not when the module
 * loads. Through `memo`, a new render of the parent is skipped while the props are the same.
 */
import { memo } from 'react'
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { icons, illustrations } from '@/common/assets/images'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Body, Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Takes the place of a screen that the user's account or role doesn't include. */
export const NoPermissionsScreen = memo(function NoPermissionsScreen({
  title = translate('permissions.no_permission_to_feature_title'),
  message = translate('permissions.no_permission_to_feature_message'),
}: ScreenProps<typeof ROUTES.MENU_NO_PERMISSION>) {
  useScreenStatusBar(Tints.neutralLight, 'dark')
  // The bottom edge is left out of the safe area, so the content reaches the lower end of the
  // screen. `useCloseScreen` is a hook called in place, and must stay outside any condition.
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
      <TouchableOpacity accessibilityRole="button" onPress={useCloseScreen()} style={styles.back}>
        <Image source={icons.arrowLeft} style={styles.arrow} />
        <Body style={styles.backText}>{translate('permissions.go_back')}</Body>
      </TouchableOpacity>
      <View style={styles.content}>
        <Image source={illustrations.broken} resizeMode="contain" style={styles.picture} />
        <Title accessibilityRole="header" style={styles.title}>
          {title}
        </Title>
        <Body numberOfLines={10} style={styles.message}>
          {message}
        </Body>
      </View>
    </SafeAreaView>
  )
})

/**
 * `alignSelf` keeps the back link as wide as its arrow and text; otherwise the whole row would
 * react to a press. Its padding of 2 grid units above and below makes up 4 of the 7 units under
 * the content.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
  back: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', padding: 2 * Metrics.gridSize },
  arrow: { width: Metrics.iconSize.large, height: Metrics.iconSize.large, tintColor: Tints.neutralDarkest },
  backText: { marginLeft: Metrics.gridSize, color: Tints.neutralDarkest },
  // As much free space below as the back link takes above.
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 7 * Metrics.gridSize },
  picture: { width: 120, height: 120, marginBottom: 2 * Metrics.gridSize },
  title: { width: '80%', marginBottom: Metrics.gridSize, textAlign: 'center', color: Tints.tealDarkest },
  message: { width: '80%', textAlign: 'center', color: Tints.neutralDarkest },
})
