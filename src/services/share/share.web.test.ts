import { NavigationService } from '@/hub/NavigationService';
import { composeMail } from '@/platform/otherApps/mailComposer';
import { openShareSheet } from '@/platform/otherApps/shareSheet';

import { downloadCSVFile } from './downloadCSVFile';
import { exportAsImage, shareDownloadedFile, shareFileImageContent } from './shareFiles';
import { shareReport } from './shareLink';
import { shareSupportError } from './supportMail';

// Files are shared on iOS and saved elsewhere.
jest.mock('@/platform/device/device', () => ({
  ...jest.requireActual('@/platform/device/device'),
  isIOS: true,
}));
jest.mock('@/platform/otherApps/shareSheet', () => ({ openShareSheet: jest.fn() }));
jest.mock('@/platform/otherApps/mailComposer', () => ({ composeMail: jest.fn() }));
jest.mock('@/platform/files/files', () => ({
  cacheFolder: '/cache',
  writeFile: jest.fn(async () => {}),
}));

const sheet = jest.mocked(openShareSheet);
const mail = jest.mocked(composeMail);
const show = jest.fn();
const getNotices = () => show.mock.calls.map(([{ message }]) => message);

beforeEach(() => {
  jest.clearAllMocks();
  NavigationService.initNotificationRef({ show, hide: jest.fn() });
});

test('the text of a shared report holds all its links', async () => {
  sheet.mockResolvedValue('dismissed');
  await shareReport({ name: 'Crude Daily', url: ['https://a.test/1', 'https://a.test/2'] });

  const request = sheet.mock.calls[0]?.[0];
  expect(request?.subject).toBe('Halvorn Quellis: Crude Daily');
  expect(request?.message?.split('\n\n').slice(0, 4)).toEqual([
    'From Halvorn Quellis:',
    'Crude Daily',
    'https://a.test/1',
    'https://a.test/2',
  ]);
  expect(getNotices()).toEqual([]);
});

test('a link that cannot be shared is told', async () => {
  sheet.mockRejectedValue(new Error('no sheet'));
  await shareReport({ name: 'Crude Daily', url: 'https://a.test' });
  expect(getNotices()).toEqual(['Unable to share']);
});

const png = ['chart', 'data:image/png;base64,AAAA', 'png', 'base64'] as const;

test.each([
  ['shared', 'File Downloaded', true, 'The image has been downloaded', true],
  ['dismissed', undefined, false, undefined, true],
  [new Error('x'), 'File Download Error', false, 'Unable to share this data', false],
] as const)(
  'a file whose sheet ends with %s',
  async (outcome, fileNotice, isImageShared, imageNotice, isExported) => {
    if (outcome instanceof Error) sheet.mockRejectedValue(outcome);
    else sheet.mockResolvedValue(outcome);

    await shareDownloadedFile('/cache/report.pdf');
    expect(getNotices()).toEqual(fileNotice ? [fileNotice] : []);

    expect(await shareFileImageContent(...png)).toBe(isImageShared);
    show.mockClear();
    expect(await exportAsImage(...png)).toBe(isExported);
    expect(getNotices()).toEqual(imageNotice ? [imageNotice] : []);

    const [onSuccess, onFailure] = [jest.fn(), jest.fn()];
    await downloadCSVFile('a,b', { fileName: 'chart-data' }, onSuccess, onFailure);
    expect(onSuccess).toHaveBeenCalledTimes(outcome === 'shared' ? 1 : 0);
    expect(onFailure).toHaveBeenCalledTimes(outcome === 'shared' ? 0 : 1);
  },
);

test('support learns under which id the service has logged a failure', async () => {
  await shareSupportError({ response: { data: { CorrelationId: 'c-1' } } });
  await shareSupportError(new Error('Network Error'));
  expect(mail.mock.calls.map(([{ body }]) => body)).toEqual([
    '\n\n\nError details: \nCorrelationId: c-1\n',
    '',
  ]);
});
