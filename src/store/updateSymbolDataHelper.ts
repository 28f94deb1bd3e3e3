/** A price as the realtime channel reports it. */
type PriceItem = { symbol?: string; value?: string | number; dateTime?: string };

type PriceRow = {
  Symbol: string;
  Price?: string | number | null;
  DeltaPrice?: string | number | null;
  AssessmentDate?: string | null;
};

const toNumber = (value: string | number | null | undefined) => Number.parseFloat(String(value));

/** Puts a new price into every row of its symbol; the change counts from the row's last price. */
export function updateSymbolDataHelper<Row extends PriceRow, Rows extends Row[] | null | undefined>(
  item: PriceItem,
  rows: Rows,
): Rows | Row[] {
  if (!rows || !item.symbol) return rows;
  return rows.map((row) =>
    row.Symbol === item.symbol
      ? {
          ...row,
          AssessmentDate: item.dateTime,
          Price: item.value,
          DeltaPrice: String(toNumber(item.value) - toNumber(row.Price)),
        }
      : row,
  );
}
