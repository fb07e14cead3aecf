import { getLocales } from 'expo-localization'

/** The first language that the user has chosen for the device, such as "nl-BE"; absent when the device names none. */
export const getDeviceLanguage = (): string | undefined => getLocales()[0]?.languageTag
