const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

/** A release build talks to encrypted addresses only. The sample service on the desk has no other than a plain one. */
module.exports = (config) =>
  config.extra?.serviceOrigin?.startsWith('https:')
    ? config
    : withAndroidManifest(config, (result) => {
        const application = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults)
        application.$['android:usesCleartextTraffic'] = 'true'
        return result
      })
