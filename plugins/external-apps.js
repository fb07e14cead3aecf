const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins')

/** A phone only tells whether another app answers an address when the app has named the scheme beforehand. */
const ANDROID_SCHEMES = ['google.navigation', 'waze', 'tel', 'sms', 'mailto', 'http', 'https', 'market']
// Web addresses too: iOS denies them as soon as the user has chosen another browser than its own.
const IOS_SCHEMES = ['comgooglemaps', 'waze', 'maps', 'tel', 'sms', 'mailto', 'http', 'https']

const withAndroidSchemes = (config) =>
  withAndroidManifest(config, (result) => {
    const { manifest } = result.modResults
    const [first = {}, ...others] = manifest.queries ?? []
    const intents = ANDROID_SCHEMES.map((scheme) => ({
      action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
      data: [{ $: { 'android:scheme': scheme } }],
    }))
    manifest.queries = [{ ...first, intent: [...(first.intent ?? []), ...intents] }, ...others]
    return result
  })

const withIosSchemes = (config) =>
  withInfoPlist(config, (result) => {
    result.modResults.LSApplicationQueriesSchemes = IOS_SCHEMES
    return result
  })

module.exports = (config) => withIosSchemes(withAndroidSchemes(config))
