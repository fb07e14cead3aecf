/*
 * Draws a row for a yes-or-no value, with a switch that keeps its own position in state. A press
 * flips that state and reports the new position through `onChange`; a `value` that changed is
 * taken over during the next render. One state object holds the last `value` seen, the position
 * and whether to animate, so that the three change together.
 */
import { memo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { FieldFrame } from '../kit/FieldFrame'
import type { FieldProps } from '../kit/types'

const SLIDE_MS = 100
const KNOB_TRAVEL = 23

interface SwitchProps {
  value?: boolean | null
  onChange: (isOn: boolean) => void
  disabled?: boolean
  /** What a screen reader calls it. */
  label?: string
}

/** Yes or no, as a row with a switch at its end. */
export const SwitchField = memo(function SwitchField(props: FieldProps<boolean> & { disabled?: boolean }) {
  const { label, value, onChange, disabled, error, hideBottomBorder } = props
  return (
    <FieldFrame error={error} hideBottomBorder={hideBottomBorder}>
      <TableCell style={styles.row}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body numberOfLines={2}>{label}</Body>
          </TableCell.Title>
        </TableCell.TitleGroup>
        <Switch label={label} value={value} onChange={onChange} disabled={disabled} />
      </TableCell>
    </FieldFrame>
  )
})

/** It follows its own presses, whatever the caller makes of them, and jumps when `value` changes. */
function Switch({ value, onChange, disabled, label }: SwitchProps) {
  // Null and undefined count as off, so a change from either of them to false moves nothing.
  const given = Boolean(value)
  const [state, setState] = useState({ given, isOn: given, slides: false })
  // Set during render, so React draws again before the old position can show. After a press on an
  // off switch the state is `given` false, `isOn` true, `slides` true. When `value` then comes
  // back as true it equals `isOn`, and the slide goes on. A later false from outside differs from
  // `isOn`, so `slides` turns false and the knob jumps.
  if (given !== state.given) setState({ given, isOn: given, slides: state.slides && given === state.isOn })
  const { isOn, slides } = state
  const look = looks[disabled ? 'disabled' : 'enabled'][isOn ? 'on' : 'off']

  function flip() {
    setState({ given, isOn: !isOn, slides: true })
    onChange(!isOn)
  }

  return (
    <Pressable
      {...pressBySpace}
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={isOn}
      disabled={disabled}
      onPress={flip}
      style={styles.touchArea}
    >
      <View style={[styles.track, look.track]}>
        <MotionView
          style={[
            styles.knob,
            look.knob,
            { transform: [{ translateX: isOn ? KNOB_TRAVEL : 0 }] },
            glide({ transform: slides ? SLIDE_MS : 0 }),
          ]}
        />
      </View>
    </Pressable>
  )
}

/**
 * The knob is white unless a fourth colour is given, as for the switch that is off and disabled.
 */
const createLook = (track: string, trackBorder: string, knobBorder: string, knob: string = Tints.white) => ({
  track: { backgroundColor: track, borderColor: trackBorder },
  knob: { backgroundColor: knob, borderColor: knobBorder },
})

const looks = {
  enabled: {
    on: createLook(Tints.mint, Tints.mintDark, Tints.mintDark),
    off: createLook(Tints.neutralLight, Tints.neutralDark, Tints.neutralDark),
  },
  disabled: {
    on: createLook(Tints.mintLightest, Tints.mintLightest, Tints.white),
    off: createLook(Tints.neutral, Tints.neutral, Tints.neutralLight, Tints.neutralLight),
  },
}

/**
 * Knob and margins take 24 + 2 × 2 = 28 in height, which is the track's 30 less its two borders of
 * 1. Change them together.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: Metrics.gridSize, paddingRight: 2 * Metrics.gridSize },
  touchArea: { minHeight: 44, justifyContent: 'center' },
  track: { width: 52, height: 30, borderWidth: 1, borderRadius: 14 },
  knob: { width: 24, height: 24, margin: 2, borderWidth: 1, borderRadius: 12 },
})
