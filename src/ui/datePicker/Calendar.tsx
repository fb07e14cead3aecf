/*
 * Shows one month as a grid of days, with buttons to turn the page and a title that opens a choice
 * of years. Two things are kept apart: `month`, the page in view, is state here, while `date`, the
 * picked value, belongs to the parent. Turning a page touches only `month`; a day, a year or a
 * moving key goes through `choose`, which sets the page and reports the new date together. The
 * return key skips that and goes to `onConfirm`.
 */
import { type RefObject, useState } from 'react'
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { addMonths, dateToExtraLongDateString, format, getStartOfMonth, isToday } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { noteViewChange } from '@/platform/doublePress'
import { Small, Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { type Choice, ChoiceGrid, ROW_HEIGHT } from './ChoiceGrid'
import { dayByKey, daysIn, moveToDay, placeInWeek, weekdayNames } from './days'
import { YearChoice } from './YearChoice'

interface CalendarProps {
  date: Date
  onChange: (date: Date) => void
  /** The return key takes a day and is done. */
  onConfirm: (date: Date) => void
  /** Filled with the day that the keyboard starts from. */
  cell: RefObject<View | null>
}

/** A month of days. Turning its pages changes no date; choosing a day or a year keeps the time. */
export function Calendar({ date, onChange, onConfirm, cell }: CalendarProps) {
  // Must be the start of a month, since it is compared by its exact time with the start of the
  // date's month. It is read from `date` only once; later pages come from `setMonth`.
  const [month, setMonth] = useState(() => getStartOfMonth(date))
  // It never returns to 'unused'. That value marks the first drawing, when the parent places the
  // focus; after 'left' the day grid is mounted anew and takes the focus itself.
  const [yearChoice, setYearChoice] = useState<'unused' | 'open' | 'left'>('unused')

  const dayAt = (place: number) => new Date(month.getFullYear(), month.getMonth(), place)
  // Undefined while another month is in view, so that no day there looks picked.
  const chosen = getStartOfMonth(date).getTime() === month.getTime() ? date.getDate() : undefined
  // The day that keys start from. With 31 May picked and June in view it is 1 June.
  const current = chosen ?? 1
  const choose = (day: Date) => {
    setMonth(getStartOfMonth(day))
    onChange(moveToDay(date, day))
  }
  // Tells the grid whether the key was used; if so, the focus follows the new current day.
  const press = (key: string, isShiftHeld: boolean) => {
    const day = dayAt(current)
    if (key === 'Enter') {
      // The day is handed over directly, because a date set through `onChange` would reach the
      // parent's state only with its next drawing. On a page without the picked day this confirms
      // the 1st.
      onConfirm(moveToDay(date, day))
      return true
    }
    // Space picks the current day itself; `dayByKey` gives undefined for a key that moves nowhere,
    // and then nothing is picked.
    const next = key === ' ' ? day : dayByKey(day, key, isShiftHeld)
    if (next) choose(next)
    return next !== undefined
  }

  // Also names the day grid and the year choice for screen readers.
  const title = monthName(month)
  const isYearOpen = yearChoice === 'open'
  // The date moves to the page that is shown, in that year.
  const chooseYear = (year: number) =>
    choose(addMonths(date, 12 * (year - date.getFullYear()) + month.getMonth() - date.getMonth()))
  return (
    <View>
      <View style={styles.header}>
        <MonthButton icon={icons.arrowLeft} month={addMonths(month, -1)} isHidden={isYearOpen} onPress={setMonth} />
        <Pressable
          role="button"
          aria-expanded={isYearOpen}
          onPress={() => setYearChoice(isYearOpen ? 'left' : 'open')}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <Title style={styles.titleText}>{title}</Title>
          <Image source={isYearOpen ? icons.chevronUpSmall : icons.chevronDownSmall} style={styles.chevron} />
        </Pressable>
        <MonthButton icon={icons.arrowRight} month={addMonths(month, 1)} isHidden={isYearOpen} onPress={setMonth} />
      </View>
      <View style={styles.page}>
        {isYearOpen ? (
          <YearChoice
            name={title}
            year={month.getFullYear()}
            onMove={chooseYear}
            onChoose={(year) => {
              // Counted in months from the date, not from the page. With 31 December 2020 picked,
              // January 2021 in view and 2022 chosen, it is 12 * 2 + 0 - 11 = 13 months on, in
              // January 2022.
              chooseYear(year)
              setYearChoice('left')
              noteViewChange()
            }}
          />
        ) : (
          <>
            {/* Each day says its weekday itself. */}
            <View aria-hidden style={styles.weekdays}>
              {weekdayNames().map((name) => (
                <Small key={name} style={styles.weekday}>
                  {name}
                </Small>
              ))}
            </View>
            <ChoiceGrid
              name={title}
              columns={7}
              offset={placeInWeek(month)}
              choices={Array.from({ length: daysIn(month) }, (_, index) => dayChoice(dayAt(index + 1)))}
              chosen={chosen}
              current={current}
              cell={cell}
              autoFocus={yearChoice === 'left'}
              onChoose={(place) => choose(dayAt(place))}
              onKey={press}
            />
          </>
        )}
      </View>
    </View>
  )
}

const monthName = (month: Date) => format(month, 'LLLL yyyy')

/**
 * `value` is the day of the month, the same number that `dayAt` turns back into a date. Today is
 * told by a border to the eye and by an added word to a screen reader.
 */
function dayChoice(day: Date): Choice {
  const name = dateToExtraLongDateString(day)
  const isMarked = isToday(day)
  return {
    value: day.getDate(),
    text: String(day.getDate()),
    name: isMarked ? `${name}, ${translate('date.today')}` : name,
    isMarked,
  }
}

interface MonthButtonProps {
  icon: ImageSourcePropType
  /**
   * The month that a press leads to, which also names the button.
   */
  month: Date
  isHidden: boolean
  onPress: (month: Date) => void
}

/**
 * While years are shown, an empty view of the same size keeps the title in the middle.
 */
const MonthButton = ({ icon, month, isHidden, onPress }: MonthButtonProps) =>
  isHidden ? (
    <View style={styles.button} />
  ) : (
    <Pressable
      role="button"
      aria-label={monthName(month)}
      onPress={() => onPress(month)}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Image source={icon} style={styles.icon} />
    </Pressable>
  )

const { gridSize } = Metrics

/**
 * Six rows are enough for any month: at most 6 empty places and 31 days make 37, within 6 * 7 =
 * 42.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: {
    width: 6 * gridSize,
    height: 6 * gridSize,
    borderRadius: 3 * gridSize,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: Metrics.iconSize.large, height: Metrics.iconSize.large, tintColor: Tints.teal },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 6 * gridSize,
    paddingHorizontal: 2 * gridSize,
    borderRadius: gridSize / 2,
  },
  titleText: { color: Tints.tealDarkest },
  chevron: {
    width: Metrics.iconSize.small,
    height: Metrics.iconSize.small,
    marginLeft: gridSize,
    tintColor: Tints.teal,
  },
  pressed: { backgroundColor: Tints.neutralLight },
  // As high as a month of six weeks, so that nothing moves when pages turn.
  page: { height: 3 * gridSize + 6 * ROW_HEIGHT },
  weekdays: { flexDirection: 'row', height: 3 * gridSize },
  weekday: { flex: 1, textAlign: 'center', color: Tints.neutralDarkest },
})
