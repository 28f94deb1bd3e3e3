/** A price as the realtime channel reports it. */
type PriceItem = { symbol?: string; value?: string | number; dateTime?: string };

type PriceRow = {
  Symbol: string;
  Price?: string | number | null;
  DeltaPrice?: string | number | null;
  DeltaPercent?: string | number | null;
  AssessmentDate?: string | null;
};

const toNumber = (value: string | number | null | undefined) => Number.parseFloat(String(value));

/**
 * Removes floating-point noise: 81.3 - 81.25 is 0.05. A result that is not a number counts as no
 * change.
 */
const toChange = (value: number) =>
  Number.isFinite(value) ? String(Number(value.toFixed(8))) : null;

function withPrice<Row extends PriceRow>(row: Row, { value, dateTime }: PriceItem): Row {
  const before = toNumber(row.Price);
  const change = toNumber(value) - before;
  return {
    ...row,
    AssessmentDate: dateTime,
    Price: value,
    DeltaPrice: toChange(change),
    // The screen shows both with one sign, so the percentage must belong to the same change.
    ...(row.DeltaPercent !== undefined && {
      DeltaPercent: toChange((100 * change) / Math.abs(before)),
    }),
  };
}

/** Puts prices that were read again into their rows. */
export function renewRows<Row extends { Symbol: string }>(
  rows: readonly Row[],
  read: readonly Row[],
): Row[] {
  const renewed = new Map(read.map((row) => [row.Symbol, row]));
  return rows.map((row) => {
    const now = renewed.get(row.Symbol);
    return now ? { ...row, ...now } : row;
  });
}

/**
 * Puts a new price into every row of its symbol; the change counts from the row's last price. Rows
 * without that symbol come back as they are.
 */
export function updateSymbolDataHelper<Row extends PriceRow, Rows extends Row[] | null | undefined>(
  item: PriceItem,
  rows: Rows & (Row[] | null | undefined),
): Rows | Row[] {
  if (!rows?.some((row) => row.Symbol === item.symbol)) return rows;
  return rows.map((row) => (row.Symbol === item.symbol ? withPrice(row, item) : row));
}
