import { createRowMaker, sendRows } from './gridRows';

const toRow = createRowMaker({ culture: 'en-US', utcOffset: 1, timeZoneAbbreviation: 'WAT' });
const items = { A: { Symbol: 'A' }, B: { Symbol: 'B' }, C: { Symbol: 'C' } };
/** A small letter stands for the symbol with an alert. */
const toRows = (letters: string) =>
  [...letters].map((letter) => toRow(items[letter.toUpperCase() as 'A'], letter > 'Z'));

test.each([
  ['AB', 'AB', []],
  ['AB', 'ABC', ['addItems C 2']],
  ['AB', 'AbC', ['updateItems B', 'addItems C 2']],
  ['ABC', 'AB', ['setData AB']],
  ['AB', 'BA', ['setData BA']],
])('a page that shows %s gets what it needs for %s', (before, after, expected) => {
  const calls: string[] = [];
  const note = (name: string) => (rows: readonly Record<string, unknown>[], start?: number) =>
    calls.push([name, rows.map((row) => row.Symbol).join(''), start].join(' ').trim());
  const page = {
    setData: note('setData'),
    addItems: note('addItems'),
    updateItems: note('updateItems'),
  };
  sendRows(page, toRows(before), toRows(after));
  expect(calls).toEqual(expected);
});

test('dates reach the page as the user writes them', () => {
  const item = { Symbol: 'A', PublishedDate: '2024-05-02T16:30:00Z', AssessmentDate: '2024-05-02' };
  expect(toRow(item, false)).toMatchObject({
    PublishedDate: '5/2/2024 5:30:00 PM WAT',
    AssessmentDate: '5/2/2024',
  });
});
