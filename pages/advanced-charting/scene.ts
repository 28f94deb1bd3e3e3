import { isCalculatedKey } from '@/features/charts/calculationKinds';

import {
  adjust,
  type Bar,
  findIndexAt,
  getCloseTime,
  hasHours,
  toDays,
  toResolution,
} from './bars';
import type { SymbolInfo } from './datafeed';
import { alignOperands, type Days, findIndexOn, isSparse, withDaysAhead } from './days';
import type { Loaded } from './histories';
import type { ChartState, Resolution, SeriesSpec, StudySpec } from './state';
import { computeStudy, findLack, getInputs, studies } from './studies/studies';
import type { Values } from './studies/study';

export type SceneSeries = {
  spec: SeriesSpec;
  symbol?: SymbolInfo;
  /** Its values as they are published, or by the day if the chart shows no hours. */
  days: readonly Bar[];
  /** The same by the resolution of the chart. */
  bars: readonly Bar[];
  problem?: 'unknown' | 'failed';
};

export type SceneStudy = {
  spec: StudySpec;
  /** The anchor's days, and more where a line runs ahead of them. */
  days: Days;
  lines: [line: string, values: Values][];
  /** Why there are no values, if anything is wrong. */
  lack: ReturnType<typeof findLack> | 'noData';
};

/** The data of everything on the chart. */
export type Scene = { series: SceneSeries[]; studies: SceneStudy[] };

export type TimeRange = { from: number; to: number };

/** Caches one result per object, as long as the inputs stay the same. */
export function createMemo<Result>() {
  const known = new WeakMap<object, { from: readonly unknown[]; result: Result }>();
  return (owner: object, from: readonly unknown[], make: () => Result) => {
    const last = known.get(owner);
    if (last?.from.length === from.length && last.from.every((one, index) => one === from[index]))
      return last.result;
    const result = make();
    known.set(owner, { from, result });
    return result;
  };
}

const rememberDays = createMemo<readonly Bar[]>();
const rememberBars = createMemo<readonly Bar[]>();
const rememberLines = createMemo<Pick<SceneStudy, 'days' | 'lines'>>();

type GetHistory = (spec: SeriesSpec) => Loaded | undefined;

/** Whether all that has been loaded has hours; beside them, a price of the day would have no width. */
export function canShowHours({ series }: ChartState, getHistory: GetHistory) {
  const filled = series.flatMap((spec) => {
    const history = getHistory(spec);
    return typeof history === 'object' && history.bars.length > 0 ? [history.bars] : [];
  });
  return filled.length > 0 && filled.every(hasHours);
}

export const getShownResolution = (state: ChartState, getHistory: GetHistory): Resolution =>
  state.resolution === '1H' && !canShowHours(state, getHistory) ? '1D' : state.resolution;

export function createSeries(state: ChartState, getHistory: GetHistory): SceneSeries[] {
  const resolution = getShownResolution(state, getHistory);
  return state.series.map((spec) => {
    const history = getHistory(spec);
    if (typeof history !== 'object') return { spec, days: [], bars: [], problem: history };
    const isHourly = resolution === '1H';
    const days = rememberDays(history, [spec.source, spec.shiftBy, isHourly], () =>
      adjust(isHourly ? history.bars : toDays(history.bars), spec),
    );
    const bars = rememberBars(days, [resolution], () => toResolution(days, resolution));
    return { spec, symbol: history.symbol, days, bars };
  });
}

/**
 * The day of the figures at a place on the axis: that of the latest close, since weeks and months
 * stand at their first day.
 */
export function getDayAt(series: readonly SceneSeries[], time: number) {
  const closes = series.flatMap(({ spec, bars }) => {
    const bar = bars[findIndexAt(bars, time)];
    return bar?.time === time && !spec.isHidden ? getCloseTime(bar) : [];
  });
  return closes.length > 0 ? Math.max(...closes) : time;
}

