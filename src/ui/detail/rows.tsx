import type { ReactNode } from 'react'
import { type ImageSourcePropType, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface DetailRowProps {
  label: string
  value: string | null | undefined
  /** One unless told otherwise; 0 for all. */
  numberOfLines?: number
  /** Makes the value a link. */
  onPress?: () => void
  /** `RowButton`s at the row's end. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A label over its value. */
export const DetailRow = ({ label, value, numberOfLines, onPress, children, style }: DetailRowProps) => (
  <TableCell style={style}>
    <TableCell.TitleGroup>
      <TableCell.Title>
        <Meta>{label}</Meta>
      </TableCell.Title>
      <TableCell.Subtitle>
        <Body numberOfLines={numberOfLines} onPress={onPress}>
          {value}
        </Body>
      </TableCell.Subtitle>
    </TableCell.TitleGroup>
    {children}
  </TableCell>
)

interface RowButtonProps {
  icon: ImageSourcePropType
  /** What a screen reader calls the button. */
  label: string
  /** Leaves the icon in its own colours. */
  isColored?: boolean
  onPress: () => void
}

/** The round button at the end of a `DetailRow`. */
export const RowButton = ({ label, ...button }: RowButtonProps) => (
  <ActionButton {...button} accessibilityLabel={label} style={styles.button} />
)

interface RecordRowProps {
  /** A `TableCell.Avatar` or `TableCell.NamedAvatar`. */
  avatar?: ReactNode
  /** Above the name: what the record is to this one, such as "Customer". */
  label?: string
  name: string | null | undefined
  /** Sets the name in `Title` text. */
  isTitle?: boolean
  /** Below the name. */
  note?: string | null
  /** Opens the record; the row then ends in a chevron. */
  onPress?: () => void
}

/** A row that stands for another record. */
export const RecordRow = ({ avatar, label, name, isTitle, note, onPress }: RecordRowProps) => (
  <TableCell onPress={onPress}>
    {avatar}
    <TableCell.TitleGroup>
      <TableCell.Title>
        {label ? <Meta>{label}</Meta> : null}
        {isTitle ? <Title>{name}</Title> : <Body>{name}</Body>}
      </TableCell.Title>
      {note ? (
        <TableCell.Subtitle>
          <Meta>{note}</Meta>
        </TableCell.Subtitle>
      ) : null}
    </TableCell.TitleGroup>
    {onPress && <TableCell.Icon icon={icons.chevronRight} />}
  </TableCell>
)

interface AddItemRowProps {
  text: string
  /** Looks disabled, and its press can tell why. */
  isLocked?: boolean
  onPress: () => void
}

/** The last row of a list in a detail: a plus, and what it adds. */
export const AddItemRow = ({ text, isLocked, onPress }: AddItemRowProps) => (
  <TableCell onPress={onPress} activeOpacity={isLocked ? 1 : undefined}>
    <TableCell.Icon icon={icons.addBadgedFilled} color={isLocked ? Tints.neutral : Tints.mint} />
    <TableCell.TitleGroup>
      <TableCell.Title>
        <Body style={isLocked && styles.locked}>{text}</Body>
      </TableCell.Title>
    </TableCell.TitleGroup>
  </TableCell>
)

const styles = StyleSheet.create({
  locked: { color: Tints.neutralDark },
  button: {
    width: 44,
    height: 44,
    marginVertical: -2,
    marginHorizontal: 6,
    borderRadius: 22,
    borderWidth: Metrics.lineWidth,
    borderColor: Tints.neutral,
  },
})
