import type { ReactNode } from 'react'
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import { HeaderContainer } from '@/ui/collapsable/HeaderContainer'
import { FloatingActionButton } from '@/ui/feedback/FloatingActionButton'
import { Tints } from '@/ui/tokens/tints'

/** The main thing to do on a screen. The frame decides where its button stands: on Android it floats. */
export interface FrameAction {
  icon: ImageSourcePropType
  /** The button's name: "Add contact". */
  label: string
  onPress: () => void
}

interface FrameProps {
  kind: 'overview' | 'detail'
  header: ReactNode
  /** Folds away while the content scrolls. */
  bar?: ReactNode
  floating?: FrameAction
  children: ReactNode
}

/** What `Overview` and `Detail` have in common. Screens use one of those two. */
export const Frame = ({ kind, header, bar, floating, children }: FrameProps) => (
  <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
    {header}
    <Collapsable
      thresholdType={kind}
      renderCollapsableView={() => <HeaderContainer>{bar}</HeaderContainer>}
      renderFAB={(style) =>
        floating && (
          <FloatingActionButton
            icon={floating.icon}
            accessibilityLabel={floating.label}
            onPress={floating.onPress}
            style={style}
          />
        )
      }
    >
      <View style={styles.content}>{children}</View>
    </Collapsable>
  </SafeAreaView>
)

const styles = StyleSheet.create({
  // The floating button slides out at the lower edge, and must not lie over the tab bar then.
  screen: { flex: 1, overflow: 'hidden', backgroundColor: Tints.tealDarkest },
  content: { flex: 1, backgroundColor: Tints.neutralLight },
})
