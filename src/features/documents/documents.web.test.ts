import 'fake-indexeddb/auto';

import { configService } from '@/config/configService';
import { openFile, readFile } from '@/platform/files/files';
import { isFileExist, writeBase64File } from '@/services/files/files';
import { CancelToken } from '@/services/http/apiClient';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { createReports } from '../../../service/data/reports/createReports';
import { getDocumentPlace } from './documentPaths';
import { loadDocument, storeDocument } from './handlers';
import { reportDocumentApi } from '@/records/documents/service';
import type { DocumentLoadParams } from './types';

jest.mock('@/platform/files/files', () => ({
  ...jest.requireActual('@/platform/files/files'),
  openFile: jest.fn(async () => {}),
}));

const service = setUpTestService();
const reportId = createReports(Date.now())[0]?.item.Id ?? '';

async function start() {
  const { store } = createTestStore();
  await signInTestUser(store);
  const load = (params: Partial<DocumentLoadParams>) => loadDocument(params, CancelToken.source());
  return { load };
}

afterEach(() => jest.restoreAllMocks());

test('a document of which only the id is known is looked up first', async () => {
  const { load } = await start();
  expect(await load({ id: reportId })).toMatchObject({ renderer: 'pdf' });
  const asked = await service.getRequests(/news/);
  expect(asked.map(({ method }) => method)).toEqual(['POST', 'GET']);

  await expect(load({ id: 'unknown' })).rejects.toThrow('No such item');
});

test('a file of the web platform is loaded by its version', async () => {
  const { load } = await start();
  const file = { keyFileVersion: reportId, keyFileFormat: '3' };
  expect(await load(file)).toMatchObject({ renderer: 'pdf' });
});

test('a refusal is not kept as the spreadsheet', async () => {
  const { load } = await start();
  const document = { id: 'refused', mimeType: 'xlsx' };
  await service.setAnswers([{ path: 'stream', status: 500 }]);

  await expect(load(document)).rejects.toThrow('500');
  expect(await isFileExist({ fileName: getDocumentPlace(document).path })).toBe(false);
});

test('spreadsheets of one name are kept apart, and an older issue is opened offline only', async () => {
  const { load } = await start();
  const open = async (id: string, isOfflineMode = false) => {
    const fileName = '油井 Well_05-03-2024.(xlsx/pdf)';
    await load({ id, mimeType: 'xlsx', fileName, isOfflineMode });
    const path = jest.mocked(openFile).mock.lastCall?.[0] ?? '';
    return [path, await readFile(path)];
  };
  await service.setAnswers(['A', 'B'].map((id) => ({ path: `stream/${id}`, body: id })));
  const [path, text] = await open('A');
  expect([path, text]).toEqual([expect.stringMatching(/\/油井_Well_05-03-2024\.xlsx$/), 'A']);
  expect(await open('B')).toEqual([expect.not.stringMatching(path ?? ''), 'B']);

  await service.setAnswers([{ path: 'stream', body: 'newer' }]);
  expect(await open('A', true)).toEqual([path, 'A']);
  expect(await open('A')).toEqual([path, 'newer']);
});

test('what is read replaces the copy for reading offline, which can have the id of an older issue', async () => {
  const { load } = await start();
  const document = { id: 'daily', mimeType: 'text' };
  await writeBase64File(getDocumentPlace(document).path, 'older');
  await service.setAnswers([{ path: 'stream', body: 'newer' }]);

  expect(await load({ ...document, isOfflineMode: true })).toMatchObject({ text: 'older' });
  expect(await load(document)).toMatchObject({ text: 'newer' });
  expect(await load({ ...document, isOfflineMode: true })).toMatchObject({ text: 'newer' });
});

test('a download outlives its token', async () => {
  const { load } = await start();
  await service.setAnswers([
    { path: 'stream', status: 401, times: 1 },
    { path: 'stream', body: 'rows' },
  ]);
  const document = { id: 'late', mimeType: 'xlsx' };
  await load(document);
  expect(await isFileExist({ fileName: getDocumentPlace(document).path })).toBe(true);
});

test.each([
  ['text', '/documents/Notes.text'],
  ['application/zip', '/documents/Notes.zip'],
])('a file of the type %s is saved like any other', async (mimeType, path) => {
  const { load } = await start();
  await service.setAnswers([{ path: 'stream', body: { is: 'content' } }]);
  const place = { fileDir: '/documents', fileName: 'Notes', isPreviewAvailable: false };
  await load({ id: 'notes', mimeType, ...place });

  expect(await readFile(path)).toBe('{"is":"content"}');
});

test.each([
  ['nothing', 'pdf', ''],
  ['a notice in place of a PDF', 'pdf', { message: 'The service is being updated' }],
  ['a spreadsheet without content', 'xlsx', ''],
])(
  '%s is neither shown, nor saved, nor put in place of the copy for offline',
  async (_, mimeType, body) => {
    const { load } = await start();
    const document = { id: 'broken', mimeType };
    const { path } = getDocumentPlace(document);
    await writeBase64File(path, 'older');
    await service.setAnswers([{ path: 'stream', body }]);

    await expect(load(document)).rejects.toThrow('not the document');
    await expect(storeDocument(document)).rejects.toThrow('not the document');
    expect(await readFile(path)).toBe('older');
  },
);

test('what is saved replaces no earlier file of its name, even one that is still on its way', async () => {
  const { load } = await start();
  await service.setAnswers(['A', 'B', 'C'].map((id) => ({ path: `stream/${id}`, body: id })));
  const place = { fileDir: '/documents', fileName: 'Annex', isPreviewAvailable: false };
  const save = (id: string) => load({ id, mimeType: 'text', ...place });
  await save('A');
  await Promise.all([save('B'), save('C')]);

  const names = ['Annex', 'Annex(2)', 'Annex(3)'];
  const files = await Promise.all(names.map((name) => readFile(`/documents/${name}.text`)));
  expect(files[0]).toBe('A');
  expect(files.toSorted()).toEqual(['A', 'B', 'C']);
});

test('a document past the size limit goes to a file', async () => {
  await start();
  const settings = { ...configService.getSettings(), report_size_threshold_in_MB: 0.001 };
  jest.spyOn(configService, 'getSettings').mockReturnValue(settings);

  const request = { id: reportId, mimeType: 'pdf' };
  const cancelTokenSource = CancelToken.source();
  expect(await reportDocumentApi.getReport({ ...request, cancelTokenSource })).toMatchObject({
    isDownloaded: true,
    reportDetails: `/cache/${reportId}.pdf`,
  });
});

test.each(['..', '../../documents/x', 'a\\b'])('the id %s leads to no other folder', (id) => {
  expect(getDocumentPlace({ id, mimeType: 'pdf' }).path).toMatch(
    /^\/cache\/tavrin-documents\/\w+\/\w+\.pdf$/,
  );
});

test.each([
  ['application/zip', 'zip'],
  ['application/vnd.openxmlformats-officedocument.presentationml.presentation', 'pptx'],
  ['application/x-../../a', 'a'],
])('a file of the type %s is saved as .%s', (mimeType, extension) => {
  expect(getDocumentPlace({ id: '1', mimeType }).extension).toBe(extension);
});
