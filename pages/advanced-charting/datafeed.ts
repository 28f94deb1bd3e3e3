import type { FxUomOffer } from '@/features/advancedCharts/pageTypes';
import { toChoice } from '@/features/advancedCharts/toChoice';
import type { TrackedSymbol } from '@/features/charts/chartingPageTypes';
import { fxUomConfigShape, fxUomInfoShape, resultsOf } from '@/records/series/shapes';
import { boolean, list, number, orElse, record, required, type Shape, text } from '@/utils/shape';

import type { Client } from '../charting/client';
import { decimalsShape } from '../charting/shapes';
import { type Bar, combine, DAY, hasHours, toDays } from './bars';
import type { SeriesSpec } from './state';

export type SymbolInfo = TrackedSymbol & {
  description: string;
  currency: string;
  uom: string;
  decimals: number;
  /** The user's subscription does not include its history. */
  isGifted?: boolean;
  hasRange?: boolean;
  hasVolume?: boolean;
};

export type History = { symbol: SymbolInfo; bars: readonly Bar[] };

const symbolShape = record<SymbolInfo>({
  name: required(text),
  description: orElse(text, ''),
  currency: orElse(text, 'N/A'),
  uom: orElse(text, 'N/A'),
  decimals: orElse(decimalsShape, 3),
  isGifted: boolean,
  hasRange: boolean,
  hasVolume: boolean,
  market_data_category: text,
  delivery_region: text,
  commodity: text,
});

/**
 * As sent by the service: days since 1970 (with a fraction for an hour), close, and, if the symbol has them, high, low, open and
 * volume.
 */
const barShape: Shape<Bar> = {
  read(row) {
    if (!Array.isArray(row)) return undefined;
    // Read by hand instead of with a shape, for speed: there are tens of thousands of rows.
    const day = number.read(row[0]);
    const close = number.read(row[1]);
    if (day === undefined || close === undefined) return undefined;
    return {
      time: Math.round(day * DAY),
      close,
      high: number.read(row[2]) ?? close,
      low: number.read(row[3]) ?? close,
      open: number.read(row[4]) ?? close,
      volume: number.read(row[5]) ?? 0,
    };
  },
};

const historyShape = record<History>({ symbol: required(symbolShape), bars: list(barShape) });

const isInOrder = (bars: readonly Bar[]) =>
  bars.every(({ time }, index) => time < (bars[index + 1]?.time ?? Infinity));

const inOrder = (bars: readonly Bar[]) =>
  isInOrder(bars)
    ? bars
    : [...bars]
        .sort((one, other) => one.time - other.time)
        .filter(({ time }, index, all) => time !== all[index + 1]?.time);

/** Loads the chart's market data. No other file knows the format of the service's answers. */
export function createDatafeed(client: Client, base: string) {
  async function loadSymbol(
    symbol: string,
    { currency, uom }: SeriesSpec,
    from?: number,
  ): Promise<History> {
    const query = new URLSearchParams({
      symbol,
      ...(currency && { currency }),
      ...(uom && { uom }),
      ...(from && { from: String(from / DAY) }),
    });
    const history = await client.read(historyShape, `${base}/history?${query}`);
    return { ...history, bars: inOrder(history.bars) };
  }

  return {
    /** The converted history of a series, from a time on or as a whole. */
    async loadHistory(spec: SeriesSpec, from?: number): Promise<History> {
      if (!spec.calculation) return loadSymbol(spec.key, spec, from);
      const { symbols, aggregate } = spec.calculation;
      const operands = await Promise.all(symbols.map((key) => loadSymbol(key, spec, from)));
      const infos = operands.map(({ symbol }) => symbol);
      const getShared = (term: 'currency' | 'uom') =>
        infos.every((info) => info[term] === infos[0]?.[term]) ? infos[0]?.[term] : undefined;
      // Values in euros and dollars add up to neither, so that no unit fits them.
      const currency = getShared('currency');
      const uom = currency && getShared('uom');
      const isHourly = operands.every(({ bars }) => hasHours(bars));
      return {
        symbol: {
          name: spec.key,
          description: `${aggregate} (${symbols.join(', ')})`,
          currency: currency ?? 'N/A',
          uom: uom ?? 'N/A',
          decimals: Math.max(2, ...infos.map(({ decimals }) => decimals)),
        },
        bars: combine(
          operands.map(({ bars }) => (isHourly ? bars : toDays(bars))),
          aggregate,
        ),
      };
    },

    search: async (query: string) =>
      (
        await client.read(
          resultsOf(symbolShape),
          `${base}/symbols?${new URLSearchParams({ query })}`,
        )
      ).results,

    /** The currencies and units into which a symbol can be converted. */
    async loadOffer(symbol: string): Promise<FxUomOffer> {
      const [config, info] = await Promise.all([
        client.read(fxUomConfigShape, `${base}/config?type=advancedcharting`),
        client.read(fxUomInfoShape, `${base}/fxuominfo`, { symbols: [symbol] }),
      ]);
      const currencies = info.currency_code === 'N/A' ? [] : config.currency_codes;
      return {
        chartCurrency: [...new Set([...currencies, info.currency_code])].map(toChoice),
        // The popup shows the units of a category in reverse order.
        unitConversionTypes: info.unit_conversion_types.map(({ Category, UOM }) => ({
          ...toChoice(Category),
          options: [...UOM].sort().reverse().map(toChoice),
        })),
        currentCurrencyCode: toChoice(info.currency_code),
        currentUnitId: toChoice(info.unit_id),
      };
    },
  };
}

export type Datafeed = ReturnType<typeof createDatafeed>;
