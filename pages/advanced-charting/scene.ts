import { adjust, alignCloses, type Bar, findIndexAt, toResolution } from './bars';
import type { SymbolInfo } from './datafeed';
import type { Loaded } from './histories';
import type { ChartState, SeriesSpec, StudySpec } from './state';
import { computeStudy, findLack, getInputs, studies } from './studies/studies';
import type { Values } from './studies/study';

export type SceneSeries = {
  spec: SeriesSpec;
  symbol?: SymbolInfo;
  bars: readonly Bar[];
  problem?: 'unknown' | 'failed';
};

export type SceneStudy = {
  spec: StudySpec;
  lines: [line: string, values: Values][];
  lack: ReturnType<typeof findLack>;
};

/**
 * The data of everything on the chart. The values of studies are aligned with the anchor's bars.
 */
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

const rememberBars = createMemo<readonly Bar[]>();
const rememberLines = createMemo<SceneStudy['lines']>();

export function createSeries(
  { series, resolution }: ChartState,
  getHistory: (spec: SeriesSpec) => Loaded | undefined,
): SceneSeries[] {
  return series.map((spec) => {
    const history = getHistory(spec);
    if (typeof history !== 'object') return { spec, bars: [], problem: history };
    const bars = rememberBars(history, [spec.source, spec.shiftBy, resolution], () =>
      toResolution(adjust(history.bars, spec), resolution),
    );
    return { spec, symbol: history.symbol, bars };
  });
}

export function createStudies(
  specs: readonly StudySpec[],
  [anchor, ...compared]: SceneSeries[],
  view: TimeRange | undefined,
): SceneStudy[] {
  return specs.map((spec) => {
    const lack = anchor?.symbol && findLack(spec.name, anchor.symbol, compared.length);
    if (lack || spec.isHidden || !anchor?.bars.length) return { spec, lack, lines: [] };

    const { bars } = anchor;
    const { others: count = 0, followsView } = studies[spec.name];
    const others = compared.slice(0, count).map((one) => one.bars);
    const visible = [
      Math.max(0, findIndexAt(bars, view?.from ?? 0)),
      findIndexAt(bars, view?.to),
    ] as const;
    const lines = rememberLines(spec, [bars, ...others, ...(followsView ? visible : [])], () =>
      computeStudy(spec, {
        bars,
        closes: bars.map(({ close }) => close),
        others: others.map((other) => alignCloses(bars, other)),
        visible,
      }),
    );
    return { spec, lack, lines };
  });
}

export const getUnit = (symbol: SymbolInfo | undefined) =>
  [symbol?.currency, symbol?.uom].filter((part) => part && part !== 'N/A').join('/');

/** How a series differs from the published symbol, such as another currency. */
export const describeChanges = ({ source = 'close', shiftBy }: SeriesSpec) =>
  [source !== 'close' && source, shiftBy && `+${shiftBy}`].filter(Boolean).join(' ');

export function describeInputs(spec: StudySpec) {
  const inputs = getInputs(spec);
  return inputs.length > 0 ? ` (${inputs.join(' ')})` : '';
}
