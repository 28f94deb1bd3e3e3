import { execFileSync } from 'node:child_process';

import appConfig from '../app.json';

const configure = jest.requireActual('../app.config');
const plugins = appConfig.expo.plugins.filter((plugin) => String(plugin).startsWith('./plugins/'));

const UPDATES_ADDRESS = 'https://updates.example.com';
const UPDATES_CERTIFICATE = 'keys/updates.pem';

const configureWith = (settings: Record<string, string>) => {
  jest.replaceProperty(process, 'env', { NODE_ENV: 'test', ...settings });
  return configure({ config: { android: { package: 'com.example' } } });
};

afterEach(() => jest.restoreAllMocks());

test.each([
  [{}, { enabled: false }],
  [{ UPDATES_ADDRESS }, { enabled: false }],
  [{ UPDATES_CERTIFICATE }, { enabled: false }],
  [
    { UPDATES_ADDRESS, UPDATES_CERTIFICATE },
    { enabled: true, url: UPDATES_ADDRESS, codeSigningCertificate: UPDATES_CERTIFICATE },
  ],
])('updates are signed or off: %j', (settings, updates) => {
  jest.spyOn(console, 'warn').mockImplementation();
  expect(configureWith(settings).updates).toMatchObject({
    checkAutomatically: 'NEVER',
    ...updates,
  });
});

test('links to the web platform open the app if the build knows its host', () => {
  const { ios, android } = configureWith({ WEB_PLATFORM_HOST: 'web.example.com' });
  expect(ios.associatedDomains).toEqual(['applinks:web.example.com']);
  expect(android).toMatchObject({
    package: 'com.example',
    intentFilters: [{ autoVerify: true, data: [{ host: 'web.example.com' }] }],
  });

  const without = configureWith({});
  expect(without.ios).not.toHaveProperty('associatedDomains');
  expect(without.android).not.toHaveProperty('intentFilters');
});

type Mod = (given: object) => Promise<{ modResults: { contents: string } }>;
type Config = { mods?: { android: Record<string, Mod> } };

/** A file of Expo's own template, as the app's plug-ins change it. */
async function generate(mod: 'mainApplication' | 'mainActivity') {
  const template = require.resolve('expo/template.tgz');
  const name = `${mod[0].toUpperCase()}${mod.slice(1)}`;
  const file = `package/android/app/src/main/java/com/helloworld/${name}.kt`;
  const contents = execFileSync('tar', ['-xzOf', template, file], { encoding: 'utf8' });
  const { mods } = plugins.reduce<Config>(
    (config, path) => jest.requireActual(`../${path}`)(config),
    {},
  );
  const changed = await mods?.android[mod]({ modRequest: {}, modResults: { contents } });
  return changed?.modResults.contents;
}

test('the app for Android begins with its own HTTP clients', async () => {
  expect(await generate('mainApplication')).toMatch(
    /super\.onCreate\(\)\n.*\n {4}com\.halvorn\.tavrin\.network\.HttpClientFactory\.install\(this\)/,
  );
});

test('Android forgets an old link before the app begins, and keeps a new one for it', async () => {
  const activity = await generate('mainActivity');
  expect(activity).toMatch(
    /fun onCreate\(.*\n[^}]*if \(savedInstanceState != null .*setIntent\([^}]*super\.onCreate\(/,
  );
  expect(activity).toMatch(
    /fun onNewIntent\(.*\n[^}]*setIntent\(intent\)[^}]*super\.onNewIntent\(/,
  );
});

test('the native projects say what the systems ask for', () => {
  const output = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    encoding: 'utf8',
    env: { ...process.env, EXPO_OFFLINE: '1' },
  });
  const { ios, android } = JSON.parse(output)._internal.modResults;
  expect(ios.infoPlist).toMatchObject({
    UIApplicationSceneManifest: expect.any(Object),
    NSPhotoLibraryAddUsageDescription: expect.any(String),
  });
  // Nothing happens in the background, where a locked phone would keep the store's key from the app.
  expect(ios.infoPlist).not.toHaveProperty('UIBackgroundModes');
  expect(android.manifest.manifest.application[0].$).toMatchObject({
    'android:requestLegacyExternalStorage': 'true',
  });
});
