import { createRandom } from '../random';
import { toInstant } from '../toInstant';
import { desks } from './calendar';
import {
  type Assessment,
  getContractType,
  getShippingTerms,
  getTimestamp,
  type Price,
  readUnit,
  type Trades,
} from './createPrices';
import { getTradeDay } from './gasHubs';

/** Without a zone: the day is the same for every reader. */
const toDate = (day: number) => new Date(day).toISOString().slice(0, 19);

/** The time at which a day's price was published, some minutes after its assessment. */
function getPublished({ symbol, desk, isDatedByFlow }: Price, dated: number) {
  const day = isDatedByFlow ? getTradeDay(dated) : dated;
  const { time, offset } = desks[desk];
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  const delay = createRandom(`${symbol} ${day}`).int(11 * 60, 38 * 60);
  return day + (((hours - offset) * 60 + minutes) * 60 + delay) * 1000;
}

/**
 * Trading begins near the price of the day before, and the day's own price may lie anywhere between
 * the highest and the lowest trade.
 */
export function getTrades(
  { symbol, decimals }: Pick<Price, 'symbol' | 'decimals'>,
  { day, value, trades }: Assessment,
  before = value,
): Trades {
  if (trades) return trades;
  const random = createRandom(`trades ${symbol} ${day}`);
  const open = before + 0.4 * random.next() * (value - before);
  const drawReach = () => random.next() * (0.004 * Math.abs(value) + 0.3 * Math.abs(value - open));
  const round = (one: number) => Number(one.toFixed(decimals));
  return {
    open: round(open),
    high: round(Math.max(open, value) + drawReach()),
    low: round(Math.min(open, value) - drawReach()),
  };
}

/** The last assessment as texts, with the decimals of the price. */
export function describeLast(price: Price, history: readonly Assessment[]) {
  const { decimals } = price;
  const last = history.at(-1);
  if (!last) return undefined;
  const before = history.at(-2) ?? last;
  const { high, low } = getTrades(price, last, before.value);
  const change = last.value - before.value;
  // Prices of power can be negative; the sign is that of the change.
  const percent = (100 * change) / Math.abs(before.value);
  return {
    Price: last.value.toFixed(decimals),
    High: high.toFixed(decimals),
    Low: low.toFixed(decimals),
    // A change that rounds to nothing has no sign.
    DeltaPrice: (Number(change.toFixed(decimals)) || 0).toFixed(decimals),
    // Nothing is a percentage of 0.
    DeltaPercent: before.value === 0 ? '' : (Number(percent.toFixed(2)) || 0).toFixed(2),
    AssessmentDate: toDate(last.day),
    ModifiedDateTime: toInstant(last.published ?? getPublished(price, last.day)),
  };
}

/** A row of the lists of prices. */
export function describePrice(price: Price, history: readonly Assessment[]) {
  const { symbol, name, commodity, region, market, book, terms } = price;
  const { Currency, UOM } = readUnit(price.unit);
  const last = describeLast(price, history);
  return {
    Symbol: symbol,
    Description: name,
    Currency,
    UOM,
    CurrencyAndUOM: `${Currency}/${UOM}`,
    ...last,
    Date: last?.AssessmentDate,
    PublishedDate: last?.ModifiedDateTime,
    Timestamp: getTimestamp(price),
    Volume: '',
    Commodity: commodity,
    Geography: region,
    Delivery_Region: region,
    Delivery_Region_Basis: terms,
    Delivery_Method: getShippingTerms(price),
    Market_Data_Category: market.sector,
    MDC_CODE: [market.serviceLine],
    Assessment_Frequency: book.isWeekly ? 'Weekly' : 'Daily (weekday)',
    Contract_Type: getContractType(price),
    Quotation_Style: 'Flat price',
    Bate_Code: 'c,h,l',
    MetadataRows: { Geography: region, Commodity: commodity },
  };
}

/** The record of a price's own page; the longer form is sent to those who ask for its fields. */
export function describeProfile(
  price: Price,
  history: readonly Assessment[],
  { isLong }: { isLong: boolean },
) {
  const row = describePrice(price, history);
  const { Symbol, Description, Currency, UOM, Price, DeltaPrice, DeltaPercent } = row;
  return {
    Symbol,
    Description,
    Currency,
    UOM,
    Price,
    DeltaPrice,
    DeltaPercent,
    AssessedDatetime: row.AssessmentDate ?? '',
    Timestamp: row.Timestamp,
    MetadataRows: {
      'Modified DateTime': row.ModifiedDateTime ?? '',
      ...(isLong && { Currency, UOM }),
      Frequency: row.Assessment_Frequency,
      High: row.High ?? '',
      Low: row.Low ?? '',
      'Market Data Category': row.Market_Data_Category,
      Commodity: row.Commodity,
      'Delivery Region': row.Delivery_Region,
      ...(isLong && {
        'Delivery Region Basis': row.Delivery_Region_Basis,
        'Shipping Terms': row.Delivery_Method,
        'Contract Type': row.Contract_Type,
      }),
      Bate: 'c',
    },
  };
}
