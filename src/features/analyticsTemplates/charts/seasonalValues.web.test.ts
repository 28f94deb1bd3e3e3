import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { loadValues } from './useSeasonalValues';

const service = setUpTestService();
beforeEach(() => signInTestUser(createTestStore().store));

const period = { From: '2024-01-01T00:00:00.000Z', To: '' };
const days = ['2024-01-05', '2025-01-03', '2026-01-02'];

test.each([
  [
    'EIAAAAA',
    'symbol/history',
    (date: string) => ({
      Results: [{ Symbol: 'EIAAAAA', Data: [{ AssessDate: date, Value: 1 }] }],
      Metadata: { Count: 3, PageSize: 1, TotalPages: 3 },
    }),
  ],
  [
    'a longer key',
    'timeseries/data',
    (date: string) => ({
      results: [{ key: 'a longer key', data: [{ date, value: 1 }] }],
      metadata: { count: 3, pageSize: 1, totalPages: 3 },
    }),
  ],
])(
  'the values of "%s" are whole, or not there if one of three pages fails',
  async (key, path, toBody) => {
    const [first, second, third] = days.map((date) => ({ path, times: 1, body: toBody(date) }));
    await service.setAnswers([first, { path, times: 1, status: 500 }, third]);
    await expect(loadValues(key, period)).rejects.toMatchObject({ response: { status: 500 } });

    // The pages are read side by side, in any order, and the last one may still be under way.
    await service.untilQuiet();
    await service.setAnswers([first, second, third]);
    const dates = (await loadValues(key, period)).map(({ date }) => date);
    expect(dates.sort()).toEqual(days);
  },
);
