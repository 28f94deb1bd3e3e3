import { configService } from './configService';
import { createRemoteConfig } from './createRemoteConfig';
import type { EnvironmentsMap } from './environment';
import { remoteConfigDefaults, settingsShape } from './remoteConfigDefaults';
import { applyStagingRegion } from './stagingRegion';

const [local] = configService.getAllEnvs();
if (!local) throw new Error('There is no environment');
const { name: _name, default: _default, ...record } = local;

function createConfig(texts: Record<string, string> = {}, environments: EnvironmentsMap = {}) {
  const client = {
    setDefaults: jest.fn(),
    setFetchTimeout: jest.fn(),
    fetch: jest.fn(async () => {}),
    activate: async () => true,
    getString: (key: string) => texts[key] ?? '',
  };
  return { client, config: createRemoteConfig(client, environments) };
}

const settings = JSON.parse(remoteConfigDefaults.settings ?? '');

test.each([
  [
    'a part of a record',
    '{"user_failed_login_count":9}',
    { ...settings, user_failed_login_count: 9 },
  ],
  [
    'members of another kind',
    '{"user_failed_login_count":null,"workspace_save_delay":[]}',
    settings,
  ],
  ['a text that is no JSON', '{"user_', settings],
  ['null', 'null', settings],
  ['nothing', '', settings],
])('from %s readers get a whole record', (_name, text, record) => {
  const { config } = createConfig({ settings: text });
  expect(config.getParsedValue('settings', settingsShape)).toEqual(record);
});

test('an empty link gives way to the built-in one, and China never fetches', async () => {
  const { client, config } = createConfig();
  expect(config.getString('url_cookies')).toBe(remoteConfigDefaults.url_cookies);
  expect(await config.loadAndActivate(true)).toBe(true);
  expect(client.fetch).not.toHaveBeenCalled();
  await config.loadAndActivate();
  expect(client.fetch).toHaveBeenCalledWith(14_400);
});

test('the marked environment is the default one, else the first', () => {
  const find = (environments: EnvironmentsMap) =>
    createConfig({}, environments).config.findDefaultEnvironment().name;
  expect(find({ a: record, b: { ...record, default: true } })).toBe('b');
  expect(find({ a: record, b: record })).toBe('a');
  expect(() => createConfig({}, { a: record }).config.findEnvironment('c')).toThrow(
    'env c not found',
  );
});

test.each<[environment: string, us: boolean, eu: boolean, changes: boolean]>([
  ['Tavrin Staging', true, false, true],
  ['Tavrin Staging', true, true, false],
  ['Tavrin Staging', false, false, false],
  ['Tavrin Production', true, false, false],
])('on "%s" the flags US %s and EU %s choose a region: %s', (name, us, eu, changes) => {
  const environment = { ...local, name };
  const flags: Record<string, boolean> = {
    fflag_tavrin_mobile_stage_us_region_api: us,
    fflag_tavrin_mobile_stage_eu_region_api: eu,
  };
  const chosen = applyStagingRegion(environment, (key) => flags[key], {
    us: { api: 'https://us.example', menu: 'https://menu.us.example' },
    eu: {},
  });
  const region = {
    TavrinBase: 'https://us.example',
    Tavrin: 'https://us.example/tavrin-platform',
    TavrinMenu: 'https://menu.us.example/tavrin-platform',
  };
  expect(chosen).toEqual(changes ? { ...environment, ...region } : environment);
});