export function createStudies(
  specs: readonly StudySpec[],
  [anchor, ...compared]: SceneSeries[],
  view: TimeRange | undefined,
): SceneStudy[] {
  return specs.map((spec) => {
    const lack = anchor?.symbol && findLack(spec.name, anchor.symbol, compared.length);
    if (lack || spec.isHidden || !anchor?.bars.length) return { spec, lack, days: [], lines: [] };

    const { bars } = anchor;
    const { others: count = 0, followsView } = studies[spec.name];
    const others = compared.slice(0, count).map((one) => one.days);
    const visible = [
      Math.max(0, findIndexAt(bars, view?.from ?? 0)),
      findIndexAt(bars, view?.to),
    ] as const;
    const values = rememberLines(spec, [bars, ...others, ...(followsView ? visible : [])], () => {
      const operands = alignOperands(anchor, others, studies[spec.name].comparesMoves);
      const lines = computeStudy(spec, { ...operands, visible, days: anchor.days });
      const longest = Math.max(0, ...lines.map(([, line]) => line.length));
      return { lines, days: withDaysAhead(operands.bars, longest) };
    });
    // Some studies cannot be computed if their inputs contradict each other.
    return { spec, lack: values.lines.length > 0 ? undefined : 'noData', ...values };
  });
}

/** Whether a watchlist can hold a series. Only prices belong to a category of market data. */
export const isPrice = (key: string, symbol: SymbolInfo | undefined) =>
  !isCalculatedKey(key) && Boolean(symbol?.market_data_category);

export const getUnit = (symbol: SymbolInfo | undefined) =>
  [symbol?.currency, symbol?.uom].filter((part) => part && part !== 'N/A').join('/');

/** How a series differs from the published symbol, such as another currency. */
export const describeChanges = ({ source = 'close', shiftBy }: SeriesSpec) =>
  [source !== 'close' && source, shiftBy && `+${shiftBy}`].filter(Boolean).join(' ');

/** The symbol of a series. Nobody knows a calculation by its key. */
export const getShortName = (
  { key, name }: Pick<SeriesSpec, 'key' | 'name'>,
  symbol?: SymbolInfo,
) => (isCalculatedKey(key) ? symbol?.description || name || '…' : key);

/** The series that a study compares with each other. */
export function getOperands<Series>({ name }: StudySpec, series: readonly Series[]) {
  const { others, subtractsFrom = 0 } = studies[name];
  return others ? series.slice(subtractsFrom, others + 1) : [];
}

/**
 * The units of a difference, if there are several: it then means nothing until they are converted.
 */
export function listUnlikeUnits(spec: StudySpec, series: readonly SceneSeries[]) {
  if (studies[spec.name].subtractsFrom === undefined) return [];
  const operands = getOperands(spec, series).filter(({ symbol }) => symbol);
  const units = [...new Set(operands.map(({ symbol }) => getUnit(symbol) || 'N/A'))];
  return units.length > 1 ? units : [];
}

/**
 * The place of a study's value on a day; -1 if a price has come since from which the next value will
 * be calculated.
 */
export function findStudyIndex(
  { spec, days }: Pick<SceneStudy, 'spec' | 'days'>,
  series: readonly SceneSeries[],
  time: number | undefined,
) {
  const index = findIndexOn(days, time);
  const last = days[index]?.time ?? 0;
  const operands = getOperands(spec, series);
  // A correlation waits for all of its prices, everything else only for the anchor.
  const leaders = studies[spec.name].comparesMoves ? operands : series.slice(0, 1);
  const isOver =
    !leaders.some((one) => isSparse(one.days)) &&
    operands.some(
      (one) => !isSparse(one.days) && (one.bars[findIndexOn(one.bars, time)]?.time ?? 0) > last,
    );
  return isOver ? -1 : index;
}

/** The series and the settings of a study, as they follow its name. */
export function describeInputs(spec: StudySpec, series: readonly SceneSeries[]) {
  const names = Object.keys(studies[spec.name].inputs ?? {});
  // "1M" is a month, as in the bar below the chart.
  const inputs = getInputs(spec).map((value, index) =>
    names[index] === 'months' ? `${value}M` : value,
  );
  const operands = getOperands(spec, series).map((one) => getShortName(one.spec, one.symbol));
  const parts = [...operands, inputs.join(' ')].filter(Boolean);
  return parts.length > 0 ? ` (${parts.join(', ')})` : '';
}

/** The pane of each study: 0 among the prices, or else one of its own below them. */
export function placeStudies({ series, studies: all }: Scene) {
  const hasPrices = series.some(({ spec, bars }) => !spec.isHidden && bars.length > 0);
  let last = hasPrices ? 0 : -1;
  return all.map(({ spec, lines }) =>
    studies[spec.name].isOverlay || lines.length === 0 ? 0 : (last += 1),
  );
}
