import * as SecureStore from 'expo-secure-store'

/** A phone's storage is always open. */
export const prepareSecureStore = (): void => {}

/** Texts under keys, protected by the system's own secure storage. */
export const readSecret = (key: string): Promise<string | null> => SecureStore.getItemAsync(key)

export const writeSecret = (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value)

export const removeSecret = (key: string): Promise<void> => SecureStore.deleteItemAsync(key)
