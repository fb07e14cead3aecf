import { Platform } from 'react-native'

/** Android and the browser share one look (floating buttons, sheets without "Cancel"); iOS has its own. */
export const isAndroidLook = Platform.OS !== 'ios'

/** The system's version as a decimal number, such as 10.3. */
export const systemVersion = Number.parseFloat(String(Platform.Version ?? 0))
