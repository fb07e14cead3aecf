/*
 * Draws the people of an event as titled sections of rows, with the state of their loading above
 * them. The sections come in ready-made and the loads decide whether an error line or a spinner
 * shows, so rows that are already known stay on screen while other kinds load or fail. Each
 * section becomes a header and one row per party.
 */
import type { ReactNode } from 'react'
import { openRecord } from '@/core/navigation/openRecord'
import { getEntityName } from '@/core/users/entityName'
import type { Reference } from '@/records/types/common'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { RecordRow } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { useEdges } from '@/ui/pagedList/useEdges'
import { TableCell } from '@/ui/rows/TableCell'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import type { PeopleLoads } from './useEventPeople'

/** Somebody who takes part in an event, or whom it is about. */
export interface Party extends Reference<'user' | 'contact' | 'company'> {
  /**
   * Wins over the first and last name unless it is null or undefined; an empty string counts as a
   * name.
   */
  readonly name?: string | null
  readonly first_name?: string | null
  readonly last_name?: string | null
  readonly avatar_url?: string | null
}

export interface AttendeeSection {
  /**
   * Also the React key of the section, so titles must differ within one tab.
   */
  readonly title: string
  readonly data: readonly Party[]
}

/** A customer's row opens the customer; a colleague has no screen. */
export function PartyRow({ party }: { party: Party }) {
  const { type, id, first_name, last_name, avatar_url } = party
  return (
    <RecordRow
      avatar={
        type === 'company' ? (
          <TableCell.Avatar type={type} id={id} />
        ) : (
          <TableCell.NamedAvatar id={id} firstName={first_name} lastName={last_name} url={avatar_url} />
        )
      }
      name={party.name ?? getEntityName(party)}
      onPress={type === 'user' ? undefined : () => openRecord({ type, id })}
    />
  )
}

interface AttendeesTabProps {
  sections: readonly AttendeeSection[]
  /** The tab says that they are on their way, or couldn't be had. */
  people: PeopleLoads
  /** Stands above the sections. */
  children?: ReactNode
}

export function AttendeesTab({ sections, people, children }: AttendeesTabProps) {
  const loads = Object.values(people)
  // Kinds load separately, so several can fail at once. One line shows the first error, and its
  // retry repeats each failed load while leaving the others alone.
  const failed = loads.filter(({ error }) => error)
  // With a section on screen, a load that is still pending shows no spinner.
  const isWaiting = sections.length === 0 && loads.some(({ isPending }) => isPending)
  return (
    <DetailColumn>
      {children}
      {failed[0] && <LoadFailedLine error={failed[0].error} onRetry={() => failed.forEach(({ retry }) => retry())} />}
      {isWaiting && <SpinnerRow />}
      {sections.map((section) => (
        <Section key={section.title} {...section} />
      ))}
    </DetailColumn>
  )
}

function Section({ title, data }: AttendeeSection) {
  // Header and rows share this value, so the header drops its border exactly when the edges are
  // round.
  const edges = useEdges({ ignoresTabletMode: true })
  return (
    <>
      <SectionComponent.OverviewHeader noBorder={edges === 'round'}>
        <SectionComponent.OverviewHeaderTitle>{title}</SectionComponent.OverviewHeaderTitle>
      </SectionComponent.OverviewHeader>
      {data.map((party, place) => (
        <SectionRow
          key={`${party.type}/${party.id}`}
          isFirst={place === 0}
          isLast={place === data.length - 1}
          edges={edges}
        >
          <PartyRow party={party} />
        </SectionRow>
      ))}
    </>
  )
}
