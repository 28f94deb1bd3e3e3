import { anything, boolean, number, orElse, record, required, text } from '@/utils/shape';

import type { LocalCalculation } from './types';

export type LayoutConfiguration = {
  id: string;
  configKey: { chartType?: string; name: string };
  /** `layout` is the page's own record. */
  payload: {
    symbol: string;
    resolution: string;
    layout?: unknown;
    isOfWidget?: boolean;
    days?: string;
  };
  updatedAtUtc?: string;
};

export const layoutShape = record<LayoutConfiguration>({
  id: required(text),
  configKey: required(
    record<LayoutConfiguration['configKey']>({ chartType: text, name: orElse(text, '') }),
  ),
  payload: orElse(
    record<LayoutConfiguration['payload']>({
      symbol: orElse(text, ''),
      resolution: orElse(text, ''),
      layout: anything,
      isOfWidget: boolean,
      days: text,
    }),
    { symbol: '', resolution: '' },
  ),
  updatedAtUtc: text,
});

export const localCalculationShape = record<LocalCalculation>({
  type: orElse(text, ''),
  symbol: required(text),
  value: required(text),
  symbols: required(text),
  currency: text,
  uom: text,
  aggregate: required(text),
  shiftBy: orElse(text, '0'),
  operandsType: text,
  widgetId: text,
  chartId: text,
  numberOfCalcs: number,
});
