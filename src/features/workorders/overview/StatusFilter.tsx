/*
 * Lets the user narrow the overview by state. It keeps no choice of its own: the chosen states and
 * whether the sheet is open come in as props, and a tap on a row, on the strip or outside the
 * sheet goes back through a callback. The parent must feed the new values in again before a tick
 * shows.
 */
import { FlatList } from 'react-native'
import { translate } from '@/localisation/translate'
import { Tick } from '@/pickers/generic/rows'
import type { WorkOrderState } from '@/records/types/workOrders'
import { getStateLabel, WORK_ORDER_STATES } from '@/records/workOrders/states'
import { Divider } from '@/ui/bars/Divider'
import { ActiveFilter } from '@/ui/feedback/ActiveFilter'
import { TableCell } from '@/ui/rows/TableCell'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Body } from '@/ui/text/typography'

interface StatusFilterProps {
  /** In the order in which they were chosen. */
  states: readonly WorkOrderState[]
  onChange: (states: readonly WorkOrderState[]) => void
  isOpen: boolean
  onOpenChange: (isOpen: boolean) => void
}

/**
 * Rows follow the order of the constants, not the order of choice.
 */
const allStates = Object.values(WORK_ORDER_STATES)

/** The strip that names the chosen states, and the sheet to tick them in. It stays open for the next tick. */
export function StatusFilter({ states, onChange, isOpen, onOpenChange }: StatusFilterProps) {
  const close = () => onOpenChange(false)
  // Hands over a new array and leaves the old one as it was. With [a, b], tapping a gives [b];
  // tapping it again gives [b, a], since a state that returns joins at the end.
  const toggle = (state: WorkOrderState) =>
    onChange(states.includes(state) ? states.filter((other) => other !== state) : [...states, state])
  return (
    <>
      {states.length > 0 && (
        <ActiveFilter onFilterPress={() => onOpenChange(true)} onClearFilterPress={() => onChange([])}>
          {states.join(', ')}
        </ActiveFilter>
      )}
      <BottomSheet isList isOpen={isOpen} title={translate('general.statuses')} onCancel={close} onPressOutside={close}>
        <FlatList
          data={allStates}
          keyExtractor={String}
          ItemSeparatorComponent={Divider}
          renderItem={({ item }) => (
            <TableCell id={item} checked={states.includes(item)} onPress={toggle}>
              <Tick checked={states.includes(item)} />
              <TableCell.Title>
                <Body>{getStateLabel(item)?.text}</Body>
              </TableCell.Title>
            </TableCell>
          )}
        />
      </BottomSheet>
    </>
  )
}
