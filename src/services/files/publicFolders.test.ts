import { requestStoragePermission, writeFile } from '@/platform/files/files';

import { loadFileToDownloadFolder, loadFileToPictureFolder } from './publicFolders';

const device = { osVersion: '12' };

jest.mock('@/platform/device/device', () => ({
  isIOS: false,
  get osVersion() {
    return device.osVersion;
  },
}));
jest.mock('@/platform/files/files', () => ({
  getPublicFolder: async (folder: string) => `/${folder}`,
  requestStoragePermission: jest.fn(),
  writeFile: jest.fn(),
}));

const write = jest.mocked(writeFile);
const askForPermission = jest.mocked(requestStoragePermission);
const getPaths = () => write.mock.calls.map(([path]) => path);

beforeEach(() => jest.resetAllMocks());
afterEach(() => jest.useRealTimers());

test.each([
  ['12', false, false],
  ['8.1.0', true, true],
  ['13', undefined, true],
])('system %s, permission %s: saved %s', async (osVersion, permission, isSaved) => {
  device.osVersion = osVersion;
  if (permission !== undefined) askForPermission.mockResolvedValue(permission);

  expect(await loadFileToDownloadFolder('prices.csv', 'a')).toBe(isSaved);
  expect(getPaths()).toEqual(isSaved ? ['/Download/halvorn/prices.csv'] : []);
  expect(askForPermission).toHaveBeenCalledTimes(permission === undefined ? 0 : 1);
});

test('an image whose name cannot be written gets another name, and a second failure is told', async () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  const save = () => loadFileToPictureFolder('chart', '<svg/>', 'svg', 'utf8');

  write.mockRejectedValueOnce(new Error('exists'));
  await save();
  expect(getPaths()).toEqual([
    '/Picture/halvorn/chart.svg',
    '/Picture/halvorn/chart1700000000000.svg',
  ]);

  write.mockRejectedValue(new Error('no space'));
  await expect(save()).rejects.toThrow('no space');
});

test('a name from the service cannot lead out of the folder', async () => {
  await expect(loadFileToDownloadFolder('../../secret', 'a')).rejects.toThrow('Not the name');
  await expect(loadFileToPictureFolder('a/b', '<svg/>', 'svg', 'utf8')).rejects.toThrow(
    'Not the name',
  );
  expect(write).not.toHaveBeenCalled();
});
