const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

const WRITE_STORAGE = 'android.permission.WRITE_EXTERNAL_STORAGE'
/** From Android 10 on, saving into the downloads folder needs no permission. */
const ANDROID_9 = '28'

/** The stores take the camera's permission to mean that these are a must, and would hide the app from some tablets. */
const OPTIONAL_FEATURES = ['android.hardware.camera', 'android.hardware.camera.autofocus']

/** React Native follows these by itself. Otherwise Android starts the screen anew, and what was typed is gone. */
const FOLLOWED_CHANGES = ['fontScale', 'density']

module.exports = (config) =>
  withAndroidManifest(config, (result) => {
    const { manifest } = result.modResults
    const without = (names, entries = []) => entries.filter(({ $ }) => !names.includes($['android:name']))
    manifest['uses-permission'] = [
      ...without([WRITE_STORAGE], manifest['uses-permission']),
      {
        $: {
          'android:name': WRITE_STORAGE,
          'android:maxSdkVersion': ANDROID_9,
          'tools:replace': 'android:maxSdkVersion',
        },
      },
    ]
    manifest['uses-feature'] = [
      ...without(OPTIONAL_FEATURES, manifest['uses-feature']),
      ...OPTIONAL_FEATURES.map((name) => ({ $: { 'android:name': name, 'android:required': 'false' } })),
    ]
    const screen = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults).$
    screen['android:configChanges'] = [screen['android:configChanges'], ...FOLLOWED_CHANGES].join('|')
    return result
  })
