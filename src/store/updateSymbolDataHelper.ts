import { readDay } from '@/utils/readDate';

/** A price as the realtime channel reports it. */
type PriceItem = { symbol?: string; value?: string | number; dateTime?: string };

type PriceRow = {
  Symbol: string;
  Price?: string | number | null;
  DeltaPrice?: string | number | null;
  DeltaPercent?: string | number | null;
  High?: string | number | null;
  Low?: string | number | null;
  AssessmentDate?: string | null;
};

const toNumber = (value: string | number | null | undefined) => Number.parseFloat(String(value));

/**
 * Removes floating-point noise: 81.3 - 81.25 is 0.05. A result that is not a number counts as no
 * change.
 */
const toChange = (value: number, decimals: number, mostDecimals = 8) => {
  if (!Number.isFinite(value)) return null;
  const text = String(Number(value.toFixed(mostDecimals)));
  return countDecimals(text) < decimals ? Number(text).toFixed(decimals) : text;
};

const countDecimals = (value: string | number | null | undefined) =>
  /\.(\d+)$/.exec(String(value))?.[1]?.length ?? 0;

/** The limit of a day's range, moved out to a price that lies beyond it. */
const widen = (
  limit: PriceRow['High'],
  value: PriceItem['value'],
  isBeyond: (price: number, held: number) => boolean,
) => (isBeyond(toNumber(value), toNumber(limit)) ? value : limit);

/** The range of another day does not hold for this price; it is shown once it has been read. */
function moveRange({ High, Low }: PriceRow, value: PriceItem['value'], isSameDay: boolean) {
  if (!isSameDay) return { High: null, Low: null };
  return {
    High: widen(High, value, (price, held) => price > held),
    Low: widen(Low, value, (price, held) => price < held),
  };
}

/** Whether this is the price of a day before that of the row, which shows the latest. */
export const isCorrection = (
  { AssessmentDate }: Pick<PriceRow, 'AssessmentDate'>,
  { dateTime }: PriceItem,
) => readDay(dateTime) < readDay(AssessmentDate);

/** From which a change counts. A row without its day, or without the change of that day, has none. */
function getPriceBefore({ Price, DeltaPrice, AssessmentDate }: PriceRow, isSameDay: boolean) {
  if (isSameDay) return toNumber(Price) - toNumber(DeltaPrice);
  return AssessmentDate ? toNumber(Price) : Number.NaN;
}

/** A row once a new price has come; the change counts from the assessment of the day before. */
export function withPrice<Row extends PriceRow>(row: Row, item: PriceItem): Row {
  if (isCorrection(row, item)) return row;
  const { value, dateTime } = item;
  const isSameDay = readDay(dateTime) === readDay(row.AssessmentDate);
  const before = getPriceBefore(row, isSameDay);
  const change = toNumber(value) - before;
  const percentDecimals = countDecimals(row.DeltaPercent);
  return {
    ...row,
    AssessmentDate: dateTime,
    Price: value,
    // Loaded changes have as many decimals as their price, and stand in the same column. Loaded
    // percentages have their own.
    DeltaPrice: toChange(change, Math.max(countDecimals(value), countDecimals(row.Price))),
    // The screen shows both with one sign, so the percentage must belong to the same change.
    ...(row.DeltaPercent !== undefined && {
      DeltaPercent: toChange(
        (100 * change) / Math.abs(before),
        percentDecimals,
        Math.max(2, percentDecimals),
      ),
    }),
    ...((row.High || row.Low) && moveRange(row, value, isSameDay)),
  };
}

type Value = PriceRow['Price'];

/** "79.1" and "79.10" are the same. */
export function isSameValue(one: Value, other: Value) {
  const [text, otherText] = [String(one ?? ''), String(other ?? '')];
  return text === otherText || Boolean(text && otherText && Number(text) === Number(otherText));
}

/** Whether a newer row tells of another price. One without a price says nothing about it. */
export const hasMoved = (row: PriceRow, newer: PriceRow) =>
  newer.Price !== undefined &&
  (!isSameValue(row.Price, newer.Price) ||
    readDay(newer.AssessmentDate) > readDay(row.AssessmentDate));

/** What belongs to one price, and is unknown of the next until it has been read. */
const notRead = {
  AssessmentDate: null,
  DeltaPrice: null,
  DeltaPercent: null,
  High: null,
  Low: null,
};

/** A row with what was read of it later. What that lacks holds as long as the price does. */
export const renewRow = <Row extends PriceRow>(row: Row, read: Row): Row => ({
  ...row,
  ...(hasMoved(row, read) && notRead),
  ...read,
});

/** Puts prices that were read again into their rows. */
export function renewRows<Row extends PriceRow>(rows: readonly Row[], read: readonly Row[]): Row[] {
  const renewed = new Map(read.map((row) => [row.Symbol, row]));
  return rows.map((row) => {
    const now = renewed.get(row.Symbol);
    return now ? renewRow(row, now) : row;
  });
}

/** Puts a new price into every row of its symbol. Rows without that symbol come back as they are. */
export function updateSymbolDataHelper<Row extends PriceRow, Rows extends Row[] | null | undefined>(
  item: PriceItem,
  rows: Rows & (Row[] | null | undefined),
): Rows | Row[] {
  if (!rows?.some((row) => row.Symbol === item.symbol)) return rows;
  return rows.map((row) => (row.Symbol === item.symbol ? withPrice(row, item) : row));
}
