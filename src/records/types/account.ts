import type { Address } from './common'

/** The account's own reference lists. */

export interface Department {
  readonly id: string
  readonly name: string
  readonly status?: 'active' | 'archived' | null
  readonly currency?: string | null
  readonly address?: Address | null
}

export interface Tag {
  readonly tag: string
}

export interface MailTemplate {
  readonly id: string
  readonly name: string
  /** "work_order", "invoice" and others. */
  readonly type: string
  readonly language: string
}

export interface DocumentTemplate {
  readonly id: string
  readonly name: string
  readonly is_default?: boolean | null
}

/** A province or the like. */
export interface LevelTwoArea {
  readonly id: string
  readonly name: string
  readonly country: string
}
