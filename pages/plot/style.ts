import type { Scale } from 'chart.js';

import type { PlotLook } from '@/components/pictures/plotPageTypes';

import type { TimeTick } from './times';

const TICK_ROOM = 64;
/** On a narrower card, the axes have no titles, which would leave no room for the chart. */
const TITLES_FROM = 280;

export const frame = {
  animation: false,
  maintainAspectRatio: false,
  layout: { padding: 12 },
  // Markers at the edge are whole.
  clip: 6,
} as const;

export const getColor = (series: { color?: string }, index: number, { palette }: PlotLook) =>
  series.color ?? palette[index % palette.length];

/** By what a series is known. Lines of one market maker share theirs. */
export const getKey = ({ name, key = name }: { name: string; key?: string }) => key;

/**
 * Gives series their colours. One that was there before keeps its own when others arrive, which the
 * app would colour by their order.
 */
export function createPainter() {
  const known = new Map<string, string>();
  let theme: string | undefined;

  return <Series extends { name: string; key?: string; color?: string }>(
    series: readonly Series[],
    look: PlotLook,
  ): Series[] => {
    if (look.theme !== theme) known.clear();
    theme = look.theme;
    const taken = new Set(series.map((one) => known.get(getKey(one))));
    const isFirst = known.size === 0;
    return series.map((one, index) => {
      const key = getKey(one);
      const own = getColor(one, index, look) ?? '';
      const free = look.palette.find((color) => !taken.has(color));
      const color = known.get(key) ?? (isFirst || !taken.has(own) ? own : (free ?? own));
      taken.add(color);
      known.set(key, color);
      return { ...one, color };
    });
  };
}

/** A value between two gaps needs a dot, because no line leads to it. */
export function getPointRadius(values: readonly (number | null)[]) {
  const has = (index: number) => typeof values[index] === 'number';
  const radii = values.map((_, index) =>
    has(index) && !has(index - 1) && !has(index + 1) ? 2 : 0,
  );
  return radii.includes(2) ? radii : 0;
}

/** The library calls a function at each new size, though the types of some options know no functions. */
export const atEachSize = <Value>(decide: () => Value) => decide as unknown as Value;

export const getAxisStyle = (
  { colors }: PlotLook,
  text: string | undefined,
  hasGrid: boolean,
  color = colors.text,
) => ({
  title: {
    display: atEachSize(() => Boolean(text) && window.innerWidth >= TITLES_FROM),
    text,
    color,
  },
  ticks: { color, includeBounds: false },
  grid: { color: colors.grid, drawOnChartArea: hasGrid },
  border: { color: colors.grid },
});

export const getTooltipStyle = ({ colors }: PlotLook) => ({
  backgroundColor: colors.background,
  titleColor: colors.text,
  bodyColor: colors.text,
  borderColor: colors.link,
  borderWidth: 1,
});

/** A time axis with ticks at round times. */
export function withOwnTicks(
  axis: ReturnType<typeof getAxisStyle>,
  getTicks: (min: number, max: number, count: number) => TimeTick[],
) {
  let ticks: TimeTick[] = [];
  return {
    ...axis,
    type: 'linear',
    bounds: 'data',
    afterBuildTicks(scale: Scale) {
      const length = scale.axis === 'x' ? scale.chart.width : scale.chart.height;
      ticks = getTicks(scale.min, scale.max, Math.max(length / TICK_ROOM - 1, 2));
      scale.ticks = ticks.map(({ value }) => ({ value }));
    },
    ticks: {
      ...axis.ticks,
      maxRotation: 0,
      callback: (time: number | string) => ticks.find(({ value }) => value === time)?.label,
    },
  } as const;
}

/** Breaks the text of a tooltip into lines that fit a phone, as the library does not. */
export const wrap = (text: string): string[] =>
  text.replace(/\s+/g, ' ').match(/\S.{0,39}(?= |$)|\S{1,40}/g) ?? [];
