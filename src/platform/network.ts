import NetInfo from '@react-native-community/netinfo'

/** Tells at once whether the device is online, and again at every change. */
export const onConnectionChange = (listener: (isConnected: boolean) => void): (() => void) =>
  NetInfo.addEventListener((state) => listener(state.isConnected === true))

export const isConnected = async (): Promise<boolean> => (await NetInfo.fetch()).isConnected === true
