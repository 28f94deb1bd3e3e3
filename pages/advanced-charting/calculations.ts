import { calculationType } from '@/features/charts/calculationKinds';
import type { PlottedCurve } from '@/features/advancedCharts/pageTypes';
import type { CalculationRequest, LocalCalculation } from '@/features/charts/types';

import { type NewSeries, withAnchor, withCompared, withoutSeries, withSeries } from './changes';
import type { ChartState } from './state';

const toTarget = (value: string) => (value && value !== 'N/A' ? value : undefined);

/** The series that a request describes, and the entry that the app stores for it. */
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

/**
 * Adds a calculation and its operands. After a search they replace the other symbols, otherwise
 * they are added.
 */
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

/**
 * A saved calculation replaces the unsaved one and keeps its colour. From then on the service
 * calculates it. If the unsaved one is not here, it was taken off or belongs to another chart, which
 * the user has left before the service had saved it.
 */
export function withSavedCurve(
  state: ChartState,
  { shortKey, symbol, name }: PlottedCurve,
): ChartState {
  if (symbol === undefined) return withSeries(state, { key: shortKey, name });
  if (!state.series.some(({ key }) => key === symbol)) return state;
  const { series } = withoutSeries(state, [shortKey]);
  return {
    ...state,
    series: series.map((one) =>
      one.key === symbol ? { key: shortKey, name, hue: one.hue, isHidden: one.isHidden } : one,
    ),
  };
}
