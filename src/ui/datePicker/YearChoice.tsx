/*
 * Offers the years 1900 to 2100 in a scrolling grid, opened near the current year. Arrow keys
 * report a year through `onMove`, while Enter, space or a press reports it through `onChoose`.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, type View } from 'react-native'
import { ChoiceGrid, ROW_HEIGHT } from './ChoiceGrid'
import { stepOf } from './days'

const FIRST = 1900
const LAST = 2100
const COLUMNS = 4
const years = Array.from({ length: LAST - FIRST + 1 }, (_, index) => {
  const text = String(FIRST + index)
  return { value: FIRST + index, text, name: text }
})

interface YearChoiceProps {
  name: string
  year: number
  onMove: (year: number) => void
  onChoose: (year: number) => void
}

/** A date of birth is some decades away: too far to go by month. */
export function YearChoice({ name, year, onMove, onChoose }: YearChoiceProps) {
  const list = useRef<ScrollView>(null)
  const cell = useRef<View>(null)
  // Only the year at opening sets the scroll position. With `year` itself in the effect, each
  // arrow key would make the list jump.
  const [firstShown] = useState(year)
  useEffect(() => {
    // For 1990 there are 22 rows above, and scrolling to row 20 leaves two of them in view.
    const rowsAbove = Math.floor((firstShown - FIRST) / COLUMNS)
    list.current?.scrollTo({ y: (rowsAbove - 2) * ROW_HEIGHT, animated: false })
  }, [firstShown])
  return (
    <ScrollView ref={list}>
      <ChoiceGrid
        name={name}
        columns={COLUMNS}
        choices={years}
        chosen={year}
        current={year}
        cell={cell}
        autoFocus
        onChoose={onChoose}
        onKey={(key) => {
          const step = stepOf(key, COLUMNS)
          // Stops at the ends instead of wrapping: ArrowDown from 2099 gives 2100.
          if (step) onMove(Math.min(Math.max(year + step, FIRST), LAST))
          else if (key === 'Enter' || key === ' ') onChoose(year)
          else return false
          return true
        }}
      />
    </ScrollView>
  )
}
