import { memo, type ReactNode, useImperativeHandle, useRef } from 'react'
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native'
import { TableCell } from '@/ui/rows/TableCell'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { ReturnKeyType } from '../keyboard'
import { Captioned, captionOf, FieldFrame } from '../kit/FieldFrame'
import { giveCursor } from '../kit/places'
import type { FieldProps, Input } from '../kit/types'

/** What a typed field hands on to its text input. */
export interface TypedProps extends Omit<TextInputProps, keyof FieldProps<string> | 'style' | 'onChangeText'> {
  /** Of the row. */
  style?: StyleProp<ViewStyle>
  /** Lets a box of several lines grow with its text. */
  flex?: boolean
  /** Of a box that doesn't grow, where the usual one is too low. */
  boxHeight?: number
  /** Stands at the right end of the input's line. */
  suffix?: ReactNode
}

/** One text, on one line or in a box. An emptied field reports the empty text. */
export const TextField = memo(function TextField(props: FieldProps<string> & TypedProps) {
  const { label, required, value, onChange, onFocus, onBlur, onNext, error, passRef, hideBottomBorder, ...typed } =
    props
  const {
    style,
    flex,
    boxHeight = Metrics.inputBoxHeight / 2,
    suffix,
    returnKeyType = ReturnKeyType.NEXT,
    ...rest
  } = typed
  const { multiline, editable = true } = rest
  const input = useRef<TextInput>(null)
  useImperativeHandle<Input | null, Input | null>(passRef, () => (editable ? input.current : null), [editable])
  const leadsOn = onNext && returnKeyType === ReturnKeyType.NEXT && !multiline

  return (
    <FieldFrame error={error} hideBottomBorder={hideBottomBorder}>
      {/* The input is one line high; a thumb may land anywhere in the row. */}
      <Pressable accessible={false} tabIndex={-1} onPress={() => giveCursor(input.current)} style={styles.touchArea}>
        <TableCell style={style}>
          <Captioned caption={captionOf(label, required)}>
            <View style={styles.line}>
              <TableCell.TextInput
                accessibilityLabel={label || rest.placeholder}
                aria-required={required}
                aria-invalid={Boolean(error)}
                placeholderTextColor={Tints.neutralDark}
                {...(leadsOn && { onSubmitEditing: () => onNext(), submitBehavior: 'submit' })}
                {...rest}
                passRef={input}
                value={value ?? ''}
                returnKeyType={multiline ? undefined : returnKeyType}
                onChangeText={(text) => onChange(text)}
                onFocus={() => onFocus?.()}
                onBlur={() => onBlur?.()}
                style={[
                  styles.input,
                  multiline && (flex ? styles.growingBox : [styles.box, { height: boxHeight }]),
                  !editable && styles.locked,
                ]}
              />
              {suffix}
            </View>
          </Captioned>
        </TableCell>
      </Pressable>
    </FieldFrame>
  )
})

const styles = StyleSheet.create({
  touchArea: { cursor: 'auto', outlineStyle: 'solid', outlineWidth: 0 },
  line: { flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0 },
  box: { textAlignVertical: 'top' },
  growingBox: { minHeight: Metrics.inputBoxHeight / 2, textAlignVertical: 'top' },
  locked: { color: Tints.neutralDarkest },
})
