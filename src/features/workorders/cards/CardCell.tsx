import { type ReactNode, useState } from 'react'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { AvatarStack } from '@/ui/avatars/AvatarStack'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { PressArea } from '@/ui/controls/PressArea'
import { useTween } from '@/ui/motion/tween'
import { SwipeRow } from '@/ui/rows/SwipeRow'
import { Body, Meta } from '@/ui/text/typography'
import { boldWeight, fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const EDIT_AREA = 40
const AVATAR_AREA = 46
const CHEVRON_AREA = 22

interface Parent {
  children?: ReactNode
}

interface CardCellProps extends Parent {
  onPress?: () => void
  /** A line below, which starts after the avatar. */
  withBorder?: boolean
  withWideBorder?: boolean
  /** Makes the row removable, by a swipe or by its badge in edit mode. Called when the row has folded away. */
  onDelete?: () => void
  /** Tells the row's badge from those of the other rows, for a screen reader. */
  name?: string
  isEditing?: boolean
}

/** The row of the work order's cards. */
export function CardCell(props: CardCellProps) {
  const { children, withBorder, withWideBorder, onDelete, name, isEditing = false } = props
  // Entering or leaving edit mode puts the remove button away.
  const [staging, setStaging] = useState({ isEditing, isStaged: false })
  if (staging.isEditing !== isEditing) setStaging({ isEditing, isStaged: false })
  const stage = (isStaged: boolean) => setStaging({ isEditing, isStaged })
  // A swipe makes the same room as edit mode, so that less of the row slides out of sight.
  const makesRoom = isEditing || staging.isStaged
  const editWidth = useTween(makesRoom ? EDIT_AREA : 0, 60)
  const chevronWidth = useTween(makesRoom ? 0 : CHEVRON_AREA, 60)
  const onPress = isEditing ? undefined : props.onPress
  const editInset = isEditing ? EDIT_AREA + (withBorder ? 0 : Metrics.gridSize) : 0
  const lineInset = (withBorder ? AVATAR_AREA : 0) + editInset

  const row = (
    <>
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
        <PressArea onPress={onPress} style={styles.content}>
          {children}
          {props.onPress && (
            <Animated.View style={[styles.chevronArea, { width: chevronWidth }]}>
              <Image source={icons.chevronRightSmall} style={styles.chevron} />
            </Animated.View>
          )}
        </PressArea>
      </View>
      {withBorder || withWideBorder ? <View style={[styles.line, { marginLeft: 16 + lineInset }]} /> : null}
    </>
  )
  if (!onDelete) return row
  return (
    <SwipeRow
      foldsAway
      isOpen={staging.isStaged}
      onOpenChange={stage}
      buttonText={translate('work_orders.remove')}
      onButtonPress={onDelete}
    >
      {row}
    </SwipeRow>
  )
}

const TitleGroup = ({ children }: Parent) => <View style={styles.titleGroup}>{children}</View>

const Title = ({ children, numberOfLines }: Parent & { numberOfLines?: number }) => (
  <Body numberOfLines={numberOfLines} style={styles.title}>
    {children}
  </Body>
)

const SubTitle = ({ children }: Parent) => <Meta style={styles.subtitle}>{children}</Meta>

const Avatar = ({ children }: Parent) => (
  <View aria-hidden style={styles.avatar}>
    <AvatarStack>{children}</AvatarStack>
  </View>
)

const RightContent = ({ children }: Parent) => <View style={styles.right}>{children}</View>

const Value = ({ children }: Parent) => <Body style={styles.value}>{children}</Body>

CardCell.TitleGroup = TitleGroup
CardCell.Title = Title
CardCell.SubTitle = SubTitle
CardCell.Avatar = Avatar
CardCell.RightContent = RightContent
CardCell.Value = Value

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
  titleGroup: { flex: 1, justifyContent: 'center' },
  title: { fontSize: 14 },
  subtitle: { fontSize: 12 },
  avatar: { marginRight: 12 },
  right: { flexDirection: 'row', alignItems: 'center', marginLeft: Metrics.gridSize },
  value: { fontFamily: fontFamily.BOLD, fontWeight: boldWeight('bold'), lineHeight: 24, textAlign: 'right' },
})
