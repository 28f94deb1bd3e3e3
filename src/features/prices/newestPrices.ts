import type { PriceSymbol, SymbolMetadata } from '@/records/prices/types';
import { hasMoved, isCorrection, isSameValue } from '@/store/updateSymbolDataHelper';

/** The newest known state of some prices, by symbol. */
export type NewestPrices = ReadonlyMap<string, PriceSymbol>;

/** What of a row moves with its price, apart from its day. */
const members = ['Price', 'DeltaPrice', 'DeltaPercent', 'High', 'Low'] as const;

const toText = (value: string | null | undefined) => value ?? '';

/** The row with the newest state of its price; the same row if it has that already. */
export function withNewestPrice<Row extends PriceSymbol>(row: Row, newest: NewestPrices): Row {
  const price = newest.get(row.Symbol);
  if (!price || isCorrection(row, { dateTime: price.AssessmentDate ?? '' })) return row;
  const { AssessmentDate } = price;
  const isMoved = hasMoved(row, price);
  // Not every kind of row has all members. What the newer one lacks holds as long as the price does.
  const changed = members.filter(
    (name) =>
      row[name] !== undefined &&
      (price[name] === undefined ? isMoved : !isSameValue(row[name], price[name])),
  );
  if (!isMoved && changed.length === 0) return row;
  const values = Object.fromEntries(changed.map((name) => [name, price[name] ?? null]));
  return { ...row, ...values, ...(isMoved && { AssessmentDate }) };
}

/** The same list if none of its prices has moved. */
export function withNewestPrices<Row extends PriceSymbol>(rows: Row[], newest: NewestPrices) {
  const renewed = rows.map((row) => withNewestPrice(row, newest));
  return renewed.some((row, index) => row !== rows[index]) ? renewed : rows;
}

/** A profile names the range of the day among its further fields. */
export function toPriceRow(profile: SymbolMetadata): PriceSymbol {
  const { High, Low } = profile.MetadataRows;
  return {
    ...profile,
    ...(High !== undefined && { High }),
    ...(Low !== undefined && { Low }),
    AssessmentDate: profile.AssessedDatetime,
  };
}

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
      ...((moved.Price !== held.Price || assessed !== held.AssessmentDate) && {
        'Published Date': '',
      }),
    },
  };
}
