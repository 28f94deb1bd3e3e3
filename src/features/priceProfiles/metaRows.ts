import type { UserPreferences } from '@/constants/userPreferences';
import { formatAssessedDay } from '@/features/prices/rowTexts';
import type { SymbolMetadata } from '@/records/prices/types';
import { formatDateByCulture } from '@/utils/dates';

/** The fields that lead the snapshot of a symbol. */
export const defaultSnapShotFields: readonly string[] = [
  'Symbol',
  'Symbol Description',
  'UOM',
  'Currency',
  'Assessed Date',
  'Published Date',
  'High',
  'Low',
  'Frequency',
  'Market Data Category',
];

const MODIFIED = 'Modified DateTime';
/** The codes of a price's values, which mean nothing to readers. */
const BATE = 'Bate';

/** The titles of a symbol's fields in the order of its snapshot. */
export const snapShotOrderList = (rows: SymbolMetadata['MetadataRows']): string[] => [
  ...new Set([
    ...defaultSnapShotFields,
    ...Object.keys(rows).filter((title) => title !== MODIFIED && title !== BATE),
  ]),
];

type RowOptions = {
  preferences: UserPreferences;
  isGridView: boolean;
  isMiniView: boolean;
  fullSize: boolean;
  /** Titles to show; all of them when it is empty. */
  filterParams: readonly string[];
};

const SHORT_LENGTH = 5;
const MINI_LENGTH = 6;

const dateOptions = { prefixFormat: '', useTimezone: true, useUtsOffset: true };

/** The fields of a symbol, each with its title and the text to show. */
export function getMetaRows(
  item: SymbolMetadata,
  { preferences, isGridView, isMiniView, fullSize, filterParams }: RowOptions,
) {
  const { MetadataRows, Description, ...fields } = item;
  // In a snapshot the dates have other names; they are shown with these.
  const dates = { 'Assessed Date': '', 'Published Date': '' };
  const source: Record<string, unknown> = isGridView
    ? { ...dates, ...MetadataRows, ...fields, 'Symbol Description': Description }
    : MetadataRows;
  const published = MetadataRows[isGridView ? MODIFIED : 'Published Date'];

  const writeValue = (title: string): string => {
    switch (title) {
      case 'Assessed Date': {
        const date = isGridView ? item.AssessedDatetime : MetadataRows[title];
        return formatAssessedDay(date, preferences.culture);
      }
      case 'Published Date':
        return formatDateByCulture(published, preferences, dateOptions);
      default:
        return String(source[title] ?? '');
    }
  };

  const titles = Object.keys(source).filter(
    (title) => title !== BATE && title && (!filterParams[0] || filterParams.includes(title)),
  );
  if (isGridView) {
    const order = snapShotOrderList(MetadataRows);
    titles.sort((one, other) => order.indexOf(one) - order.indexOf(other));
  }

  return titles
    .slice(0, fullSize ? undefined : SHORT_LENGTH)
    .slice(0, isMiniView ? MINI_LENGTH : undefined)
    .filter((title) => isGridView || source[title])
    .map((title) => ({ title, value: writeValue(title) }));
}
