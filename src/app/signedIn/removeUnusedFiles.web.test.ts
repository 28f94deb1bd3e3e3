import 'fake-indexeddb/auto';

import { REHYDRATE } from 'redux-persist';
import { take } from 'typed-redux-saga';

import { getImagePath } from '@/features/article/images/imageFiles';
import {
  saveImagesSuccess,
  setNewsInfographicsDetails,
} from '@/features/article/images/imageSlices';
import { getCopyPath } from '@/features/bookmarks/reports/favorites/effects';
import {
  addToFavoriteReports,
  fetchFavoriteReportsSuccess,
} from '@/features/bookmarks/reports/favorites/slice';
import { getDocumentPlace } from '@/features/documents/documentPaths';
import { createFilePath, isFileExist, writeToFile } from '@/services/files/files';
import { DAY } from '@/utils/durations';
import { createTestStore } from '@/testing/createTestStore';
import { until } from '@/testing/waits';

import { featureReducers } from './featureReducers';
import { removeUnusedFiles } from './removeUnusedFiles';

const report = { Id: 'issue', ReportName: 'Crude', PackageShortCode: 'CR', Language: 'English' };
const sheet = (id: string) => getDocumentPlace({ id, mimeType: 'xlsx', fileName: 'Prices' }).path;

/** After eight days; the day on which the file was written, and whether it is still there. */
const files: [what: string, path: string, day: number, isThere: boolean][] = [
  ['a spreadsheet that was opened', sheet('old'), 0, false],
  ['one that was opened yesterday', sheet('new'), 7, true],
  ['a file that was shared', createFilePath('prices.csv'), 0, false],
  ['a saved report', getCopyPath(report), 0, true],
  ['a picture of an article that is kept', getImagePath('storm/1'), 0, true],
  ['an infographic', getImagePath('old chart'), 0, false],
  ['one that was viewed again yesterday', getImagePath('chart'), 0, true],
];

const start = Date.UTC(2027, 1, 2);
const swept = async () => {
  const { dispatch } = createTestStore({
    reducers: featureReducers,
    lastingSagas: [
      function* () {
        yield* take('evening');
        yield* removeUnusedFiles({ type: REHYDRATE });
        isSwept = true;
      },
    ],
  }).store;
  let isSwept = false;
  const now = jest.spyOn(Date, 'now');
  const setDay = (day: number) => now.mockReturnValue(start + day * DAY);

  for (const [, fileName, day] of files) {
    setDay(day);
    await writeToFile({ fileName, fileData: 'Text' });
  }
  setDay(0);
  const view = (id: string) => dispatch(setNewsInfographicsDetails(id, { articleId: id }));
  ['old chart', 'chart'].forEach(view);
  setDay(7);
  view('chart');
  dispatch(saveImagesSuccess('storm', { 'storm/1': true }));
  const saved = { name: 'Crude', packageShortCode: 'CR', language: 'English' };
  dispatch(addToFavoriteReports({ bookmarkReports: [saved] }));
  dispatch(fetchFavoriteReportsSuccess(report));
  setDay(8);
  dispatch({ type: 'evening' });
  await until(() => isSwept);
  now.mockRestore();
};
beforeAll(swept);

test.each(files)(
  'after a week, %s (%s, day %i) is there: %s',
  async (_what, fileName, _day, isThere) => {
    expect(await isFileExist({ fileName })).toBe(isThere);
  },
);
