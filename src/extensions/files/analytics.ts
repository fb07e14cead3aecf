/*
 * Makes the tracking events for an opened files tab, an upload and a viewed file, with the event
 * source picked by the type of the subject.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { LocalFile } from '@/platform/localFile.types'
import type { FileSubject } from './types'

const AREAS = { contact: 'CONTACT', company: 'COMPANY', deal: 'DEAL' } as const

const sourceOf = ({ type }: FileSubject) => SOURCES[AREAS[type]].DETAIL

export const trackTab = (subject: FileSubject) =>
  track(EVENTS[AREAS[subject.type]].SELECTED_FILES_TAB, sourceOf(subject))

/**
 * A mixed upload is told by the type of its first file alone, next to the number of files.
 */
export const trackUpload = (subject: FileSubject, files: readonly LocalFile[]) =>
  track(EVENTS.FILE.UPLOAD_FILE, sourceOf(subject), { type: files[0]?.type, quantity: files.length })

export const trackView = (subject: FileSubject) => track(EVENTS.FILE.VIEW_FILE, sourceOf(subject))
