import { calculationType } from '@/features/charts/calculationKinds';
import type { CalculationRequest, LocalCalculation } from '@/features/charts/types';

import {
  type ChartState,
  type NewSeries,
  withAnchor,
  withCompared,
  withoutSeries,
  withSeries,
} from './state';

const toTarget = (value: string) => (value && value !== 'N/A' ? value : undefined);

/** The series that a request describes, and how the app is to keep it. */
export function readRequest(request: CalculationRequest) {
  // Unique among the charts of a workspace, and against those of saved layouts.
  const key = `AGGREGATE_${Math.random().toString(36).slice(2, 8).toUpperCase()}`;
  const series = {
    key,
    currency: toTarget(request.currencyConversion),
    uom: toTarget(request.uomConversion),
    shiftBy: Number(request.shiftBy) || 0,
    calculation: { symbols: request.symbols.split(','), aggregate: request.aggregation },
  } satisfies NewSeries;
  const entry: LocalCalculation = {
    type: request.modal,
    symbol: key,
    value: key,
    symbols: request.symbols,
    currency: request.currencyConversion,
    uom: request.uomConversion,
    aggregate: request.aggregation,
    shiftBy: String(series.shiftBy),
    operandsType: request.OperandsType,
  };
  return { series, entry };
}

/** A calculation comes with its operands: in place of the other symbols after a search, else beside them. */
export function withCalculation(
  state: ChartState,
  { series, entry }: ReturnType<typeof readRequest>,
) {
  const { symbols } = series.calculation;
  if (entry.type === calculationType.search)
    return withCompared(withAnchor(state, series), symbols);
  return withSeries(
    symbols.reduce((next, key) => withSeries(next, { key }), state),
    series,
  );
}

/** A saved calculation takes the place and the colour of its unsaved self; the service works it out. */
export function withSavedCurve(
  state: ChartState,
  { shortKey, symbol }: { shortKey: string; symbol?: string },
): ChartState {
  if (!state.series.some(({ key }) => key === symbol)) return withSeries(state, { key: shortKey });
  const { series } = withoutSeries(state, [shortKey]);
  return {
    ...state,
    series: series.map((one) =>
      one.key === symbol ? { key: shortKey, hue: one.hue, isHidden: one.isHidden } : one,
    ),
  };
}
