import type { ImageRequireSource } from 'react-native'

/** Phones choose by themselves which of a picture's three files suits their screen. */
export const sharp = (picture: ImageRequireSource) => picture
