import { en } from './en';
import { otherTables } from './otherTables';
import type { TextEntry, TextTable } from './translation';

const tables = { en, ...otherTables };
const english: TextTable = en;

it.each([
  ['en', 1190],
  ['es', 739],
  ['es_zh', 666],
  ['pt', 735],
  ['pt_zh', 655],
  ['zh', 732],
] as const)('%s has lost none of its %i entries', (locale, count) => {
  expect(Object.keys(tables[locale]).length).toBeGreaterThanOrEqual(count);
});

// The places where a translation leaves out a value on purpose.
const withoutValue = [
  'en_zh alerts.digests.newsCount',
  'es_zh alerts.digests.newsCount',
  'pt_zh alerts.digests.newsCount',
  'zh watchlist.notifications.searchSymbols.message',
];

it.each(Object.entries<TextTable>(otherTables))(
  '%s has the forms, placeholders and links of English',
  (locale, table) => {
    const different = Object.entries(table).flatMap(([key, entry]) => {
      const original = english[key];
      const isDifferent = original !== undefined && shapeOf(entry) !== shapeOf(original);
      return isDifferent ? [`${locale} ${key}`] : [];
    });

    expect(different).toEqual(withoutValue.filter((name) => name.startsWith(`${locale} `)));
  },
);

/** What a text is made of beside its words. */
function shapeOf(entry: TextEntry): string {
  if (typeof entry !== 'string') {
    return JSON.stringify(
      Object.entries(entry)
        .map(([name, text]) => [name, shapeOf(text)])
        .sort(),
    );
  }
  const marks = entry.match(/\{\{\w+\}\}|%\{\w+\}|<\{(inlineAction:\w+:|\w+)|\}>|<<|>>/g) ?? [];
  return entry === '' ? 'empty' : marks.sort().join(' ');
}
