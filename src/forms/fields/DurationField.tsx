import { Fragment, memo, useImperativeHandle, useRef, useState } from 'react'
import { Keyboard, type StyleProp, StyleSheet, type TextInput, View, type ViewStyle } from 'react-native'
import { translate } from '@/localisation/translate'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { KeyboardType, ReturnKeyType } from '../keyboard'
import { Captioned, FieldFrame, markedLabel } from '../kit/FieldFrame'
import type { FieldProps } from '../kit/types'

/** Without `seconds` the field has no box for them, and reports none. Minutes may pass 59. */
export interface DurationValue {
  hours: number
  minutes: number
  seconds?: number
}

type Part = keyof DurationValue

interface DurationFieldProps extends FieldProps<DurationValue> {
  /** The cursor goes through the seconds also when there are none yet. */
  visitsSeconds?: boolean
  placeholders?: { [Name in Part]?: string }
  style?: StyleProp<ViewStyle>
}

const NO_TIME: DurationValue = { hours: 0, minutes: 0 }

const written = (part: number | undefined) => (part ? String(part).padStart(2, '0') : '')

/**
 * Hours and minutes, and seconds if the value has them. The cursor moves on after two digits; after "05" it stays, and the
 * next digit moves on with it: "0130" is an hour and a half.
 */
export const DurationField = memo(function DurationField(props: DurationFieldProps) {
  const { label, required, value, onChange, onFocus, onBlur, error, passRef, hideBottomBorder } = props
  const { visitsSeconds } = props
  const duration = value ?? NO_TIME
  const parts: Part[] = duration.seconds === undefined ? ['hours', 'minutes'] : ['hours', 'minutes', 'seconds']
  const boxes = useRef<{ [Name in Part]?: TextInput | null }>({})
  useImperativeHandle(
    passRef,
    () => ({ focus: () => boxes.current.hours?.focus(), blur: () => boxes.current.hours?.blur() }),
    [],
  )
  // The box with the cursor, and what has been typed there. It looks empty until something is, with its old part as a
  // hint: the value still holds it.
  const [typing, setTyping] = useState<{ part: Part; keys: string } | null>(null)
  const keysIn = (part: Part) => (typing?.part === part ? typing.keys : undefined)
  const shownIn = (part: Part) => (keysIn(part) === '' ? '' : written(duration[part]))

  const after = (part: Part) =>
    part === 'hours' ? 'minutes' : part === 'minutes' && (duration.seconds || visitsSeconds) ? 'seconds' : undefined

  function moveOnFrom(part: Part) {
    const next = after(part)
    if (next) boxes.current[next]?.focus()
    else Keyboard.dismiss()
  }

  function type(part: Part, text: string) {
    const digits = text.replace(/\D/g, '')
    if (text && !digits) return
    const shown = shownIn(part)
    if (digits !== text && digits === shown) return
    const isOneMore = digits.startsWith(shown) && digits.length === shown.length + 1
    const keys = isOneMore ? (keysIn(part) ?? '') + digits.slice(-1) : digits
    if (/^0\d\d$/.test(keys)) return carryOn(after(part), keys.slice(-1))
    const number = Number(digits)
    setTyping({ part, keys })
    onChange({ ...duration, [part]: number })
    if (String(number).length === 2) moveOnFrom(part)
  }

  function carryOn(next: Part | undefined, digit: string) {
    if (!next) return
    setTyping({ part: next, keys: digit })
    onChange({ ...duration, [next]: Number(digit) })
    boxes.current[next]?.focus()
  }

  return (
    <FieldFrame error={error} hideBottomBorder={hideBottomBorder} marksLine>
      <TableCell style={[styles.row, props.style]}>
        <Captioned caption={markedLabel(label, required)}>
          <View style={styles.boxes}>
            {parts.map((part, index) => (
              <Fragment key={part}>
                {index > 0 ? <Body aria-hidden>:</Body> : null}
                <TableCell.TextInput
                  passRef={(box) => void (boxes.current[part] = box)}
                  accessibilityLabel={[label, translate(`fields.${part}`)].filter(Boolean).join(': ')}
                  aria-invalid={Boolean(error)}
                  keyboardType={KeyboardType.NUMERIC}
                  returnKeyType={ReturnKeyType.DONE}
                  submitBehavior="submit"
                  maxLength={3}
                  value={shownIn(part)}
                  placeholder={written(duration[part]) || (props.placeholders?.[part] ?? '00')}
                  placeholderTextColor={duration[part] ? Tints.neutralDarkest : Tints.neutralDark}
                  onChangeText={(text) => type(part, text)}
                  // An empty box has no text that this key could change.
                  onKeyPress={({ nativeEvent }) => !shownIn(part) && nativeEvent.key === 'Backspace' && type(part, '')}
                  onFocus={() => {
                    setTyping((former) => (former?.part === part ? former : { part, keys: '' }))
                    onFocus?.()
                  }}
                  onBlur={() => {
                    setTyping((former) => (former?.part === part ? null : former))
                    onBlur?.()
                  }}
                  onSubmitEditing={() => moveOnFrom(part)}
                  style={styles.box}
                />
              </Fragment>
            ))}
          </View>
        </Captioned>
      </TableCell>
    </FieldFrame>
  )
})

const styles = StyleSheet.create({
  // The boxes are high enough for a thumb, and bring the space under their digits with them.
  row: { paddingBottom: 0 },
  boxes: { flexDirection: 'row', alignItems: 'center', marginLeft: -1.5 * Metrics.gridSize },
  box: { width: 44, minHeight: 44, textAlign: 'center', fontVariant: ['tabular-nums'] },
})
