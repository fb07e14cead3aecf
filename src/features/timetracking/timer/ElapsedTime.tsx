import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { secondsToString } from '@/localisation/durations'
import type { DateTime } from '@/records/types/common'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { Body } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'

const SECOND = 1000

const secondsSince = (start: DateTime) => Math.floor((Date.now() - Date.parse(start)) / SECOND)

interface ElapsedTimeProps {
  /** When it goes, the digits stand still. */
  startedAt: DateTime | undefined
  style?: StyleProp<TextStyle>
}

/** The digits of a running timer. The tick lives here, so that nothing else is drawn for it. */
export function ElapsedTime({ startedAt, style }: ElapsedTimeProps) {
  const isInFront = useIsScreenInFront()
  const [seconds, setSeconds] = useState(() => (startedAt ? secondsSince(startedAt) : 0))

  useEffect(() => {
    if (!startedAt || !isInFront) return
    let next: ReturnType<typeof setTimeout>
    // Each tick aims at the clock's next second: an interval drifts, and now and then skips a digit.
    const tick = () => {
      setSeconds(secondsSince(startedAt))
      next = setTimeout(tick, SECOND - (Date.now() % SECOND))
    }
    tick()
    return () => clearTimeout(next)
  }, [startedAt, isInFront])

  return (
    <Body role="timer" style={[styles.digits, style]}>
      {secondsToString(seconds)}
    </Body>
  )
}

const styles = StyleSheet.create({
  digits: { color: Tints.white, fontVariant: ['tabular-nums'] },
})
