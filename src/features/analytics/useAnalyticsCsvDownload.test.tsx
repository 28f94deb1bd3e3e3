import { downloadCSVFile } from '@/services/share/downloadCSVFile';
import { login } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';

import { clearAnalyticsGridData } from './actions';
import { analyticsTemplate, getId } from './slice';
import { useAnalyticsCsvDownload } from './useAnalyticsCsvDownload';

jest.mock('@/services/share/downloadCSVFile', () => ({ downloadCSVFile: jest.fn() }));

const template = { sector: 'Crude Oil', dataType: 'Demand' };
const keys = Array.from({ length: 20 }, (_, place) => `K${place}`);
const entry = {
  pageNumber: 1,
  searchData: {
    results: keys.map((hashKey) => ({
      hashKey,
      geography: [],
      metadata: { countryName: hashKey },
    })),
  },
  apiData: { results: keys.map((key) => ({ key, data: [{ date: '2024-01-01', value: 1 }] })) },
  defaultFilters: {},
  selectedConversion: { uom: '', currency: '' },
};

function start() {
  let download: ReturnType<typeof useAnalyticsCsvDownload>['onDownloadAnalyticsCsv'] | undefined;
  function Exporter() {
    download = useAnalyticsCsvDownload().onDownloadAnalyticsCsv;
    return null;
  }
  const { store } = renderComponent(<Exporter />, {
    reducers: {
      analyticsTemplate: (state = { [getId(template)]: entry } as never, action) =>
        analyticsTemplate(state, action),
    },
  });
  return { store, download: download?.(template) };
}

// A device so slow that every line of the file takes a slice of its own.
beforeEach(() => {
  let now = 0;
  jest.spyOn(performance, 'now').mockImplementation(() => (now += 20));
});
afterEach(() => jest.restoreAllMocks());

test('a file that is written in slices is whole and in order, though its template has closed', async () => {
  const { store, download } = start();
  expect(downloadCSVFile).not.toHaveBeenCalled();
  store.dispatch(clearAnalyticsGridData(template));

  expect(await download).toBe(true);
  const [text] = jest.mocked(downloadCSVFile).mock.calls[0] ?? [];
  expect(text?.split('\r\n').map((line) => line.split(',')[0])).toEqual([
    '',
    ...keys.map((key) => `"${key}"`),
  ]);
});

test('a file that is ready only after the next user has signed in is dropped', async () => {
  jest.mocked(downloadCSVFile).mockClear();
  const user = { email: 'next@example.com', token: null, internalUser: false, isLMEUser: false };
  const { store, download } = start();
  store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  expect(await download).toBe(false);
  expect(downloadCSVFile).not.toHaveBeenCalled();
});
