import { type RefObject, useEffect, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { KeyHandler } from '@/platform/keys'
import { Body } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useKeysIn } from './useKeysIn'

export interface Choice {
  value: number
  text: string
  /** What a screen reader says. */
  name: string
  /** Stands out among the others, as today does. */
  isMarked?: boolean
}

interface ChoiceGridProps {
  name: string
  columns: number
  /** Places left empty before the first choice. */
  offset?: number
  choices: readonly Choice[]
  chosen: number | undefined
  /** The choice that has the focus when the keyboard comes by: the chosen one, or a stand-in for it. */
  current: number
  /** Filled with the current choice, for whoever wants to put the focus there. */
  cell: RefObject<View | null>
  autoFocus?: boolean
  onChoose: (value: number) => void
  /** Changes `current`; the focus follows. */
  onKey: KeyHandler
}

export const ROW_HEIGHT = 5.5 * Metrics.gridSize

/** Numbers in rows, of which one is chosen. Tab comes by once; the arrow keys move inside. */
export function ChoiceGrid(props: ChoiceGridProps) {
  const { name, columns, offset = 0, choices, chosen, current, cell, autoFocus, onChoose, onKey } = props
  const grid = useRef<View>(null)
  const shouldFollow = useRef(autoFocus)
  useKeysIn(grid, (key, isShiftHeld) => {
    const isUsed = onKey(key, isShiftHeld)
    if (isUsed) shouldFollow.current = true
    return isUsed
  })
  useEffect(() => {
    if (shouldFollow.current) cell.current?.focus()
    shouldFollow.current = false
  }, [cell, choices, current])

  // Rounded down, so that a row's last place never falls to the next one.
  const percent = Math.floor(10_000 / columns) / 100
  return (
    <View ref={grid} role="radiogroup" aria-label={name} style={styles.grid}>
      {offset > 0 && <View style={{ width: `${percent * offset}%` }} />}
      {choices.map(({ value, text, name: spoken, isMarked }) => (
        <Pressable
          key={value}
          ref={value === current ? cell : undefined}
          role="radio"
          aria-checked={value === chosen}
          aria-label={spoken}
          tabIndex={value === current ? 0 : -1}
          onPress={() => onChoose(value)}
          style={[styles.place, { width: `${percent}%` }]}
        >
          {({ pressed }) => (
            <View
              style={[
                styles.mark,
                isMarked && styles.marked,
                pressed && styles.pressed,
                value === chosen && styles.chosen,
              ]}
            >
              <Body style={[styles.text, value === chosen && styles.chosenText]}>{text}</Body>
            </View>
          )}
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { height: ROW_HEIGHT, borderRadius: ROW_HEIGHT / 2, alignItems: 'center', justifyContent: 'center' },
  mark: {
    minWidth: 5 * Metrics.gridSize,
    height: 5 * Metrics.gridSize,
    borderRadius: 2.5 * Metrics.gridSize,
    paddingHorizontal: Metrics.gridSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  marked: { borderWidth: 1, borderColor: Tints.mintDark },
  pressed: { backgroundColor: Tints.neutralLight },
  chosen: { backgroundColor: Tints.mintDark },
  text: { color: Tints.tealDarkest, fontVariant: ['tabular-nums'] },
  chosenText: { color: Tints.white },
})
