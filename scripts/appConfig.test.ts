import { execFileSync } from 'node:child_process';

const configure = jest.requireActual('../app.config');
const withHttpClientFactory = jest.requireActual('../plugins/withHttpClientFactory');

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

test('the app for Android begins with its own HTTP clients', async () => {
  const template = require.resolve('expo/template.tgz');
  const file = 'package/android/app/src/main/java/com/helloworld/MainApplication.kt';
  const contents = execFileSync('tar', ['-xzOf', template, file], { encoding: 'utf8' });
  const { mods } = withHttpClientFactory({});
  const { modResults } = await mods.android.mainApplication({
    modRequest: {},
    modResults: { contents },
  });
  expect(modResults.contents).toMatch(
    /super\.onCreate\(\)\n.*\n {4}com\.halvorn\.tavrin\.network\.HttpClientFactory\.install\(this\)/,
  );
});
