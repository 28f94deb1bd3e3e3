import { type Price, readUnit } from './prices/createPrices';
import type { Entry } from './search/entry';
import { toSearchText } from './search/query';

/** The prices of later deliveries of a benchmark. */
export type ForwardCurve = Entry & {
  code: string;
  /** The price for prompt delivery. */
  price: Price;
};

export const listForwardCurves = (prices: readonly Price[]): ForwardCurve[] =>
  prices
    .filter(({ isBenchmark }) => isBenchmark)
    .map((price) => {
      const code = `FC${price.symbol}`;
      return {
        code,
        price,
        time: price.time,
        text: `${toSearchText(`${code} forward curve`)}${price.text.trimStart()}`,
        values: (field) => (field.toLowerCase() === 'code' ? [code] : price.values(field)),
      };
    });

export function describeForwardCurve({ code, price }: ForwardCurve) {
  const { Currency, UOM } = readUnit(price.unit);
  return {
    Id: code.toLowerCase(),
    Curve_Code: code,
    Description: `${price.name} forward curve`,
    Commodity: price.commodity,
    Delivery_Region: price.region,
    CurrencyAndUOM: `${Currency}/${UOM}`,
  };
}
