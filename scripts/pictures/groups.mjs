import { animations } from './animations.mjs'
import { avatarLists } from './avatars.mjs'
import { emptystates } from './emptystates.mjs'
import { faces, fileIcons } from './files.mjs'
import { icons } from './icons.mjs'
import { illustrations } from './illustrations.mjs'
import { appIcons, logos } from './logos.mjs'

/**
 * The folders of `src/common/assets/images/`. `exported` is the name of the group in `images.ts`;
 * a group without it is read by the build settings only.
 */
export const groups = [
  {
    folder: 'icons',
    exported: 'icons',
    about:
      'Of one colour, for `tintColor`; only `excel`, `image`, `other`, `pdf`, `word` and the two faces have their own.',
    pictures: [...icons, ...fileIcons, ...faces],
  },
  {
    folder: 'avatars',
    exported: 'avatars',
    about: 'Stock pictures by type of record, in the order in which an id chooses among them.',
    lists: avatarLists,
    pictures: Object.values(avatarLists).flat(),
  },
  { folder: 'emptystate', exported: 'emptystates', about: '120 by 120 points.', pictures: emptystates },
  { folder: 'illustrations', exported: 'illustrations', about: '120 by 120 points.', pictures: illustrations },
  {
    folder: 'animations',
    exported: 'animations',
    about: 'Moving pictures of 120 by 120 points.',
    pictures: animations,
  },
  {
    folder: 'logos',
    exported: 'logos',
    about: 'White, for a ground of the main colour; 160 by 100 points.',
    pictures: logos,
  },
  { folder: 'logos', pictures: appIcons },
]
