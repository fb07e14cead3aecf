/*
 * Checks `InputDuration` through a small form that feeds each reported duration back in, so that
 * what is shown can be compared with what was typed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { type DurationParts, InputDuration } from './InputDuration'

const changes = jest.fn()

/**
 * Holds the duration as a real owner would: the boxes show only what comes back through the props.
 */
function Form({ start }: { start: DurationParts }) {
  const [duration, setDuration] = useState(start)
  const change = (changed: DurationParts) => {
    changes(changed)
    setDuration(changed)
  }
  return <InputDuration label="Duration" {...duration} onChange={change} />
}

const boxes = () => screen.getAllByPlaceholderText('00')
const shown = () => boxes().map(({ props }) => props.value)

test('each change reports all three parts, and the parts show as two digits', () => {
  render(<Form start={{ hours: 1, minutes: 0, seconds: null }} />)
  expect(shown()).toEqual(['01', '', ''])
  fireEvent(boxes()[0]!, 'focus')
  expect(shown()[0]).toBe('01')
  // Each row is the typed text, the hours reported and the text then shown: '075' reports 75, and
  // an emptied box reports 0 and shows nothing.
  for (const [text, hours, value] of [
    ['7', 7, '07'],
    ['075', 75, '75'],
    ['1.', 1, '01'],
    ['', 0, ''],
  ] as const) {
    fireEvent.changeText(boxes()[0]!, text)
    expect(changes).toHaveBeenLastCalledWith({ hours, minutes: 0, seconds: null })
    expect(shown()[0]).toBe(value)
  }
})
