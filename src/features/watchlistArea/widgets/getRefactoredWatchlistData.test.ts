import { getRefactoredWatchlistData } from './getRefactoredWatchlistData';

test('a row gets the closes of its own symbol, and "NA" for a day without one', () => {
  const closes = [{ Code: 'B', historyStatus: 'OK', Price20250303: '81.20', Price20250304: '' }];
  const [other, row] = getRefactoredWatchlistData(
    [{ Symbol: 'A' }, { Symbol: 'B', AssessmentDate: '2025-03-04T00:00:00' }],
    closes,
    { culture: 'en-US', utcOffset: 0, timeZoneAbbreviation: 'UTC' },
  );

  expect(row).toMatchObject({ Price20250303: '81.20', Price20250304: 'NA' });
  expect(row?.AssessmentDate).toMatch(/^0?3\/0?4\/2025$/);
  expect(row).not.toHaveProperty('historyStatus');
  expect(other).not.toHaveProperty('Price20250303');
  expect(other).toMatchObject({ AssessmentDate: '', ModifiedDateTime: '' });
});

test('a price that is older than others of its list says its day', () => {
  const rows = getRefactoredWatchlistData(
    ['2025-03-04T00:00:00', '2025-03-03T00:00:00', '2025-03-04', undefined].map((day, index) => ({
      Symbol: String(index),
      AssessmentDate: day,
    })),
    [],
    { culture: 'en-US', utcOffset: 0, timeZoneAbbreviation: 'UTC' },
  );
  expect(rows.map(({ EarlierDay }) => EarlierDay)).toEqual(['', '3/3/2025', '', '']);
});

test('the price of the latest day moves in its own column, too', () => {
  const closes = [{ Code: 'B', Price20250303: '81.20', Price20250304: '' }];
  const [row] = getRefactoredWatchlistData(
    [{ Symbol: 'B', Price: '82.10', AssessmentDate: '2025-03-04T16:30:00.000Z' }],
    closes,
    { culture: 'en-US', utcOffset: 0, timeZoneAbbreviation: 'UTC' },
  );
  expect(row).toMatchObject({ Price20250303: '81.20', Price20250304: '82.10' });
});
