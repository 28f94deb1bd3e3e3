import 'fake-indexeddb/auto';

import { getDocumentPlace } from '@/features/documents/documentPaths';
import { loadDocument, storeDocument } from '@/features/documents/handlers';
import { newsApi } from '@/records/articles/service';
import { isFileExist } from '@/services/files/files';
import { CancelToken } from '@/services/http/apiClient';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { getMainDocument } from '@/records/reports/reportHelpers';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import type { ReportRecord } from '@/records/reports/types';
import { favoriteReportsSaga } from './effects';
import { getFavoriteReports, getValuesFavoriteReports } from './selectors';
import {
  addToFavoriteReports,
  deleteFavoriteReport,
  favoriteReportsReducer,
  fetchFavoriteReports,
  fetchFavoriteReportsUpdate,
} from './slice';

jest.mock('@/features/documents/handlers', () => {
  const handlers = jest.requireActual('@/features/documents/handlers');
  return { ...handlers, storeDocument: jest.fn(handlers.storeDocument) };
});

const service = setUpTestService();
afterEach(() => jest.useRealTimers());

const hasCopy = (report: ReportRecord) =>
  isFileExist({ fileName: getDocumentPlace(getMainDocument(report)).path });

const toBookmark = ({ ReportName, PackageShortCode, Language }: ReportRecord) => ({
  name: ReportName,
  packageShortCode: PackageShortCode,
  language: Language,
});

async function start() {
  const { store, getTypes } = createTestStore({
    sagas: [favoriteReportsSaga],
    reducers: { favoriteReports: favoriteReportsReducer },
  });
  await signInTestUser(store);
  const getSaved = () => getValuesFavoriteReports(store.getState());
  const save = async (report: ReportRecord) => {
    store.dispatch(fetchFavoriteReports(report));
    await until(() => Object.values(getFavoriteReports(store.getState())).every((one) => one.item));
  };
  return { store, getTypes, getSaved, save };
}

/** The two newest issues of a report that has two files, neither under the report's own id. */
async function getIssues(sector: string) {
  const filters = { contentType: ['Reports'], publication: [`${sector} Short-Term Outlook`] };
  const readFirst = async (isArchive: boolean) => {
    const page = sanitizeReportsData(await newsApi.getReports({ filters, isArchive }));
    return page.Items[0] as ReportRecord | undefined;
  };
  const [older, newest] = [await readFirst(true), await readFirst(false)];
  if (!newest || !older) throw new Error(`There is no outlook for ${sector}`);
  return { newest, older };
}

test('the viewer finds the copy of a saved report offline, until that is removed', async () => {
  const { store, save } = await start();
  const { newest } = await getIssues('Crude Oil');
  expect(newest.PublicationGrouping?.[0]?.Id).not.toBe(newest.Id);
  await save(newest);

  await service.setAnswers([{ path: 'stream', status: 500 }]);
  const load = { ...getMainDocument(newest), isOfflineMode: true };
  expect(await loadDocument(load, CancelToken.source())).toMatchObject({ renderer: 'pdf' });

  // Saved items identify a report by its key alone.
  const { PackageShortCode, Language } = newest;
  store.dispatch(deleteFavoriteReport({ PackageShortCode, Language }));
  await until(async () => !(await hasCopy(newest)));
});

test('after the bookmarks were read again only a report with a new issue is downloaded', async () => {
  const { store, save, getSaved } = await start();
  const [gas, metals] = [await getIssues('LNG'), await getIssues('Metals')];
  await save(gas.newest);
  await save(metals.older);
  store.dispatch(
    addToFavoriteReports({ bookmarkReports: [gas.newest, metals.older].map(toBookmark) }),
  );
  expect(getSaved()).toEqual([gas.newest, metals.older]);

  await service.control('DELETE', 'requests');
  store.dispatch(fetchFavoriteReportsUpdate());
  await until(() => getSaved()[1]?.Id === metals.newest.Id);

  expect(await service.getRequests(/stream/)).toHaveLength(1);
  // Its own answer is no news from another list.
  expect(await service.getRequests(/v1\/search$/)).toHaveLength(1);
  expect(await hasCopy(metals.newest)).toBe(true);
  await until(async () => !(await hasCopy(metals.older)));
  store.dispatch(logout());
});

