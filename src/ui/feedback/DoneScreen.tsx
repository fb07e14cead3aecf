import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { countWrites } from '@/core/kit/writes'
import { LinkButton } from '@/ui/buttons/LinkButton'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { Message, type MessageProps } from '@/ui/feedback/Message'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { useAwaitsSave } from '@/ui/kit/useRecordLoad'
import { useRenewed } from '@/ui/kit/useRenewed'
import { useWhenRenewed } from '@/ui/kit/useWhenRenewed'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** The button, and the space around it. */
const FOOT_HEIGHT = 9 * Metrics.gridSize

interface DoneScreenProps extends Omit<MessageProps, 'style'> {
  continueText: string
  onContinue: () => void
}

/** Says that something is done, and offers what may follow: its children are the `Offer`s, and sheets that they open. */
export function DoneScreen({ continueText, onContinue, children, ...message }: DoneScreenProps) {
  const isTabletMode = useTabletMode()
  useToastClearance(FOOT_HEIGHT)
  return (
    <ModalFrame>
      <Message {...message} style={styles.message}>
        <View style={message.text ? styles.belowText : null}>{children}</View>
      </Message>
      <View style={[styles.foot, isTabletMode && centred]}>
        <PrimaryButton text={continueText} onPress={() => onContinue()} />
      </View>
    </ModalFrame>
  )
}

interface OfferProps {
  text: string
  onPress: () => void
  /** Once it has been added, this stands in the offer's place, behind a tick. */
  addedText?: string | false
}

/** What the user saves after a press may be this very thing, and he or she may walk away from it: the next press waits. */
export function Offer({ text, onPress, addedText }: OfferProps) {
  const [pressedAfter, setPressedAfter] = useState(Infinity)
  const renewed = useRenewed({ awaitsSave: useAwaitsSave(({ number }) => number > pressedAfter) })
  const { isWaiting, whenRenewed } = useWhenRenewed(addedText ? undefined : onPress, renewed)
  if (addedText) return <LinkButton icon={icons.checkmark} text={addedText} color={Tints.mint} />
  if (isWaiting) return <SpinnerRow />
  const press = () =>
    whenRenewed((open) => {
      setPressedAfter(countWrites())
      open()
    })
  return <LinkButton icon={icons.add} text={text} onPress={press} />
}

const styles = StyleSheet.create({
  message: { paddingTop: 52 + 3 * Metrics.gridSize },
  belowText: { marginTop: Metrics.gridSize },
  foot: { padding: 2 * Metrics.gridSize },
})
