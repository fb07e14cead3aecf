import { requireOptionalNativeModule } from 'expo'

/**
 * The states of a phone call: "Dialing" for one that the user makes, "Offhook", "Disconnected". A phone reports them through
 * the module in modules/phone-calls, which needs no permission.
 */
interface PhoneCallsModule {
  addListener: (event: 'change', listener: (report: { state: string }) => void) => { remove: () => void }
}

const detector = requireOptionalNativeModule<PhoneCallsModule>('PhoneCalls')

export function onPhoneCallState(listener: (state: string) => void): () => void {
  const subscription = detector?.addListener('change', ({ state }) => listener(state))
  return () => subscription?.remove()
}
