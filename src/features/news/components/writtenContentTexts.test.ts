import { getItemSymbols, getWrittenContentSummary, transformHeadline } from './writtenContentTexts';

const letters = (count: number) => 'x'.repeat(count);

test.each([
  ['as long as allowed', letters(100), letters(100)],
  ['longer', letters(101), `${letters(97)}...`],
  ['missing', undefined, ''],
])('a headline that is %s', (_name, text, expected) => {
  expect(transformHeadline(text, 100)).toBe(expected);
});

test('key pages are named by their line and number', () => {
  expect(getItemSymbols({ Id: '1' })).toEqual({ symbols: '', symbolsLength: 0 });
  expect(
    getItemSymbols({ Id: '1', ServiceLine: ['PGA', 'PCR'], PageNumber: ['100', '2'] }),
  ).toEqual({ symbols: 'PGA100, PCR2', symbolsLength: 2 });
});

test('a long body is told by its first hundred letters', () => {
  const item = { Id: '1', BodyText: letters(150), Content: 'unused' };
  expect(getWrittenContentSummary(item)).toBe(`${letters(100)}...`);
  expect(getWrittenContentSummary(item, true)).toBeNull();
});
