import type { ExpoConfig } from 'expo/config'

/** Deployment settings: each comes from the environment and falls back to the sample service, or to "switched off". */
const setting = (name: string, fallback = '') => process.env[name] ?? fallback

// An empty origin means "where the page came from" in the browser, and the sample service's own address on a phone.
const origin = setting('BREVANO_ORIGIN')

const versionCode = 282

const fonts = ['InterUI-Regular', 'InterUI-Medium', 'InterUI-Bold']

interface Reasons {
  camera: string
  photos: string
  /** iOS asks when "Save Image" is chosen for a file that the app shows. */
  savePhotos: string
}

/** Why iOS should allow the app something, in the words that it shows. */
const reasons: Reasons = {
  camera: 'Brevano uses the camera for pictures of your work, documents and business cards.',
  photos: 'Brevano uses the pictures that you choose for your work orders and customers.',
  savePhotos: 'Brevano adds the pictures that you choose to save to your library.',
}

const translatedReasons: Record<string, Reasons> = {
  de: {
    camera: 'Brevano nutzt die Kamera für Bilder Ihrer Arbeit, von Dokumenten und Visitenkarten.',
    photos: 'Brevano verwendet die Bilder, die Sie für Ihre Arbeitsaufträge und Kunden auswählen.',
    savePhotos: 'Brevano legt die Bilder, die Sie sichern möchten, in Ihrer Mediathek ab.',
  },
  es: {
    camera: 'Brevano usa la cámara para fotografiar tu trabajo, documentos y tarjetas de visita.',
    photos: 'Brevano usa las imágenes que eliges para tus órdenes de trabajo y tus clientes.',
    savePhotos: 'Brevano añade a tu fototeca las imágenes que decides guardar.',
  },
  fr: {
    camera: 'Brevano utilise l’appareil photo pour photographier votre travail, des documents et des cartes de visite.',
    photos: 'Brevano utilise les images que vous choisissez pour vos bons de travail et vos clients.',
    savePhotos: 'Brevano ajoute à votre photothèque les images que vous choisissez d’enregistrer.',
  },
  it: {
    camera: 'Brevano usa la fotocamera per fotografare il lavoro, i documenti e i biglietti da visita.',
    photos: 'Brevano usa le immagini che scegli per i tuoi rapportini e i tuoi clienti.',
    savePhotos: 'Brevano aggiunge alla libreria le immagini che scegli di salvare.',
  },
  nl: {
    camera: 'Brevano gebruikt de camera voor foto’s van je werk, documenten en visitekaartjes.',
    photos: 'Brevano gebruikt de foto’s die je kiest voor je werkbonnen en klanten.',
    savePhotos: 'Brevano zet de foto’s die je wilt bewaren in je bibliotheek.',
  },
}

const inInfoPlist = ({ camera, photos, savePhotos }: Reasons) => ({
  NSCameraUsageDescription: camera,
  NSPhotoLibraryUsageDescription: photos,
  NSPhotoLibraryAddUsageDescription: savePhotos,
})

/** What libraries ask for on behalf of parts that the app doesn't use. `scripts/check-native.mjs` names what is left. */
const unneededPermissions = [
  ...['SYSTEM_ALERT_WINDOW', 'VIBRATE', 'WAKE_LOCK', 'ACCESS_WIFI_STATE', 'DOWNLOAD_WITHOUT_NOTIFICATION'],
  ...['READ_EXTERNAL_STORAGE', 'USE_BIOMETRIC', 'USE_FINGERPRINT'],
]

/** An update is code that will run: it must come over an encrypted line, and be signed with the certificate's key. */
function updates(): ExpoConfig['updates'] {
  const url = setting('BREVANO_UPDATES_URL')
  const certificate = setting('BREVANO_UPDATES_CERTIFICATE')
  if (!url.startsWith('https://') || !certificate) {
    if (url) console.warn('Updates are off: they need an https address and BREVANO_UPDATES_CERTIFICATE.')
    return { enabled: false }
  }
  return {
    url,
    checkAutomatically: 'NEVER',
    codeSigningCertificate: certificate,
    codeSigningMetadata: { keyid: setting('BREVANO_UPDATES_KEY_ID', 'main'), alg: 'rsa-v1_5-sha256' },
    requestHeaders: { 'expo-channel-name': setting('BREVANO_UPDATES_CHANNEL', 'production') },
  }
}

