import { getRefactoredWatchlistData } from './getRefactoredWatchlistData';

const preferences = { culture: 'en-US', utcOffset: 0, timeZoneAbbreviation: 'UTC' };
const today = new Date('2025-03-04T09:00').getTime();

test('a row gets the closes of its own symbol, and "NA" for a day without one', () => {
  const closes = [{ Code: 'B', historyStatus: 'OK', Price20250303: '81.20', Price20250304: '' }];
  const [other, row] = getRefactoredWatchlistData(
    [{ Symbol: 'A' }, { Symbol: 'B', AssessmentDate: '2025-03-04T00:00:00' }],
    closes,
    preferences,
    today,
  );

  expect(row).toMatchObject({ Price20250303: '81.20', Price20250304: 'NA' });
  expect(row?.AssessmentDate).toMatch(/^0?3\/0?4\/2025$/);
  expect(row).not.toHaveProperty('historyStatus');
  expect(other).not.toHaveProperty('Price20250303');
  expect(other).toMatchObject({ AssessmentDate: '', ModifiedDateTime: '' });
});

test.each([
  ['of today', ['2025-03-04T00:00:00', '2025-03-03T00:00:00', '2025-03-04', undefined], '1'],
  ['all of yesterday', ['2025-03-03T00:00:00', '2025-03-03', undefined], '01'],
  ['of today and of gas that flows tomorrow', ['2025-03-04', '2025-03-05', '2025-03-03'], '12'],
])(
  'a price of another day than today says it, in a list with prices %s',
  (_which, dates, dated) => {
    const rows = getRefactoredWatchlistData(
      dates.map((AssessmentDate, index) => ({ Symbol: String(index), AssessmentDate })),
      [],
      preferences,
      today,
    );
    const marked = rows.filter(({ OtherDay }) => OtherDay);
    expect(marked.map(({ Symbol }) => Symbol).join('')).toBe(dated);
  },
);

test('the price of the latest day moves in its own column, too', () => {
  const closes = [{ Code: 'B', Price20250303: '81.20', Price20250304: '' }];
  const [row] = getRefactoredWatchlistData(
    [{ Symbol: 'B', Price: '82.10', AssessmentDate: '2025-03-04T16:30:00.000Z' }],
    closes,
    preferences,
    today,
  );
  expect(row).toMatchObject({ Price20250303: '81.20', Price20250304: '82.10' });
});
