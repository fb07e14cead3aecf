import { createContext, type ReactNode, use, useState } from 'react'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { AvatarStack } from '@/ui/avatars/AvatarStack'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { PressArea } from '@/ui/controls/PressArea'
import { useTween } from '@/ui/motion/tween'
import { SwipeRow } from '@/ui/rows/SwipeRow'
import { Body, Meta } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const EDIT_AREA = 40
const AVATAR_AREA = 46
const CHEVRON_AREA = 22

/** Whether the card around the row is in edit mode. */
export const EditingContext = createContext(false)

interface CardCellProps {
  /** Tells the row's badge from those of the other rows, for a screen reader. */
  name: string
  avatar?: ReactNode
  /** Stands at the right end: a text, or a control. */
  value?: ReactNode
  children: ReactNode
  onPress?: () => void
  /** Runs when the row has folded away, after a swipe or a press on its badge in edit mode. */
  onDelete: () => void
  /** A line below the row, or only below what follows its avatar. */
  border?: 'wide' | 'afterAvatar' | false
}

/** The row of the work order's cards. */
export function CardCell({ name, avatar, value, children, onPress, onDelete, border }: CardCellProps) {
  const isEditing = use(EditingContext)
  // Entering or leaving edit mode puts the remove button away.
  const [staging, setStaging] = useState({ isEditing, isStaged: false })
  if (staging.isEditing !== isEditing) setStaging({ isEditing, isStaged: false })
  const stage = (isStaged: boolean) => setStaging({ isEditing, isStaged })
  // A swipe makes the same room as edit mode, so that less of the row slides out of sight.
  const makesRoom = isEditing || staging.isStaged
  const editWidth = useTween(makesRoom ? EDIT_AREA : 0, 60)
  const chevronWidth = useTween(makesRoom ? 0 : CHEVRON_AREA, 60)
  const editInset = isEditing ? EDIT_AREA + (border === 'wide' ? Metrics.gridSize : 0) : 0
  const lineInset = (border === 'wide' ? 0 : AVATAR_AREA) + editInset

  return (
    <SwipeRow
      foldsAway
      isOpen={staging.isStaged}
      onOpenChange={stage}
      buttonText={translate('work_orders.remove')}
      onButtonPress={onDelete}
    >
      <View style={styles.row}>
        <Animated.View style={[styles.editArea, { width: editWidth }]}>
          {isEditing && (
            <ActionButton
              icon={icons.minusBadgedFilled}
              color={Tints.ruby}
              accessibilityLabel={`${translate('work_orders.remove')}: ${name}`}
              onPress={() => stage(true)}
              style={styles.badge}
            />
          )}
        </Animated.View>
        <PressArea onPress={isEditing ? undefined : onPress} style={styles.content}>
          {avatar}
          <View style={styles.texts}>{children}</View>
          {value ? (
            <View style={styles.end}>
              {typeof value === 'string' ? <Body style={styles.value}>{value}</Body> : value}
            </View>
          ) : null}
          {onPress && (
            <Animated.View style={[styles.chevronArea, { width: chevronWidth }]}>
              <Image source={icons.chevronRightSmall} style={styles.chevron} />
            </Animated.View>
          )}
        </PressArea>
      </View>
      {border ? <View style={[styles.line, { marginLeft: 16 + lineInset }]} /> : null}
    </SwipeRow>
  )
}

const Title = ({ children, numberOfLines }: { children: string; numberOfLines?: number }) => (
  <Body numberOfLines={numberOfLines} style={styles.title}>
    {children}
  </Body>
)

const SubTitle = ({ children }: { children: string }) => <Meta style={styles.subtitle}>{children}</Meta>

const Avatar = ({ children }: { children: ReactNode }) => (
  <View aria-hidden style={styles.avatar}>
    <AvatarStack>{children}</AvatarStack>
  </View>
)

CardCell.Title = Title
CardCell.SubTitle = SubTitle
CardCell.Avatar = Avatar

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 64, paddingLeft: Metrics.gridSize },
  editArea: { flexDirection: 'row', alignItems: 'center' },
  badge: { width: 44, height: 44, marginHorizontal: 0, backgroundColor: Tints.transparent },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: Metrics.gridSize,
    paddingLeft: Metrics.gridSize,
    paddingRight: 2 * Metrics.gridSize,
  },
  chevronArea: { overflow: 'hidden' },
  chevron: { width: 14, height: 14, marginLeft: Metrics.gridSize, tintColor: Tints.neutralDark },
  line: { height: 1, backgroundColor: Tints.neutral },
  texts: { flex: 1, justifyContent: 'center' },
  title: { fontSize: 14 },
  subtitle: { fontSize: 12 },
  avatar: { marginRight: 12 },
  end: { flexDirection: 'row', alignItems: 'center', marginLeft: Metrics.gridSize },
  value: { ...FontStyles.bold, lineHeight: 24, textAlign: 'right' },
})
