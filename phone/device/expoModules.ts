/*
 * Builds the object that the app finds as the global `expo`, with its native modules played by
 * plain Node code. Each part function takes the phone and gives a table of modules by name;
 * createExpo merges the tables and hands a module out when its name is looked up. State lives
 * outside the modules, in the phone: files in the installation's data folder, secrets in its map,
 * requests through phone.fetch, events through phone.emit. An address from the app passes through
 * pathOf before it reaches the disk, so addresses stay encoded and paths decoded.
 */
import { createHash, randomFillSync, randomUUID } from 'node:crypto'
import fs from 'node:fs'
import path from 'node:path'
import { showSignInPage } from './dialogs'
import { pathOf, PICTURE } from './files'
import { registry } from './modules'
import type { Phone } from './phone'
import { fontFamilies } from './text'

/** Stand-ins for Expo's native modules. */

const ABSENT = /^(ExpoGo|NativeModulesProxy|ExpoModulesCoreJSLogger|ExpoDev|EXDev)/

/** The base of Expo's modules and shared objects. No stand-in sends an event. */
class NativeObject {
  addListener() {
    // The subscription needs a remove method even though nothing is sent, because callers
    // unsubscribe on it.
    return { remove() {} }
  }
  removeListener() {}
  removeAllListeners() {}
  release() {}
}

function app({ installation: { appFolder, serviceAddress, secrets } }: Phone) {
  const config = JSON.parse(fs.readFileSync(path.join(appFolder, 'app.json'), 'utf8')) as {
    extra: Record<string, unknown>
  }
  // Sends the app to the journey's service: a key such as `apiOrigin` gets serviceAddress,
  // whatever app.json says. Only the parsed copy changes, not the file on disk.
  for (const key in config.extra) if (key.endsWith('Origin')) config.extra[key] = serviceAddress
  return {
    ExponentConstants: { manifest: JSON.stringify(config), executionEnvironment: 'bare' },
    ExpoUpdates: {
      isEnabled: false,
      isEmbeddedLaunch: true,
      manifest: null,
      manifestString: null,
      commitTime: null,
      initialContext: {},
      localAssets: {},
      shouldDeferToNativeForAPIMethodAvailabilityInDevelopment: false,
    },
    ExpoFontLoader: { getLoadedFonts: fontFamilies },
    ExpoLocalization: { getLocales: () => [{ languageTag: 'en-US' }] },
    ExpoAsset: { downloadAsync: async (uri: string) => uri },
    ExpoSecureStore: {
      // A missing key must give null, not undefined. An empty text that was stored comes back as
      // it is, since ?? replaces only null and undefined.
      getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
      // The value comes before the key here, the reverse of what one would expect.
      setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    },
    ExpoCrypto: {
      randomUUID: () => randomUUID(),
      getRandomValues: (array: Uint8Array) => randomFillSync(array),
      digestAsync: undefined,
      // The result goes into the caller's array, which must hold at least the 32 bytes of a
      // SHA-256 digest, or set throws. The algorithm asked for is ignored.
      digest: (_algorithm: string, output: Uint8Array, data: Uint8Array) =>
        output.set(createHash('sha256').update(data).digest()),
    },
    ExpoCryptoAES: { EncryptionKey: class {}, SealedData: class {} },
  }
}

function web(phone: Phone) {
  // The app creates the response first and passes it to a NativeRequest, whose start fills it in.
  // Until then the status is undefined and the body empty.
  class NativeResponse extends NativeObject {
    reply?: Response
    bytes = Buffer.alloc(0)
    get status() {
      return this.reply?.status
    }
    get _rawHeaders() {
      return [...(this.reply?.headers ?? [])]
    }
    async text() {
      return String(this.bytes)
    }
    async arrayBuffer() {
      // A Buffer can be a window onto a larger shared block of memory. Copying it first gives an
      // ArrayBuffer of exactly the body's length.
      return new Uint8Array(this.bytes).buffer
    }
  }
  class NativeRequest extends NativeObject {
    constructor(private readonly response: NativeResponse) {
      super()
    }
    async start(url: string, { method, headers }: RequestInit, sent: Uint8Array | null) {
      const { reply, body } = await phone.fetch(url, { method, headers, body: sent && Buffer.from(sent) })
      Object.assign(this.response, { reply, bytes: body })
    }
    cancel() {}
  }
  return {
    ExpoFetchModule: { NativeResponse, NativeRequest },
    ExpoWebBrowser: {
      // Android's way: the browser opens, and a link brings the app back.
      async openBrowserAsync(address: string) {
        phone.emit('appStateDidChange', { app_state: 'background' })
        // Not awaited, so the app learns at once that the browser is open. After the answer, the
        // link arrives before the app becomes active again.
        void showSignInPage(phone, address).then((url) => {
          phone.emit('url', { url })
          phone.emit('appStateDidChange', { app_state: 'active' })
        })
        return { type: 'opened' }
      },
      // Unlike openBrowserAsync, this waits for the answer and sends no events. The type is
      // 'success' after Cancel too, as both buttons lead to a request to the service.
      openAuthSessionAsync: async (address: string) => ({ type: 'success', url: await showSignInPage(phone, address) }),
    },
  }
}

