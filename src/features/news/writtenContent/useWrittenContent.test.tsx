import { act } from '@testing-library/react-native';

import { LoadType } from '@/constants/contentEnums';
import { getDefaultTimePeriod } from '@/features/workspace/periods';
import { newsApi } from '@/records/articles/service';
import { renderComponent } from '@/testing/renderComponent';

import { useWrittenContent } from './useWrittenContent';

test('a week is the last seven days, however long the app has been open', () => {
  jest.useFakeTimers({ now: Date.UTC(2026, 2, 4, 12) });
  const search = jest.spyOn(newsApi, 'getWrittenContent').mockReturnValue(new Promise(() => {}));
  let load: ReturnType<typeof useWrittenContent>['fetchWrittenContent'] | undefined;
  function Widget() {
    load = useWrittenContent().fetchWrittenContent;
    return null;
  }
  renderComponent(<Widget />, {});
  const period = getDefaultTimePeriod({}).slice(0, 1);

  jest.setSystemTime(Date.UTC(2026, 2, 9, 12));
  for (const filters of [{ period }, {}]) {
    const combinedFilters = { facets: {}, filters };
    act(() => load?.({ loadType: LoadType.Load, defaultContentTypeData: [], combinedFilters }));
  }
  const days = search.mock.calls.map(([{ fromDate, toDate }]) =>
    [fromDate, toDate].map((date) => date?.slice(0, 10)),
  );
  expect(days).toEqual(Array(2).fill(['2026-03-02', '2026-03-09']));
  jest.useRealTimers();
});
