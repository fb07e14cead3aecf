import { faces, fileIcons } from './files.mjs'
import { icons } from './icons.mjs'

/**
 * The folders of `src/common/assets/images/`. `exported` is the name of the group in `images.ts`;
 * a group without it is read by the build settings only.
 */
export const groups = [{ folder: 'icons', exported: 'icons', pictures: [...icons, ...fileIcons, ...faces] }]
