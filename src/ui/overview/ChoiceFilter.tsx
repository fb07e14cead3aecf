import { type ReactElement, useState } from 'react'
import { FlatList, type ImageSourcePropType } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { ActiveFilter } from '@/ui/feedback/ActiveFilter'
import { TableCell } from '@/ui/rows/TableCell'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Body } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'
import type { FilterControl } from './SearchField'

/** An id of null is a choice like any other, such as "Unassigned". */
type ChoiceId = string | null

export interface Choice<Id extends ChoiceId = string> {
  readonly id: Id
  readonly name: string
}

interface ChoiceFilterSettings<Id extends ChoiceId> {
  /** Of the sheet. */
  title: string
  options: readonly Choice<Id>[]
  /** Undefined while nothing is chosen. */
  chosenId: Id | undefined
  /** Gets undefined when the filter is cleared. */
  onChoose: (id: Id | undefined) => void
}

/** A filter on one colleague, phase or the like. Hand it to the `SearchField`, and spread it over a `ChoiceFilter`. */
export function useChoiceFilter<Id extends ChoiceId>({ title, options, chosenId, onChoose }: ChoiceFilterSettings<Id>) {
  const [isOpen, setIsOpen] = useState(false)
  const control: FilterControl = {
    isActive: chosenId !== undefined,
    open: () => setIsOpen(true),
    clear: () => onChoose(undefined),
  }
  return {
    ...control,
    title,
    options,
    chosen: options.find(({ id }) => id === chosenId),
    isOpen,
    close: () => setIsOpen(false),
    choose: (id: Id) => {
      setIsOpen(false)
      onChoose(id)
    },
  }
}

type ChoiceFilterProps<Id extends ChoiceId> = ReturnType<typeof useChoiceFilter<Id>> & {
  /** Marks the chosen row of the sheet. */
  chosenIcon?: ImageSourcePropType
  /** What the sheet holds while there is nothing to choose from. */
  empty?: ReactElement
}

const Separator = () => <Divider wide light />

/** The strip that names what is chosen, and the sheet to choose from. */
export function ChoiceFilter<Id extends ChoiceId>(props: ChoiceFilterProps<Id>) {
  const { title, options, chosen, chosenIcon, empty, isOpen, open, close, choose, clear } = props
  return (
    <>
      {chosen && (
        <ActiveFilter onFilterPress={open} onClearFilterPress={clear}>
          {chosen.name}
        </ActiveFilter>
      )}
      <BottomSheet isList isOpen={isOpen} title={title} onCancel={close} onPressOutside={close}>
        <FlatList
          data={options}
          keyExtractor={({ id }) => String(id)}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={empty}
          renderItem={({ item }) => (
            <TableCell onPress={() => choose(item.id)}>
              <TableCell.TitleGroup>
                <TableCell.Title>
                  <Body>{item.name}</Body>
                </TableCell.Title>
              </TableCell.TitleGroup>
              {chosenIcon && item === chosen ? <TableCell.Icon icon={chosenIcon} color={Tints.mint} /> : null}
            </TableCell>
          )}
        />
      </BottomSheet>
    </>
  )
}
