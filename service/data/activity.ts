/** Files and history of customers and deals. */
import { dateTimeText, type Ref } from '../kit/schema'
import { historyKinds } from '../records/reference'
import type { Store } from '../state'
import { moment, type Random } from './random'

export const remarks = [
  'Prefers to be called **after 17:00**.',
  'Gate code is on the key card.\n\n- ring twice\n- mind the dog',
  'Asked for a quotation for a second roof next spring.',
  'Paid late twice; ask for an advance.',
]

const fileNames = [
  ['Quotation.pdf', 'application/pdf'],
  ['Signed contract.pdf', 'application/pdf'],
  ['Roof from the street.png', 'image/png'],
  ['Inspection report 2025 (final, with remarks of the grid operator).pdf', 'application/pdf'],
  ['Notes.txt', 'text/plain'],
  ['Measurements.csv', 'text/csv'],
] as const

export function addFiles(store: Store, random: Random, subject: Ref) {
  for (const [name, mime_type] of random.some(fileNames, random.int(0, 3)))
    store.files.put({
      id: random.id(),
      name,
      mime_type,
      updated_at: dateTimeText(moment(-random.int(0, 90), 11, 20)),
      subject,
    })
}

const historyTexts: Partial<Record<(typeof historyKinds)[number], string>> = {
  call: 'Called about the planning',
  email: 'Mail: appointment confirmed',
  invoice: 'Invoice sent',
  file: 'File added',
  note: 'Note',
  meeting: 'Meeting on site',
  deal: 'Deal moved to the next phase',
  timetracking: 'Time tracked',
  todo: 'Task completed',
  contact: 'Contact changed',
}

export function addHistory(store: Store, random: Random, about: Ref, count: number) {
  for (let entry = 0; entry < count; entry += 1) {
    const type = random.chance(0.7)
      ? random.pick(Object.keys(historyTexts) as (keyof typeof historyTexts)[])
      : random.pick(historyKinds)
    store.history.put({
      id: random.id(),
      type,
      title: historyTexts[type] ?? `${type.replaceAll('_', ' ').replace(/^./, (letter) => letter.toUpperCase())}`,
      description: random.chance(0.5) ? random.pick(remarks).replaceAll('*', '') : null,
      recorded_at: dateTimeText(
        moment(-Math.floor(entry / 2) - random.int(0, entry), random.int(8, 17), random.int(0, 59)),
      ),
      relates_to: about,
      about,
    })
  }
}
