import { creator } from '@/core/kit/actions'
import { sectionType } from '@/features/workorders/draft/actions'
import type { LocalFile } from '@/platform/localFile.types'

/** Pictures go their own way: just dispatch these, and a toast tells how they fare. */
export const actionCreators = {
  /** Takes the camera's pictures, and deletes their files when they are no longer needed. */
  addImages: creator<readonly LocalFile[]>(sectionType('ADD_IMAGES')),
  /** Takes the ids that the pictures have in the editor. */
  removeImages: creator<readonly string[]>(sectionType('REMOVE_IMAGES')),
}
