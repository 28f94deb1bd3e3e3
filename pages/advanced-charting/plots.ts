import { getColor } from '../charting/getColor';
import { type Bar, findIndexAt } from './bars';
import { createMemo, getUnit, type Scene, type SceneSeries, type TimeRange } from './scene';
import type { ChartState, StudySpec } from './state';
import { studies } from './studies/studies';
import type { Values } from './studies/study';

export type Point = { time: number; value: number } & Partial<Omit<Bar, 'time'>>;

/** One line, area or column series of the drawing. */
export type Plot = {
  id: string;
  look: {
    kind: ChartState['style'] | 'histogram' | 'dots';
    pane: number;
    scale: string;
    color: string;
    /** Prices have thicker lines than studies, and a label with the last value on the axis. */
    isPrice: boolean;
    decimals: number | 'percent' | 'volume';
  };
  points: readonly Point[];
};

export const STUDY_DECIMALS = 3;

/**
 * The lines of a study share one colour among the prices, and have different ones in a pane of
 * their own.
 */
export const getLineColor = (palette: readonly string[], spec: StudySpec, index: number) =>
  getColor(palette, spec.hue + (studies[spec.name].isOverlay ? 0 : index));

const rememberPoints = createMemo<Point[]>();

/**
 * The library would take a different base for each line, which would separate averages from their
 * series.
 */
function getBase({ bars }: SceneSeries, view: TimeRange | undefined) {
  const index = findIndexAt(bars, (view?.from ?? 0) - 1) + 1;
  return bars[Math.min(index, bars.length - 1)]?.close || undefined;
}

const rebase = (value: number, base: number | undefined) =>
  base === undefined ? value : (100 * (value - base)) / Math.abs(base);

const toPricePoints = (bars: readonly Bar[], base: number | undefined, isCandles: boolean) =>
  rememberPoints(bars, [base, isCandles], () =>
    bars.map(({ time, open, high, low, close }) => {
      const value = rebase(close, base);
      return isCandles
        ? {
            time,
            value,
            open: rebase(open, base),
            high: rebase(high, base),
            low: rebase(low, base),
            close: value,
          }
        : { time, value };
    }),
  );

const toStudyPoints = (bars: readonly Bar[], values: Values, base: number | undefined) =>
  rememberPoints(values, [base], () =>
    bars.flatMap(({ time }, index) => {
      const value = values[index] ?? null;
      return value === null ? [] : [{ time, value: rebase(value, base) }];
    }),
  );

export function createPlots(
  scene: Scene,
  { style, scale }: ChartState,
  palette: readonly string[],
  view: TimeRange | undefined,
): Plot[] {
  const isPercent = scale === 'percent';
  const units = [
    ...new Set(
      scene.series.filter(({ bars }) => bars.length > 0).map(({ symbol }) => getUnit(symbol)),
    ),
  ];

  /** Each unit has its own scale; only the first two scales are visible. */
  const place = (series: SceneSeries) => ({
    pane: 0,
    scale: isPercent
      ? 'right'
      : (['right', 'left'][units.indexOf(getUnit(series.symbol))] ??
        `unit ${getUnit(series.symbol)}`),
    decimals: isPercent ? ('percent' as const) : (series.symbol?.decimals ?? 2),
  });
  const baseOf = (series: SceneSeries) => (isPercent ? getBase(series, view) : undefined);

  const prices = scene.series.flatMap((series, index): Plot[] => {
    const { spec, bars, symbol } = series;
    if (spec.isHidden || bars.length === 0) return [];
    const fits = index === 0 && (style !== 'candles' || symbol?.hasRange);
    const kind = fits || style === 'step' ? style : 'line';
    const look = { ...place(series), kind, color: getColor(palette, spec.hue), isPrice: true };
    return [
      {
        id: `series ${spec.key}`,
        look,
        points: toPricePoints(bars, baseOf(series), kind === 'candles'),
      },
    ];
  });

  const [anchor] = scene.series;
  if (!anchor) return prices;
  let panes = prices.length > 0 ? 0 : -1;
  const lines = scene.studies.flatMap(({ spec, lines: computed }, order) => {
    const { isOverlay, marks } = studies[spec.name];
    if (!isOverlay && computed.length > 0) panes += 1;
    const isVolume = [
      'volume',
      'net volume',
      'on balance volume',
      'accumulation/distribution',
    ].includes(spec.name);
    const where = isOverlay
      ? place(anchor)
      : { pane: panes, scale: 'right', decimals: isVolume ? ('volume' as const) : STUDY_DECIMALS };
    const plots = computed.map(([line, values], index) => ({
      id: `study ${order} ${spec.name} ${line}`,
      look: {
        ...where,
        kind: marks?.[line] ?? ('line' as const),
        color: getLineColor(palette, spec, index),
        isPrice: false,
      },
      points: toStudyPoints(anchor.bars, values, isOverlay ? baseOf(anchor) : undefined),
    }));
    // Columns are drawn below lines.
    return plots.sort(
      (one, other) =>
        Number(other.look.kind === 'histogram') - Number(one.look.kind === 'histogram'),
    );
  });
  return [...prices, ...lines];
}