interface Upload {
  /** 1 for a form, 0 for the bare bytes. */
  uploadType?: number
  fieldName: string
  mimeType?: string
  headers?: Record<string, string>
}

function files(phone: Phone) {
  class Entry extends NativeObject {
    constructor(protected address: string) {
      super()
    }
    get uri() {
      return this.address
    }
    get exists() {
      return fs.existsSync(pathOf(this.uri))
    }
    validatePath() {
      // Notes a fault instead of throwing, so the journey goes on. A raw space is caught, while
      // `%20` passes.
      if (/[ "<>^`{|}[\]]/.test(this.uri)) phone.faults.add(`an address on which Android throws: ${this.uri}`)
    }
    delete() {
      // A folder goes with all its contents. Without the force option, a missing path throws.
      fs.rmSync(pathOf(this.uri), { recursive: true })
    }
  }
  class FileSystemDirectory extends Entry {
    override get uri() {
      return this.address.replace(/\/?$/, '/')
    }
    create() {
      fs.mkdirSync(pathOf(this.uri), { recursive: true })
    }
  }
  class FileSystemFile extends Entry {
    get size() {
      return this.exists ? fs.statSync(pathOf(this.uri)).size : 0
    }
    async base64() {
      return fs.readFileSync(pathOf(this.uri), 'base64')
    }
    async copy(target: Entry) {
      fs.copyFileSync(pathOf(this.uri), pathOf(target.uri))
    }
    async move(target: Entry) {
      fs.renameSync(pathOf(this.uri), pathOf(target.uri))
      // The same object follows the file to its new place. This comes after the rename, so a
      // failed move leaves the old address.
      this.address = target.uri
    }
  }
  class FileSystemDownloadTask extends NativeObject {
    async start(url: string, target: Entry) {
      const { reply, body } = await phone.fetch(url)
      // Checked before writing, so a failed download leaves the target as it was.
      if (!reply.ok) throw new Error(`The download has status ${reply.status}`)
      fs.writeFileSync(pathOf(target.uri), body)
      return target.uri
    }
    cancel() {}
  }
  class FileSystemUploadTask extends NativeObject {
    async start(url: string, { uri }: Entry, { uploadType, fieldName, mimeType, headers }: Upload) {
      const bytes = fs.readFileSync(pathOf(uri))
      const form = new FormData()
      // The part's file name is the last piece of the decoded path. An error status is returned to
      // the app, not thrown as in a download.
      if (uploadType) form.append(fieldName, new File([bytes], path.basename(pathOf(uri)), { type: mimeType }))
      const { reply, body } = await phone.fetch(url, { method: 'POST', headers, body: uploadType ? form : bytes })
      return { status: reply.status, body: String(body) }
    }
    cancel() {}
  }
  const folder = `file://${encodeURI(phone.installation.dataFolder)}/`
  return {
    FileSystem: {
      documentDirectory: folder,
      cacheDirectory: folder,
      FileSystemDirectory,
      FileSystemFile,
      FileSystemDownloadTask,
      FileSystemUploadTask,
      FileSystemWatcher: class {},
    },
  }
}

function camera({ installation }: Phone) {
  async function photograph() {
    // A fresh name for each picture keeps an earlier one from being overwritten, though the bytes
    // are always the same.
    const file = path.join(installation.dataFolder, `${randomUUID()}.jpg`)
    fs.writeFileSync(file, PICTURE)
    return { uri: `file://${encodeURI(file)}` }
  }
  class Context extends NativeObject {
    resize() {
      return this
    }
    async renderAsync() {
      // No image is worked on: the size is fixed whatever resize was asked for, and saving writes
      // one more photograph.
      return { width: 4000, height: 3000, release() {}, saveAsync: photograph }
    }
  }
  const granted = async () => ({ granted: true })
  return {
    ExpoImageManipulator: { Context, Image: class {}, manipulate: () => new Context() },
    ExpoCamera: {
      Picture: class {},
      ViewPrototypes: { ExpoCamera: { takePicture: photograph } },
      getCameraPermissionsAsync: granted,
      requestCameraPermissionsAsync: granted,
    },
  }
}

const calls = (phone: Phone) => ({
  PhoneCalls: {
    addListener(_event: string, listener: Phone['reportCall']) {
      // The app's listener takes the place of phone.reportCall, so a later one replaces an earlier
      // one. Going through phone.enter runs it the way fabric events run.
      phone.reportCall = (report) => phone.enter(() => listener(report))
      return { remove() {} }
    },
  },
})

/** The global `expo`. */
export function createExpo(phone: Phone) {
  // The parts run once per phone, so their closures are shared by all lookups. An entry's own
  // methods cover those of NativeObject, which is how PhoneCalls gets its working addListener; a
  // name without an entry has the base methods alone.
  const written: Record<string, object> = Object.assign(
    {},
    ...[app, web, files, camera, calls].map((part) => part(phone)),
  )
  return {
    EventEmitter: NativeObject,
    NativeModule: NativeObject,
    SharedObject: NativeObject,
    SharedRef: NativeObject,
    uuidv4: () => randomUUID(),
    getViewConfig: () => ({
      validAttributes: {},
      directEventTypes: { topCameraReady: { registrationName: 'onCameraReady' } },
    }),
    modules: registry(ABSENT, (name) => Object.assign(new NativeObject(), written[name])),
  }
}
