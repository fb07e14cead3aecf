/**
 * Texts under keys, encrypted with a key that the browser keeps and never hands out: whoever copies the stored data has
 * nothing to read. A page that isn't served securely gets no such key, nor does one that may store nothing; there the
 * texts live as long as the page.
 */
const DATABASE = 'brevano'
const KEY_NAME = ' key'

interface Sealed {
  iv: Uint8Array<ArrayBuffer>
  data: ArrayBuffer
}

const inMemory = new Map<string, string>()

let database: Promise<IDBDatabase> | undefined
let sealingKey: Promise<CryptoKey | undefined> | undefined

const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result))
    request.addEventListener('error', () => reject(request.error ?? new Error('The browser refused its storage')))
  })

function openDatabase(): Promise<IDBDatabase> {
  database ??= (() => {
    const request = indexedDB.open(DATABASE, 1)
    request.addEventListener('upgradeneeded', () => request.result.createObjectStore('secrets'))
    return settled(request)
  })()
  return database
}

async function entries(mode: IDBTransactionMode): Promise<IDBObjectStore> {
  const open = async () => (await openDatabase()).transaction('secrets', mode).objectStore('secrets')
  try {
    return await open()
  } catch {
    // Browsers close the database of a page that was long in the background.
    database = undefined
    return open()
  }
}

/** Two pages that start together must end up with one key: only the first `add` succeeds. */
async function findKey(): Promise<CryptoKey> {
  const stored = await settled<CryptoKey | undefined>((await entries('readonly')).get(KEY_NAME))
  if (stored) return stored
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  try {
    await settled((await entries('readwrite')).add(made, KEY_NAME))
    return made
  } catch {
    return settled<CryptoKey>((await entries('readonly')).get(KEY_NAME))
  }
}

/** Undefined where the browser stores nothing. Should it do so later, what it stores then counts. */
const getKey = () =>
  (sealingKey ??= findKey().catch(() => {
    sealingKey = undefined
    return undefined
  }))

/** Opening the database takes a while, which the first screen need not wait for if it starts early. */
export const prepareSecureStore = (): void => void getKey()

export async function readSecret(name: string): Promise<string | null> {
  const key = await getKey()
  if (!key) return inMemory.get(name) ?? null
  const sealed = await settled<Sealed | undefined>((await entries('readonly')).get(name))
  if (!sealed) return null
  const data = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.data)
  return new TextDecoder().decode(data)
}

export async function writeSecret(name: string, value: string): Promise<void> {
  const key = await getKey()
  if (!key) return void inMemory.set(name, value)
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(value))
  await settled((await entries('readwrite')).put({ iv, data } satisfies Sealed, name))
}

export async function removeSecret(name: string): Promise<void> {
  inMemory.delete(name)
  if (await getKey()) await settled((await entries('readwrite')).delete(name))
}
