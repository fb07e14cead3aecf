import type { ReactNode } from 'react'
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { useSelector, useStore } from 'react-redux'
import type { Action } from 'redux'
import type { RootState } from '@/core/root/rootState'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SaveStatus } from '@/ui/feedback/SaveStatus'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { Lockable } from '@/ui/frame/Lockable'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenOpen } from '@/ui/navigation/useIsScreenOpen'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { BottomBar, LightButton, pills } from './buttons'
import { selectBusinessCardScanner, selectIsSaving } from './selectors'

interface Choice {
  text: string
  onPress: () => void
}

interface StepProps {
  /** For records that resemble the card. Until it has an answer, the message and the cards would claim too much. */
  search: { isPending: boolean; error: unknown; retry: () => void }
  message: string
  /** The cards. */
  children: ReactNode
  /** Under the cards: opens a picker. */
  pick: Choice
  /** In the bar at the bottom. */
  add?: Choice
  /** In the header. */
  skip?: Choice
}

/** The frame of the two steps that ask whether the card's person, and then its company, are known already. */
export function Step({ search, message, children, pick, add, skip }: StepProps) {
  const close = useCloseScreen()
  const isTabletMode = useTabletMode()
  const { error } = useSelector(selectBusinessCardScanner)
  const isSaving = useSelector(selectIsSaving)
  return (
    <ModalFrame>
      <TitleBar light left={<Header.BackButton onPress={close} />} title={translate('contact.add_business_card')}>
        {skip && <Header.TextButton secondary title={skip.text} disabled={isSaving} onPress={skip.onPress} />}
      </TitleBar>
      <Divider wide light />
      <SaveStatus isBusy={isSaving} error={error} />
      <ScrollView contentContainerStyle={isTabletMode && centred}>
        <Lockable isLocked={isSaving}>
          {search.isPending ? (
            <SpinnerRow />
          ) : search.error ? (
            <LoadFailedLine error={search.error} onRetry={search.retry} />
          ) : (
            <>
              <Message text={message} />
              <View style={styles.cards}>{children}</View>
            </>
          )}
          <View style={styles.pick}>
            <LightButton {...pick} style={[pills.wide, isTabletMode && pills.onTablet]} />
          </View>
        </Lockable>
      </ScrollView>
      {add ? (
        <Lockable isLocked={isSaving}>
          <BottomBar>
            <PrimaryButton {...add} style={[pills.inBar, isTabletMode && pills.onTablet]} />
          </BottomBar>
        </Lockable>
      ) : null}
    </ModalFrame>
  )
}

export const Message = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => (
  <Body numberOfLines={5} style={[styles.message, style]}>
    {text}
  </Body>
)

/** Dispatches a choice and what counts it. None is taken while the card is being saved, or once it is. */
export function useChoose() {
  const store = useStore<RootState>()
  const isOpen = useIsScreenOpen()
  return (...actions: Action[]) => {
    if (!isOpen() || selectIsSaving(store.getState())) return
    for (const action of actions) store.dispatch(action)
  }
}

const styles = StyleSheet.create({
  message: { margin: 3 * Metrics.gridSize, textAlign: 'center' },
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: Metrics.gridSize,
    paddingHorizontal: 2 * Metrics.gridSize,
  },
  pick: { alignItems: 'center', margin: 2 * Metrics.gridSize },
})
