import {
  getDetailsText,
  getPriceText,
} from '@/features/priceProfiles/components/summary/headerTexts';
import { getMonthLabels } from '@/features/prices/components/SparklineMonthAxis';
import { makePolylineData } from '@/features/prices/makePolylineData';
import { formatAssessedDay, getRowLabel, getRowTexts } from '@/features/prices/rowTexts';
import { getPriceDirection } from '@/features/prices/usePriceDirection';
import { symbolYIndicator } from '@/features/prices/yIndicator';
import { colors } from '@/theme/colors';

import {
  formatPrice,
  getMathFormatePrice,
  getPriceValues,
  percentFormatted,
  valueFormatted,
} from './values';

test.each([
  ['100.00', '100.00'],
  ['12.', '12.'],
  ['12.500', 12.5],
  ['12', 12],
  ['1234.5678', 1234.567],
  ['-0.12345', -0.124],
  ['1.005', 1.005],
  ['64.10', 64.1],
  ['0.0066', 0.0066],
  ['-0.012345', -0.0124],
  ['0.00000012', 0],
  ['n.0', 'NA'],
  ['', 'NA'],
  ['letters', 'NA'],
  [undefined, 'NA'],
])('the price %s is shown as %s', (price, shown) => {
  expect(getMathFormatePrice(price)).toBe(shown);
});

test.each([
  ['81.25678 USD/BBL', 'USD81.256/BBL', 'USD81.25678/BBL'],
  ['-1.23456', '~-1.235', '~-1.23456'],
  ['0', '~0', '~0'],
  ['NA', 'NA', 'NA'],
  ['N/A', 'NA', 'NA'],
  ['abc', 'NA', 'NA'],
])('the price text %s has the short form %s and the full form %s', (Price, short, full) => {
  const row = { Symbol: 'A1', Price, Currency: 'USD', UOM: 'BBL' };
  expect(getPriceValues(row, (value) => `~${value}`)).toEqual({
    priceValue: short,
    priceOriginalValue: full,
  });
});

test('a price that carries its unit needs neither currency nor unit of its row', () => {
  expect(getPriceValues({ Price: '81.25/BBL' }, String).priceValue).toBe('81.25/BBL');
});

test('a currency stands behind an amount, as its sign where it has one', () => {
  const texts = ['USD', 'EUR', 'JPY', 'GBP', 'constructor'].map((name) => formatPrice(name, 7));
  expect(texts).toEqual(['7$', '7€', '7￥', '7GBP', '7constructor']);
});

test.each([
  ['-2.5', '-1.234', 'Down', 'accent', '2.500', '1.23%'],
  ['0.12345', '2', 'Up', 'long', '0.123', '2.00%'],
  ['0', '0.00', 'noChange', 'orange', '0.000', '0.00%'],
  ['-0.0002', '-3.03', 'Down', 'accent', '0.0002', '3.03%'],
  ['0.05', '0.1', 'Up', 'long', '0.050', '0.10%'],
  ['', '', 'noChange', 'orange', 'NA', 'NA'],
  ['N/A', 'N/A', 'noChange', 'orange', 'NA', 'NA'],
  ['NA', 'NA', 'noChange', 'orange', 'NA', 'NA'],
  ['1.5 up', '1', 'noChange', 'orange', '1.500', '1.00%'],
  [null, '1', null, 'orange', 'NA', '1.00%'],
] as const)(
  'a change of %s and %s%% goes %s',
  (change, percent, direction, color, value, share) => {
    const found = getPriceDirection(change, colors.light);
    expect(found).toEqual({ direction, color: colors.light[color] });
    expect([valueFormatted(change), percentFormatted(percent)]).toEqual([value, share]);
  },
);

test.each([
  ['2024-06-12T00:00:00', '16:30 UK', '2024-06-13T10:00:00Z', false],
  ['2024-06-12T00:00:00', '16:30 UK', '2024-06-13T15:30:00Z', true],
  ['2024-06-12T00:00:00', '16:30 UK', '2024-06-12T12:30:00Z', false],
  ['2024-06-12T00:00:00', undefined, '2024-06-13T15:29:58Z', false],
  ['2024-06-12T00:00:00', undefined, '2024-06-13T15:29:59Z', true],
  ['2024-06-12T00:00:00', '16:30 Singapore', '2024-06-13T08:30:00Z', true],
  ['2024-06-12T00:00:00', '16:30 US', '2024-06-13T20:00:00Z', false],
  ['2024-06-12T00:00:00', '4:30 UK', '2024-06-12T16:00:00Z', true],
  ['2024-06-12T00:00:00', '16:30 Mars', '2024-06-12T16:00:00Z', true],
  ['', '16:30 UK', '2024-06-12T16:00:00Z', true],
])('the y of a price of %s at "%s", seen at %s: %s', (AssessmentDate, Timestamp, now, isShown) => {
  const item = { AssessmentDate, Timestamp };
  expect(symbolYIndicator.isShowYIndicatorForSymbol(item, Date.parse(now))).toBe(isShown);
});

