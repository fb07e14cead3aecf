/*
 * Shows the section component in several variants, one below another: a fixed one under a disabled
 * top header, one that slides open and shut, and a borderless one with an overview header above
 * bordered content. The texts are fixed samples, and the one state held here is whether the
 * sliding section is open. `Dates` and `OlderDetailKit` follow in the same fragment, so their
 * samples scroll along with the sections.
 */
import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { Divider } from '@/ui/bars/Divider'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { TableCell } from '@/ui/rows/TableCell'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Body, Meta } from '@/ui/text/typography'
import { Dates } from './Dates'
import { OlderDetailKit } from './OlderDetailKit'

/**
 * The label takes the cell's title slot and the value its subtitle slot, each in a text style of
 * its own, so the label is the heading of the pair.
 */
const Row = ({ label, value }: { label: string; value: string }) => (
  <TableCell>
    <TableCell.TitleGroup>
      <TableCell.Title>
        <Meta>{label}</Meta>
      </TableCell.Title>
      <TableCell.Subtitle>
        <Body>{value}</Body>
      </TableCell.Subtitle>
    </TableCell.TitleGroup>
  </TableCell>
)

export function Sections() {
  // Header and content of the sliding section both read this value and must agree. It starts as
  // true, and a press on that header flips it.
  const [isOpen, setIsOpen] = useState(true)
  return (
    <>
      <SectionComponent>
        <SectionComponent.DetailHeader isTop disabled>
          <SectionComponent.DetailHeaderTitle>Contact information</SectionComponent.DetailHeaderTitle>
          <ActionButton icon={icons.edit} accessibilityLabel="Edit" onPress={() => {}} />
        </SectionComponent.DetailHeader>
        <SectionComponent.Content>
          <Row label="Phone" value="+32 9 298 06 15" />
          <Divider />
          <Row label="Email" value="els.peeters@example.com" />
        </SectionComponent.Content>
      </SectionComponent>
      <SectionComponent>
        <SectionComponent.DetailHeader isOpen={isOpen} onPress={() => setIsOpen(!isOpen)}>
          <SectionComponent.DetailHeaderTitle>A section that slides</SectionComponent.DetailHeaderTitle>
          <SectionComponent.DetailHeaderCounter>{2}</SectionComponent.DetailHeaderCounter>
        </SectionComponent.DetailHeader>
        <SectionComponent.Content isSlider isOpen={isOpen}>
          <Row label="Amount" value="€ 12,500.00" />
          <Divider />
          <Row label="Probability" value="75%" />
        </SectionComponent.Content>
      </SectionComponent>
      <SectionComponent.EmptyHeader />
      <SectionComponent noBorder>
        <SectionComponent.OverviewHeader noBorder>
          <SectionComponent.OverviewHeaderTitle>Personal information</SectionComponent.OverviewHeaderTitle>
        </SectionComponent.OverviewHeader>
        <SectionComponent.Content border>
          <Row label="First name" value="Els" />
        </SectionComponent.Content>
      </SectionComponent>
      <SectionComponent.EmptyHeader />
      <Dates />
      <OlderDetailKit />
    </>
  )
}
