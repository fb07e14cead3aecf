import type { CustomSection, Section } from '@/features/workorders/draft/types'

const MARK = 'custom:'

/** The fields of a group share a card; a field without a group has its own. */
export const sectionOfField = ({ group, label }: { group?: string | null; label: string }): CustomSection =>
  `${MARK}${group || label}`

export const isCustomSection = (section: Section): section is CustomSection => section.startsWith(MARK)

/** The title of a card of custom fields, and what analytics calls any section. */
export const getSectionName = (section: Section): string =>
  isCustomSection(section) ? section.slice(MARK.length) : section