test('a history is scaled to its drawing, and a flat one runs along the bottom', () => {
  const points: [number, number][] = [
    [0, 10],
    [5, 20],
    [10, 15],
  ];
  expect(makePolylineData(points, 100, 50)).toEqual({
    polyline: '0 50,50 0,100 25,',
    polygon: '0 50,50 0,100 25,100 50,  0 50, 0 50',
    isTrendUp: true,
  });
  expect(makePolylineData([[0, 7], [9, 7]], 90, 40)?.polyline).toBe('0 40,90 40,'); // prettier-ignore
  expect(makePolylineData([[3, 7], [3, 9]], 90, 40)?.polyline).toBe('0 40,0 0,'); // prettier-ignore
  expect(makePolylineData(points.slice(0, 1), 100, 50)).toBeUndefined();
  // A price that came after the months under the drawing have begun, and has ended before today.
  expect(makePolylineData(points, 100, 50, { from: -5, to: 15 })).toMatchObject({
    polyline: '25 50,50 0,75 25,',
    polygon: '25 50,50 0,75 25,75 50,  25 50, 25 50',
  });
});

test.each([
  ['2024-02-10', 'Sep Oct Nov Dec Jan Feb'],
  ['2024-12-10', 'Jul Aug Sep Oct Nov Dec'],
  ['2024-01-10', 'Aug Sep Oct Nov Dec Jan'],
])('the months under a line that ends on %s are %s', (today, months) => {
  expect(getMonthLabels(6, new Date(`${today}T12:00:00`)).join(' ')).toBe(months);
});

const brent = {
  Symbol: 'PCA123',
  Description: 'Dated Brent',
  Currency: 'USD',
  UOM: 'BBL',
  Price: '77.72',
  DeltaPrice: '-2.16',
  DeltaPercent: '-2.70',
  AssessmentDate: '2024-05-01T00:00:00',
  MetadataRows: { 'Assessed Date': '2024-03-05T00:00:00' },
};
const options = { culture: 'en-US', showAssessedDateinContextMenu: false };

test('the second line of a price tells its code, its day and its unit', () => {
  expect(getRowTexts(brent, options).details).toBe('PCA123 - 5/1/2024 - USD/bbl');
  const { AssessmentDate: _day, ...undated } = brent;
  expect(getRowTexts(undated, options).details).toBe('PCA123');
  expect(getRowTexts({ ...brent, UOM: undefined }, options).details).toBe(
    'PCA123 - 5/1/2024 - USD',
  );
  const inMenu = { ...options, showAssessedDateinContextMenu: true };
  expect(getRowTexts(undated, inMenu).details).toBe('PCA123 - 3/5/2024 - USD/bbl');
});

test('a screen reader is told what the row shows, and nothing of what is missing', () => {
  const row = {
    date: '5/1/2024',
    direction: 'Down',
    isOld: true,
  } as const;
  expect(getRowLabel(brent, row)).toBe(
    'Dated Brent, USD77.72 ,Y icon, PCA123, 5/1/2024, USD/BBL, minus2.70%, -2.16, Down',
  );
  const ranged = { ...brent, High: '78.10', Low: '77.20' };
  expect(getRowLabel(ranged, { ...row, hasRange: true })).toContain('High 78.10, Low 77.20, minus');
  expect(getRowLabel({ Symbol: 'X' }, row)).toBe('X, NO DATA AVAILABLE');
  expect(getRowLabel({ Symbol: 'X', Description: 'No price' }, row)).not.toMatch(/undefined|null/);
});

test.each([
  ['$1234.50/MT', 'MT', '$1234.50'],
  ['123.50 USD/MT', 'MT', '123.50 USD'],
  ['1234.50', 'MT', '1234.50'],
  ['MT 5', 'MT', 'MT 5'],
  [undefined, 'MT', 'NA'],
  ['N/A', 'MT', 'NA'],
])('the headline of the price %s per %s is "%s"', (Price, UOM, text) => {
  expect(getPriceText({ Symbol: 'S', Price, UOM, MetadataRows: {} })).toBe(text);
});

test('the day of an assessment is the same east and west of Greenwich', () => {
  expect(formatAssessedDay('2024-03-05T00:00:00', 'en-US')).toBe('3/5/2024');
  expect(formatAssessedDay('2024-03-05T23:30:00-05:00', 'en-US')).toBe('3/5/2024');
  expect(formatAssessedDay('2024-03-05T16:30:00Z', 'en-US')).toBe('3/5/2024');
  expect(formatAssessedDay('', 'en-US')).toBe('');
  const metadata = { ...brent, Symbol: 'SYM1', UOM: 'MT' };
  expect(getDetailsText(metadata, 'en-US')).toBe('SYM1 - 3/5/2024 - USD/mt');
  expect(getDetailsText({ ...metadata, Currency: '', MetadataRows: {} }, 'en-US')).toBe(
    'SYM1 - mt',
  );
});
