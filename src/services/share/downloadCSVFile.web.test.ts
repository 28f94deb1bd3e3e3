import { NavigationService } from '@/hub/NavigationService';
import { writeFile } from '@/platform/files/files';

import { downloadCSVFile } from './downloadCSVFile';

jest.mock('@/platform/files/files', () => ({
  getPublicFolder: async () => '/downloads',
  requestStoragePermission: async () => true,
  writeFile: jest.fn(),
}));

test('a file that cannot be written is told', async () => {
  const show = jest.fn();
  NavigationService.initNotificationRef({ show, hide() {} });
  jest.mocked(writeFile).mockRejectedValue(new Error('The disk is full'));
  const onSuccess = jest.fn();
  await downloadCSVFile('a,b', { fileName: 'chart-data' }, onSuccess);

  expect(onSuccess).not.toHaveBeenCalled();
  expect(show).toHaveBeenCalledWith(expect.objectContaining({ message: 'File Download Error' }));
});

test('Excel is told that a table with a Chinese name is Unicode', async () => {
  jest.mocked(writeFile).mockReset();
  for (const [text, fileExtension] of [
    ['铁矿石价差,1', 'csv'],
    ['Timestamp,1', 'csv'],
    ['{"name":"铁矿石价差"}', 'txt'],
  ] as const) {
    await downloadCSVFile(text, { fileName: 'chart-data', fileExtension });
  }

  expect(jest.mocked(writeFile).mock.calls.map(([, text]) => text)).toEqual([
    '\uFEFF铁矿石价差,1',
    'Timestamp,1',
    '{"name":"铁矿石价差"}',
  ]);
});
