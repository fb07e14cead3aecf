/*
 * Small building blocks for lists: a line for an empty list, a pressable row that adds something,
 * and the strip of an active filter. They hold no state; texts and handlers come from the caller.
 * The first two put the caller's style before their own background, so spacing can be adjusted
 * from outside but the background colour cannot.
 */
import {
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { icons } from '@/common/assets/images'
import { ActiveFilter } from '@/ui/feedback/ActiveFilter'
import { Body, Small } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Stands in a list where there is nothing yet. */
export const EmptyItem = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <View style={[style, styles.white]}>
    <Small style={styles.emptyText}>{text}</Small>
    <View style={styles.line} />
  </View>
)

interface AddItemProps {
  onPress: () => void
  text: string
  /**
   * Null, undefined and an empty string all leave the second line out, rather than drawing an
   * empty one.
   */
  subText?: string | null
  style?: StyleProp<ViewStyle>
  styleLabel?: StyleProp<TextStyle>
  styleSubLabel?: StyleProp<TextStyle>
  styleIcon?: StyleProp<ImageStyle>
}

/**
 * The handler is wrapped so that it runs without arguments: the press event does not reach a
 * function that happens to take an optional parameter.
 */
export const AddItem = (props: AddItemProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    onPress={() => props.onPress()}
    style={[styles.row, props.style, styles.white]}
  >
    <Image source={icons.add} style={[styles.addIcon, props.styleIcon]} />
    <View style={styles.texts}>
      <Body style={[styles.text, props.styleLabel]}>{props.text}</Body>
      {props.subText ? <Small style={[styles.subText, props.styleSubLabel]}>{props.subText}</Small> : null}
    </View>
  </TouchableOpacity>
)

/** Names the company entity that a list is filtered by. */
export const DepartmentFilter = ({ title, onPressClear }: { title: string; onPressClear: () => void }) => (
  <ActiveFilter onClearFilterPress={onPressClear}>{title}</ActiveFilter>
)

/**
 * Has to stand before `styles`, which reads it as soon as the module loads.
 */
const inset = 2 * Metrics.gridSize

const styles = StyleSheet.create({
  white: { backgroundColor: Tints.neutralLightest },
  emptyText: { paddingTop: 23, paddingBottom: 16, textAlign: 'center', color: Tints.neutralDark },
  line: { height: 1, marginHorizontal: 16, backgroundColor: Tints.neutral },
  row: { flexDirection: 'row', alignItems: 'center', padding: inset },
  addIcon: { tintColor: Tints.teal },
  texts: { flex: 1, marginLeft: inset },
  text: { color: Tints.tealDarkest },
  subText: { color: Tints.neutralDark },
})
