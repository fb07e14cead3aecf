import NetInfo, { type NetInfoState, NetInfoStateType } from '@react-native-community/netinfo'

// Left alone, on iOS the library asks a third party's server every minute whether the internet is there.
NetInfo.configure({ reachabilityShouldRun: () => false })

/** A connection of a kind without a name of its own, such as a cable to another phone, counts when it leads somewhere. */
const isOnline = ({ type, isConnected, isInternetReachable }: NetInfoState) =>
  type === NetInfoStateType.unknown ? isInternetReachable === true : isConnected === true

/** Android answers "unknown" until it has looked. What it finds follows at once. */
const isKnown = (state: NetInfoState) => state.type !== NetInfoStateType.unknown || isOnline(state)

/** Tells whether the device is online as soon as that is known, and again at every change. */
export const onConnectionChange = (listener: (isConnected: boolean) => void): (() => void) =>
  NetInfo.addEventListener((state) => {
    if (isKnown(state)) listener(isOnline(state))
  })

export const isConnected = async (): Promise<boolean> => isOnline(await NetInfo.fetch())
