const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * Lets the app save to Download and Pictures on Android 10, which otherwise shows each app only its
 * own files. Later versions ignore this.
 */
module.exports = (config) =>
  withAndroidManifest(config, (given) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(given.modResults);
    attributes['android:requestLegacyExternalStorage'] = 'true';
    return given;
  });