const config: ExpoConfig = {
  name: 'Brevano',
  slug: 'brevano',
  version: '2.5.0',
  scheme: 'com.brevano',
  platforms: ['android', 'ios', 'web'],
  orientation: 'default',
  primaryColor: '#008a8c',
  icon: './src/common/assets/images/logos/app_icon.png',
  runtimeVersion: { policy: 'appVersion' },
  updates: updates(),
  android: {
    package: 'com.brevano',
    versionCode,
    adaptiveIcon: {
      foregroundImage: './src/common/assets/images/logos/adaptive_icon_foreground.png',
      monochromeImage: './src/common/assets/images/logos/adaptive_icon_foreground.png',
      backgroundColor: '#00b2b2',
    },
    blockedPermissions: unneededPermissions.map((name) => `android.permission.${name}`),
  },
  ios: {
    bundleIdentifier: 'com.brevano',
    buildNumber: String(versionCode),
    supportsTablet: true,
    infoPlist: inInfoPlist(reasons),
  },
  locales: Object.fromEntries(
    Object.entries(translatedReasons).map(([language, translated]) => [language, { ios: inInfoPlist(translated) }]),
  ),
  web: { bundler: 'metro', output: 'single', favicon: './src/common/assets/images/logos/favicon.png' },
  plugins: [
    // The phone may read from right to left; none of the app's languages does. iOS draws its own parts of the app, such
    // as the photo picker, only in languages that the app names.
    ['expo-localization', { supportsRTL: false, supportedLocales: { ios: ['en', ...Object.keys(translatedReasons)] } }],
    // Android finds a font under its file's name, without loading it first.
    ['expo-font', { android: { fonts: fonts.map((name) => `./src/common/assets/fonts/${name}.ttf`) } }],
    'expo-screen-orientation',
    // Pictures only: no sound, no bar codes.
    [
      'expo-camera',
      {
        cameraPermission: reasons.camera,
        microphonePermission: false,
        recordAudioAndroid: false,
        barcodeScannerEnabled: false,
      },
    ],
    [
      'expo-image-picker',
      { cameraPermission: reasons.camera, photosPermission: reasons.photos, microphonePermission: false },
    ],
    ['expo-secure-store', { faceIDPermission: false }],
    [
      'expo-splash-screen',
      { image: './src/common/assets/images/logos/splash.png', imageWidth: 160, backgroundColor: '#00b2b2' },
    ],
    './plugins/external-apps',
    './plugins/android-look',
    './plugins/android-needs',
    './plugins/plain-http',
  ],
  extra: {
    versionCode,
    releaseTag: setting('BREVANO_RELEASE'),
    iosStoreHost: setting('BREVANO_IOS_STORE_HOST', 'apps.apple.com'),
    iosStoreId: setting('BREVANO_IOS_STORE_ID'),
    serviceOrigin: setting('BREVANO_SERVICE_ORIGIN', origin),
    webApplicationOrigin: setting('BREVANO_WEB_ORIGIN', origin),
    mobileBackendOrigin: setting('BREVANO_MOBILE_BACKEND_ORIGIN', origin),
    flagServiceOrigin: setting('BREVANO_FLAG_SERVICE_ORIGIN', origin),
    cardReaderOrigin: setting('BREVANO_CARD_READER_ORIGIN', origin),
    signUpOrigin: setting('BREVANO_SIGN_UP_ORIGIN', origin),
    helpOrigin: setting('BREVANO_HELP_ORIGIN', origin),
    oauthClientId: setting('BREVANO_OAUTH_CLIENT_ID', '00000000000000000000000000000000'),
    flagServiceKey: setting('BREVANO_FLAG_SERVICE_KEY', 'sample'),
    crashReportAddress: setting('BREVANO_CRASH_REPORT_ADDRESS'),
    analyticsAddress: setting('BREVANO_ANALYTICS_ADDRESS'),
    analyticsKey: setting('BREVANO_ANALYTICS_KEY'),
    updatesStagingChannel: setting('BREVANO_UPDATES_STAGING_CHANNEL', 'staging'),
  },
}

export default config
