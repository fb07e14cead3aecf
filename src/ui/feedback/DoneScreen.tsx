import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { icons } from '@/common/assets/images'
import { LinkButton } from '@/ui/buttons/LinkButton'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useAwaitsSave } from '@/ui/kit/useRecordLoad'
import { useRenewed } from '@/ui/kit/useRenewed'
import { useWhenRenewed } from '@/ui/kit/useWhenRenewed'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Meta, Title } from '@/ui/text/typography'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** The button, and the space around it. */
const FOOT_HEIGHT = 9 * Metrics.gridSize

interface DoneScreenProps {
  picture: ImageSourcePropType
  title: string
  text?: string | false
  continueText: string
  onContinue: () => void
  /** The `Offer`s, and sheets that they open. */
  children?: ReactNode
}

/** Says that something is done, and offers what may follow. */
export function DoneScreen({ picture, title, text, continueText, onContinue, children }: DoneScreenProps) {
  const isTabletMode = useTabletMode()
  useScreenStatusBar(Tints.neutralLight, 'dark')
  useToastClearance(FOOT_HEIGHT)
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.column}>
        <Image source={picture} />
        <Title role="heading" numberOfLines={0} style={styles.title}>
          {title}
        </Title>
        {text ? (
          <Meta numberOfLines={0} style={styles.text}>
            {text}
          </Meta>
        ) : null}
        {children}
      </ScrollView>
      <View style={[styles.foot, isTabletMode && centred]}>
        <PrimaryButton text={continueText} onPress={() => onContinue()} />
      </View>
    </SafeAreaView>
  )
}

interface OfferProps {
  text: string
  onPress: () => void
  /** Once it has been added, this stands in the offer's place, behind a tick. */
  addedText?: string | false
}

/** The save that the user has just walked away from may be this very thing: a press waits for it. */
export function Offer({ text, onPress, addedText }: OfferProps) {
  const renewed = useRenewed({ awaitsSave: useAwaitsSave() })
  const { isWaiting, whenRenewed } = useWhenRenewed(addedText ? undefined : onPress, renewed)
  if (addedText) return <LinkButton icon={icons.checkmark} text={addedText} color={Tints.mint} />
  if (isWaiting) return <SpinnerRow />
  return <LinkButton icon={icons.add} text={text} onPress={() => whenRenewed((open) => open())} />
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 2 * Metrics.gridSize },
  title: { marginTop: 2 * Metrics.gridSize, marginBottom: 12, fontSize: 18, lineHeight: 24, textAlign: 'center' },
  text: { marginBottom: 3 * Metrics.gridSize, textAlign: 'center' },
  foot: { padding: 2 * Metrics.gridSize },
})
