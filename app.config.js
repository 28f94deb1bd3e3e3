const { relative, resolve } = require('node:path');

/** Over-the-air updates must be signed, so without a certificate there are none. */
function updates({ UPDATES_ADDRESS: url, UPDATES_CERTIFICATE: certificate }) {
  // The app itself checks for updates, if its feature flag is on.
  const never = { checkAutomatically: 'NEVER' };
  if (!url || !certificate) {
    if (url) console.warn('Updates stay off: UPDATES_ADDRESS needs an UPDATES_CERTIFICATE.');
    return { ...never, enabled: false };
  }
  return {
    ...never,
    enabled: true,
    url,
    codeSigningCertificate: relative(__dirname, resolve(__dirname, certificate)),
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

/** With the host of the web platform, its links open the app. */
const linksOf = ({ WEB_PLATFORM_HOST: host }) =>
  host
    ? {
        ios: { associatedDomains: [`applinks:${host}`] },
        android: {
          intentFilters: [
            {
              action: 'VIEW',
              autoVerify: true,
              category: ['BROWSABLE', 'DEFAULT'],
              data: [{ scheme: 'https', host, path: '/web/index.html' }],
            },
          ],
        },
      }
    : {};

/** Adds the settings of one build, which `.env` describes, to `app.json`. */
module.exports = ({ config }) => ({
  ...config,
  // Expo takes `src/app` for the routes of its own router, which this app does not use, and says so
  // at every start unless the folder is named here.
  extra: { ...config.extra, router: { root: 'src/app' } },
  plugins: [
    ...(config.plugins ?? []),
    // iOS 27 ends apps at once that have no scenes. With Expo 58 all have them, and this can go.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
  ],
  ios: { ...config.ios, ...linksOf(process.env).ios },
  android: {
    ...config.android,
    ...linksOf(process.env).android,
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
  },
  // An update is meant for builds of the same version of the app.
  runtimeVersion: { policy: 'appVersion' },
  updates: updates(process.env),
});
