/*
 * Lists the gallery's pages as titles with functions that fetch their components. A page's module
 * is first evaluated when its `load` is called, not when this list is imported.
 */
import type { ComponentType } from 'react'

export interface Page {
  title: string
  /**
   * Evaluated modules are cached, so a second call returns the same component and React does not
   * take it for another type.
   */
  load: () => ComponentType
  /** Takes the whole screen, because it scrolls by itself. */
  isScreen?: boolean
}

/** What the gallery shows, each page in a file of its own. */
export const lookPages: readonly Page[] = [
  { title: 'Colours', load: () => (require('./Colours') as typeof import('./Colours')).Colours },
  { title: 'Texts', load: () => (require('./Texts') as typeof import('./Texts')).Texts },
  { title: 'Rows', load: () => (require('./Rows') as typeof import('./Rows')).Rows },
  { title: 'Buttons', load: () => (require('./Buttons') as typeof import('./Buttons')).Buttons },
  { title: 'Controls', load: () => (require('./Controls') as typeof import('./Controls')).Controls },
  { title: 'Labels', load: () => (require('./Labels') as typeof import('./Labels')).Labels },
  { title: 'Headers', load: () => (require('./Headers') as typeof import('./Headers')).Headers },
  {
    title: 'Overview',
    // The path stands twice and must agree: `require` loads the module, while `typeof import` only
    // lends it a type and is gone at run time.
    load: () => (require('./OverviewOfContacts') as typeof import('./OverviewOfContacts')).OverviewOfContacts,
    isScreen: true,
  },
  { title: 'Dialogs', load: () => (require('./Dialogs') as typeof import('./Dialogs')).Dialogs },
  { title: 'Sections', load: () => (require('./Sections') as typeof import('./Sections')).Sections },
  { title: 'Feedback', load: () => (require('./Feedback') as typeof import('./Feedback')).Feedback },
  { title: 'Actions', load: () => (require('./Actions') as typeof import('./Actions')).Actions },
]
