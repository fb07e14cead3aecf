/*
 * Plays made-up states to the listener that `onConnectionChange` gives NetInfo, and checks what is
 * reported.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import { onConnectionChange } from '@/platform/network'

test('a phone that has not looked for a connection yet is not offline', () => {
  const reports: boolean[] = []
  onConnectionChange((isConnected) => reports.push(isConnected))
  const report = jest.mocked(NetInfo.addEventListener).mock.lastCall?.[0]
  const states = [
    { type: 'unknown', isConnected: false, isInternetReachable: false },
    { type: 'wifi', isConnected: true, isInternetReachable: false },
    { type: 'none', isConnected: false, isInternetReachable: false },
    { type: 'unknown', isConnected: false, isInternetReachable: true },
  ]
  for (const state of states) report?.(state as NetInfoState)
  // Four states make three reports: the first is unknown and leads nowhere, so it is held back.
  // Wi-Fi counts even without internet.
  expect(reports).toEqual([true, false, true])
})
