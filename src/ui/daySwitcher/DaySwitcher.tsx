/*
 * Shows a day's name between two arrows and keeps no day of its own: a press only calls back, and
 * the bar changes once the parent passes another `currentDate`. The arrows are labelled with the
 * names of the days beside it, so around today they read "Yesterday" and "Tomorrow".
 */
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { addDays, subtractDays } from '@/localisation/dates'
import { Header } from '@/ui/header/Header'
import { centred } from '@/ui/layout/centred'
import { Tints } from '@/ui/tokens/tints'
import { formatDateToHumanisedString } from './dayName'

interface DaySwitcherProps {
  currentDate: Date
  onPreviousPress: () => void
  onNextPress: () => void
  /**
   * Disables only the right arrow. The date isn't compared with today here, so the caller has to
   * work this out.
   */
  isFutureDisabled?: boolean
}

/** The bar under a screen's header that names the day shown, between arrows to the days beside it. */
export const DaySwitcher = ({ currentDate, onPreviousPress, onNextPress, isFutureDisabled }: DaySwitcherProps) => (
  <View style={styles.background}>
    <Header style={styles.bar}>
      <Header.Row>
        <Header.Left>
          <Header.Button
            icon={icons.arrowLeft}
            accessibilityLabel={formatDateToHumanisedString(subtractDays(currentDate, 1))}
            onPress={onPreviousPress}
          />
        </Header.Left>
        <Header.TitleGroup>
          <Header.Title>{formatDateToHumanisedString(currentDate)}</Header.Title>
        </Header.TitleGroup>
        <Header.Right>
          <Header.Button
            icon={icons.arrowRight}
            accessibilityLabel={formatDateToHumanisedString(addDays(currentDate, 1))}
            disabled={isFutureDisabled}
            onPress={onNextPress}
          />
        </Header.Right>
      </Header.Row>
    </Header>
  </View>
)

/**
 * `paddingTop` follows the spread, so its 0 wins over one from `centred`.
 */
const styles = StyleSheet.create({
  background: { backgroundColor: Tints.tealDarkest },
  bar: { ...centred, paddingTop: 0 },
})
