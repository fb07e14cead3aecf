/*
 * The frame around a day's records, with a header that stacks the title bar, day switcher, timer
 * and resume confirmation. It keeps no date of its own: the caller passes one in and moves it in
 * response to the callbacks. From that date and today it works out which way the user may still
 * go. Both add buttons share one handler, which opens the add modal and tracks the start.
 */
import type { ReactNode } from 'react'
import type { ImageSourcePropType } from 'react-native'
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { differenceInCalendarDays } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { DaySwitcher } from '@/ui/daySwitcher/DaySwitcher'
import { Frame } from '@/ui/frame/Frame'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { useToday } from '@/ui/kit/useToday'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'
import { TimerBar } from '../timer/TimerBar'
import { ConfirmResume } from './ConfirmResume'

interface DayFrameProps {
  date: Date
  onToday: () => void
  onPrevious: () => void
  onNext: () => void
  /**
   * Goes to the floating button only; the one in the title bar has a fixed icon.
   */
  addIcon: ImageSourcePropType
  children: ReactNode
}

/** What stands around the records in both overviews: the title, the day, the timer and the add button. */
export function DayFrame({ date, onToday, onPrevious, onNext, addIcon, children }: DayFrameProps) {
  const dispatch = useDispatch()
  // Counts back from today: 1 for yesterday, 0 for today, -1 for tomorrow. At 0 the Today button
  // is disabled, and at 0 or below the way forward is, so a future date still lets the user return
  // to today.
  const daysAgo = differenceInCalendarDays(useToday(), date)
  const label = translate('timetracking.add')
  useScreenStatusBar(Tints.tealDarkest, 'light')

  function add() {
    navigationService.open({ routeName: ROUTES.MODALS_TIME_TRACKING_ADD })
    dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, SOURCES.TIMETRACKING.OVERVIEW))
  }

  // ConfirmResume sits right below the timer it asks about and renders nothing while closed. The
  // add button in the title bar is left out in the Android look.
  const header = (
    <>
      <TitleBar
        left={
          <Header.Button
            icon={icons.calendarToday}
            accessibilityLabel={translate('date.today')}
            disabled={daysAgo === 0}
            onPress={onToday}
          />
        }
        title={translate('timetracking.title')}
      >
        {!isAndroidLook && <Header.Button icon={icons.add} accessibilityLabel={label} onPress={add} />}
      </TitleBar>
      <DaySwitcher
        currentDate={date}
        onPreviousPress={onPrevious}
        onNextPress={onNext}
        isFutureDisabled={daysAgo <= 0}
      />
      <TimerBar />
      <ConfirmResume />
    </>
  )

  // The floating button is passed in either look, with the same label and handler as the one in
  // the title bar.
  return (
    <Frame kind="overview" header={header} floating={{ icon: addIcon, label, onPress: add }}>
      {children}
    </Frame>
  )
}
