import type { PriceSymbol, SymbolMetadata } from '@/records/prices/types';
import { isCorrection } from '@/store/updateSymbolDataHelper';

/** The newest known state of some prices, by symbol. */
export type NewestPrices = ReadonlyMap<string, PriceSymbol>;

/** What of a row moves with its price. */
const members = ['Price', 'DeltaPrice', 'DeltaPercent', 'High', 'Low', 'AssessmentDate'] as const;

const toText = (value: PriceSymbol[(typeof members)[number]]) => String(value ?? '');

/** The row with the newest state of its price; the same row if it has that already. */
export function withNewestPrice<Row extends PriceSymbol>(row: Row, newest: NewestPrices): Row {
  const price = newest.get(row.Symbol);
  if (!price || isCorrection(row, { dateTime: price.AssessmentDate ?? '' })) return row;
  // A member that this kind of row does not have is no difference.
  const changed = members.filter(
    (name) => row[name] !== undefined && toText(row[name]) !== toText(price[name]),
  );
  if (changed.length === 0) return row;
  return { ...row, ...Object.fromEntries(changed.map((name) => [name, price[name] ?? null])) };
}

/** The same list if none of its prices has moved. */
export function withNewestPrices<Row extends PriceSymbol>(rows: Row[], newest: NewestPrices) {
  const renewed = rows.map((row) => withNewestPrice(row, newest));
  return renewed.some((row, index) => row !== rows[index]) ? renewed : rows;
}

/** A profile names the range of the day among its further fields. */
export const toPriceRow = (profile: SymbolMetadata): PriceSymbol => ({
  ...profile,
  High: profile.MetadataRows.High,
  Low: profile.MetadataRows.Low,
  AssessmentDate: profile.AssessedDatetime,
});

/** The profile of a symbol with the newest state of its price; the same one if it has that. */
export function withNewestProfile(profile: SymbolMetadata, newest: NewestPrices): SymbolMetadata {
  const held = toPriceRow(profile);
  const price = withNewestPrice(held, newest);
  if (price === held) return profile;
  const { High, Low, ...moved } = price;
  const { MetadataRows } = profile;
  const assessed = toText(price.AssessmentDate);
  return {
    ...profile,
    ...moved,
    AssessedDatetime: assessed,
    MetadataRows: {
      ...MetadataRows,
      ...('High' in MetadataRows && { High: toText(High) }),
      ...('Low' in MetadataRows && { Low: toText(Low) }),
      'Assessed Date': assessed,
      // A list does not tell when its prices were published.
      'Published Date': '',
    },
  };
}
