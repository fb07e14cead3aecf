const { AndroidConfig, CodeGenerator, withAndroidStyles, withMainApplication } = require('expo/config-plugins')

/**
 * The app has one look, a light one. Without this a phone in its dark mode draws its own parts of a screen for a dark
 * app: the bar at the bottom, dialogs, and texts that name no colour.
 */
const withLightLook = (config) =>
  withMainApplication(config, (result) => {
    const { modResults } = result
    const imported = AndroidConfig.CodeMod.addImports(
      modResults.contents,
      ['androidx.appcompat.app.AppCompatDelegate'],
      modResults.language === 'java',
    )
    modResults.contents = CodeGenerator.mergeContents({
      src: imported,
      newSrc: '    AppCompatDelegate.setDefaultNightMode(AppCompatDelegate.MODE_NIGHT_NO)',
      tag: 'light-look',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '    //',
    }).contents
    return result
  })

/** The system's dialogs, cursors and spinners take the app's own colour, `primaryColor`. */
const withAccent = (config) =>
  withAndroidStyles(config, (result) => {
    result.modResults = AndroidConfig.Styles.assignStylesValue(result.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'colorAccent',
      value: '@color/colorPrimary',
    })
    return result
  })

module.exports = (config) => withAccent(withLightLook(config))
