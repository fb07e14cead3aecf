/*
 * Lists the gallery's form pages; each module is required only when its `load` is called.
 */
import type { Page } from '@/ui/gallery/pages'

export const formPages: readonly Page[] = [
  { title: 'Fields', load: () => (require('./Fields') as typeof import('./Fields')).Fields },
  { title: 'Form', load: () => (require('./SampleForm') as typeof import('./SampleForm')).SampleForm, isScreen: true },
]
