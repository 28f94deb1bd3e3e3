import { getColor } from '../charting/getColor';
import { type Bar, findIndexAt } from './bars';
import { findIndexOn, getLastDays, isSparse, listEmptyDays } from './days';
import {
  createMemo,
  getUnit,
  placeStudies,
  type Scene,
  type SceneSeries,
  type SceneStudy,
  type TimeRange,
} from './scene';
import type { ChartState, StudySpec } from './state';
import { studies } from './studies/studies';
import type { Values } from './studies/study';

/** Without a value it only has its place on the axis. */
export type Point = { time: number; value?: number; other?: number } & Partial<Omit<Bar, 'time'>>;

/** One line, area or column series of the drawing. */
export type Plot = {
  id: string;
  look: {
    kind: ChartState['style'] | 'histogram' | 'dots' | 'cloud';
    pane: number;
    scale: string;
    color: string;
    /** Of a cloud: the colour where its second line is the upper one. */
    otherColor?: string;
    /** Its values are weeks or more apart. */
    isSparse: boolean;
    /** Prices have thicker lines than studies. */
    isPrice: boolean;
    /** The axis shows the last value in view. */
    hasLabel: boolean;
    decimals: number | 'percent' | 'volume';
  };
  points: readonly Point[];
};

export const STUDY_DECIMALS = 3;

/**
 * A price far below 1 has more decimals, and what is worked out from it can change by less than it. An
 * index does not.
 */
export function getStudyDecimals(lines: SceneStudy['lines'], { decimals = 0 } = {}) {
  if (decimals <= STUDY_DECIMALS) return STUDY_DECIMALS;
  const isSmall = lines.every(([, values]) => values.every((value) => Math.abs(value ?? 0) < 1));
  return isSmall ? decimals + 1 : STUDY_DECIMALS;
}

export const getLineColor = (palette: readonly string[], { name, hue }: StudySpec, index: number) =>
  getColor(palette, hue + (studies[name].hues?.[index] ?? index));

const rememberPoints = createMemo<Point[]>();

/**
 * The first price in view that has a percentage, which 0 has not. The library would take a different
 * base for each line, which would separate averages from their series.
 */
function getBase({ bars }: SceneSeries, view: TimeRange | undefined) {
  const first = Math.min(findIndexAt(bars, (view?.from ?? 0) - 1) + 1, bars.length - 1);
  return bars.find(({ close }, index) => index >= first && close !== 0)?.close;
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

const toStudyPoints = (days: SceneStudy['days'], values: Values, base: number | undefined) =>
  rememberPoints(values, [base], () =>
    days.flatMap(({ time }, index) => {
      const value = values[index] ?? null;
      return value === null ? [] : [{ time, value: rebase(value, base) }];
    }),
  );

const rememberCloud = createMemo<Point[]>();

function toCloud(one: readonly Point[], other: readonly Point[]) {
  return rememberCloud(one, [other], () => {
    const byTime = new Map(other.map(({ time, value }) => [time, value]));
    return one.flatMap((point) =>
      byTime.has(point.time) ? { ...point, other: byTime.get(point.time) } : [],
    );
  });
}

const rememberEmptyDays = createMemo<readonly Point[]>();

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
    isSparse: isSparse(series.bars),
  });
  const baseOf = (series: SceneSeries) => (isPercent ? getBase(series, view) : undefined);

  const filled = scene.series.map(({ bars }) => bars).filter(({ length }) => length > 0);
  const today = getLastDays(filled, 0).to;
  const prices = scene.series.flatMap((series, index): Plot[] => {
    const { spec, bars, symbol } = series;
    if (spec.isHidden || bars.length === 0) return [];
    const fits = index === 0 && (style !== 'candles' || symbol?.hasRange);
    const kind = fits || style === 'step' ? style : 'line';
    const where = place(series);
    const look = {
      ...where,
      kind,
      color: getColor(palette, spec.hue),
      isPrice: true,
      // The library would write the label of a hidden scale on another one's axis; and next year's
      // forecast, or a price that has ended, would pass for today's value.
      hasLabel:
        !where.scale.startsWith('unit') &&
        (bars.at(-1)?.time ?? 0) <= today &&
        findIndexOn(bars, today) >= 0,
    };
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
  // The axis stays as it is while a series is hidden.
  const hidden = scene.series.filter(({ spec }) => spec.isHidden).map(({ bars }) => bars);
  const isBlank = prices.length === 0;
  const emptyDays = filled[0]
    ? rememberEmptyDays(filled[0], [...filled, ...hidden, isBlank], () => {
        const days: Point[] = [...listEmptyDays(filled, hidden)];
        // The library places the view by the last value. Without any, it would show the first days.
        const last = days.at(-1);
        return isBlank && last ? [...days.slice(0, -1), { ...last, value: 0 }] : days;
      })
    : [];
  if (emptyDays.length > 0)
    prices.push({
      id: 'empty days',
      look: {
        kind: 'line',
        pane: 0,
        scale: 'none',
        color: 'transparent',
        isPrice: false,
        hasLabel: false,
        isSparse: false,
        decimals: 0,
      },
      points: emptyDays,
    });

  const panes = placeStudies(scene);
  const lines = scene.studies.flatMap(({ spec, days, lines: computed }, order) => {
    const { isOverlay, isVolume, marks, cloud } = studies[spec.name];
    const where = isOverlay
      ? place(anchor)
      : {
          pane: panes[order] ?? 0,
          isSparse: isSparse(days),
          scale: 'right',
          decimals: isVolume ? ('volume' as const) : getStudyDecimals(computed, anchor.symbol),
        };
    const plots = computed.map(([line, values], index): Plot => ({
      id: `study ${order} ${spec.name} ${line}`,
      look: {
        ...where,
        kind: marks?.[line] ?? ('line' as const),
        color: getLineColor(palette, spec, index),
        isPrice: false,
        hasLabel: false,
      },
      points: toStudyPoints(days, values, isOverlay ? baseOf(anchor) : undefined),
    }));
    if (cloud) {
      const [one, other] = cloud.map(
        (name) => plots[computed.findIndex(([line]) => line === name)],
      );
      if (one && other)
        plots.push({
          id: `study ${order} ${spec.name} cloud`,
          look: { ...one.look, kind: 'cloud', otherColor: other.look.color },
          points: toCloud(one.points, other.points),
        });
    }
    // Columns and clouds are drawn below lines.
    const isGround = ({ look }: Plot) => look.kind === 'histogram' || look.kind === 'cloud';
    return plots.sort((one, other) => Number(isGround(other)) - Number(isGround(one)));
  });
  return [...prices, ...lines];
}
