const { withAndroidManifest } = require('expo/config-plugins')

/** Since Android 11 an app only sees whether another app answers an address when its manifest names the scheme. */
const SCHEMES = ['google.navigation', 'waze', 'tel', 'sms', 'mailto', 'http', 'https', 'market']

module.exports = (config) =>
  withAndroidManifest(config, (result) => {
    const { manifest } = result.modResults
    manifest.queries = [
      ...(manifest.queries ?? []),
      {
        intent: SCHEMES.map((scheme) => ({
          action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
          data: [{ $: { 'android:scheme': scheme } }],
        })),
      },
    ]
    return result
  })