test('a new issue of a saved report that a list shows is the one to read offline', async () => {
  const { store, save, getSaved } = await start();
  const { newest, older } = await getIssues('Metals');
  await save(older);
  await service.control('DELETE', 'requests');
  for (let time = 0; time < 3; time += 1) await getIssues('Metals');
  await until(() => getSaved()[0]?.Id === newest.Id);
  await until(async () => !(await hasCopy(older)));
  expect(await hasCopy(newest)).toBe(true);
  expect(await service.getRequests(/stream/)).toHaveLength(1);
  store.dispatch(logout());
});

test.each([
  ['the line is back', { drop: true, times: 10 }],
  ['the service has time', { status: 429, times: 3 }],
])(
  'a report whose file cannot be loaded is saved, and gets its copy once %s',
  async (_, answer) => {
    const { store, save, getSaved, getTypes } = await start();
    const { newest } = await getIssues('Chemicals');
    await service.setAnswers([{ path: 'stream', ...answer }]);
    await save(newest);
    expect(getTypes()).toContain('bookmarks/add-report');
    expect(getSaved()).toEqual([expect.not.objectContaining({ Id: newest.Id })]);
    await until(() => getSaved()[0]?.Id === newest.Id);
    expect(await hasCopy(newest)).toBe(true);
    store.dispatch(logout());
  },
);

test('the copy follows a new issue whose file has the id of the one before', async () => {
  const { store, save, getSaved } = await start();
  const { newest } = await getIssues('Chemicals');
  await service.setAnswers([{ path: 'stream', body: '%PDF old' }]);
  await save({ ...newest, CoverDate: '2024-01-01T00:00:00Z' });
  await service.setAnswers([{ path: 'stream', body: '%PDF new' }]);
  store.dispatch(fetchFavoriteReportsUpdate());
  await until(() => getSaved()[0]?.CoverDate === newest.CoverDate);
  const load = { ...getMainDocument(newest), isOfflineMode: true };
  const document = await loadDocument(load, CancelToken.source());
  expect(Buffer.from((document as { bytes: Uint8Array }).bytes).toString()).toBe('%PDF new');
  store.dispatch(logout());
});

test('reports that were saved on another device get their copies as soon as the app knows them', async () => {
  const { store, getSaved } = await start();
  const { newest } = await getIssues('Chemicals');
  store.dispatch(fetchFavoriteReportsUpdate());
  await service.untilQuiet();
  store.dispatch(addToFavoriteReports({ bookmarkReports: [toBookmark(newest)] }));
  await until(() => getSaved()[0]?.Id === newest.Id);
  expect(await hasCopy(newest)).toBe(true);
});

test('a copy that has taken too long is asked for again after five minutes', async () => {
  const { store, getSaved } = await start();
  const { newest } = await getIssues('Chemicals');
  const page = { Page: 1, TotalPages: 1, Items: [{ ...newest, Id: String(newest.Id) }] };
  const search = jest.spyOn(newsApi, 'getAllNews').mockResolvedValue(page);
  jest.useFakeTimers();
  jest.mocked(storeDocument).mockRejectedValueOnce(new Error('timeout of 300000ms exceeded'));
  store.dispatch(addToFavoriteReports({ bookmarkReports: [toBookmark(newest)] }));
  store.dispatch(fetchFavoriteReportsUpdate());
  await jest.advanceTimersByTimeAsync(299_000);
  expect(getSaved()[0]?.Id).toBeUndefined();
  jest.mocked(storeDocument).mockResolvedValueOnce('');
  await jest.advanceTimersByTimeAsync(2000);
  expect(getSaved()[0]?.Id).toBe(newest.Id);
  store.dispatch(logout());
  search.mockRestore();
});
