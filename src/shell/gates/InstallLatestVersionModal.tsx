/*
 * Draws a full-screen card that tells the user to update, with one button that dispatches the
 * action leading to the store. It takes no props, keeps no state and offers no way to close it.
 * The card is put together from small parts hung on `Modal`, which are used only here.
 */
import type { ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { animations } from '@/common/assets/images'
import { dispatch } from '@/core/store'
import { navigateToStore } from '@/core/version/actions'
import { translate } from '@/localisation/translate'
import { PrimaryButtonLight } from '@/ui/buttons/PrimaryButton'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Body, Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface PartProps {
  children?: ReactNode
}

/**
 * `styles` is declared further down; that works because it is read only when a part renders, after
 * the module has loaded.
 */
const Card = ({ children }: PartProps) => <View style={styles.card}>{children}</View>

/**
 * `Object.assign` puts the parts on the `Card` function itself, so `Modal` and `Card` are the same
 * component.
 */
const Modal = Object.assign(Card, {
  InfoContainer: ({ children }: PartProps) => <View style={styles.info}>{children}</View>,
  Icon: () => <Image source={animations.appUpdate} style={styles.icon} />,
  Divider: () => <View style={styles.divider} />,
  ButtonContainer: ({ children }: PartProps) => <View style={styles.buttons}>{children}</View>,
})

/** The service no longer answers this version of the app: there is no way past this screen. */
export function InstallLatestVersionModal() {
  // The colour is that of the screen behind the card, so both have to change together.
  useScreenStatusBar(Tints.tealDarkest, 'light')
  return (
    <View style={styles.screen}>
      <Modal>
        <Modal.InfoContainer>
          <Modal.Icon />
          <Title accessibilityRole="header" style={styles.title}>
            {translate('update.title')}
          </Title>
          <Body numberOfLines={10} style={styles.text}>
            {translate('update.context')}
          </Body>
        </Modal.InfoContainer>
        <Modal.Divider />
        <Modal.ButtonContainer>
          <PrimaryButtonLight
            text={translate('update.button')}
            onPress={() => dispatch(navigateToStore(undefined))}
            style={styles.button}
          />
        </Modal.ButtonContainer>
      </Modal>
    </View>
  )
}

/**
 * The card's `overflow: 'hidden'` cuts the backgrounds of its parts to the rounded corners;
 * without it their square corners would cover them.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Tints.tealDarkest },
  card: { width: '90%', borderRadius: 8, overflow: 'hidden' },
  info: { alignItems: 'center', padding: 3 * Metrics.gridSize, backgroundColor: Tints.neutralLight },
  icon: { width: 120, height: 120, marginBottom: 2 * Metrics.gridSize },
  title: { marginBottom: Metrics.gridSize, textAlign: 'center', color: Tints.tealDarkest },
  text: { textAlign: 'center', color: Tints.tealDarkest },
  divider: { height: 1, backgroundColor: Tints.teal },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    padding: 2 * Metrics.gridSize,
    backgroundColor: Tints.white,
  },
  button: { flex: 1 },
})
