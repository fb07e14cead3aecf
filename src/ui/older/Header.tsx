/*
 * Draws the coloured top of a detail screen: a back button, then picture, title and extra info
 * centred in a column, then the docked view if there is one. The header keeps no state. Its back
 * action comes from `useCloseScreen`, a hook that runs on each drawing, so it must not be moved
 * behind a condition.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export interface DetailHeaderProps {
  title: string
  avatar?: ReactNode
  extraInfo?: ReactNode
  /** Stands under the title, such as a row of contact buttons. */
  dockedView?: ReactNode
}

/** The older header of detail screens: a picture, a title of at most two lines, and what belongs to the record. */
export const Header = ({ title, avatar, extraInfo, dockedView }: DetailHeaderProps) => (
  <View style={styles.header}>
    <ActionButton
      icon={icons.arrowLeft}
      color={Tints.neutralLight}
      accessibilityLabel={translate('permissions.go_back')}
      onPress={useCloseScreen()}
      style={styles.back}
    />
    <View style={styles.content}>
      {avatar}
      <Title accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {title}
      </Title>
      {extraInfo}
    </View>
    {dockedView && <View style={styles.docked}>{dockedView}</View>}
  </View>
)

/**
 * `back` is absolute and so takes no room in the column. `content` spans the full width with an
 * opaque background and is drawn after the button, so the button needs the higher `zIndex`, 2
 * against 1, to stay visible and pressable.
 */
const styles = StyleSheet.create({
  header: { alignItems: 'center', backgroundColor: Tints.tealDarkest },
  back: { position: 'absolute', left: 0, zIndex: 2, backgroundColor: Tints.transparent },
  content: {
    zIndex: 1,
    width: '100%',
    alignItems: 'center',
    paddingTop: isAndroidLook ? 0 : 2,
    backgroundColor: Tints.tealDarkest,
  },
  title: {
    paddingTop: 12,
    paddingBottom: 3,
    paddingHorizontal: 2 * Metrics.gridSize,
    textAlign: 'center',
    color: Tints.neutralLightest,
    backgroundColor: Tints.tealDarkest,
  },
  docked: { backgroundColor: Tints.tealDarkest },
})
