const configure = jest.requireActual('../app.config');

const UPDATES_ADDRESS = 'https://updates.example.com';
const UPDATES_CERTIFICATE = 'keys/updates.pem';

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
  jest.replaceProperty(process, 'env', { NODE_ENV: 'test', ...settings });
  expect(configure({ config: {} }).updates).toMatchObject({
    checkAutomatically: 'NEVER',
    ...updates,
  });
});
