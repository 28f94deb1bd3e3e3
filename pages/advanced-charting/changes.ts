import type { ChartState, SeriesSpec } from './state';
import { countHues } from './studies/studies';

/** The first colour from which on as many as the count asks for are not in use. */
export function getFreeHue({ series, studies }: ChartState, count = 1) {
  const taken = [
    ...series.map(({ hue }) => ({ hue, end: hue + 1 })),
    ...studies.map(({ name, hue }) => ({ hue, end: hue + countHues(name) })),
  ].sort((one, other) => one.hue - other.hue);
  return taken.reduce(
    (free, { hue, end }) => (free + count <= hue ? free : Math.max(free, end)),
    0,
  );
}

export type NewSeries = Omit<SeriesSpec, 'hue'> & { hue?: number };

/** Adds a series, or changes the one with the same key. */
export function withSeries(state: ChartState, added: NewSeries): ChartState {
  const series = state.series.some(({ key }) => key === added.key)
    ? state.series.map((one) => (one.key === added.key ? { ...one, ...added } : one))
    : [...state.series, { hue: getFreeHue(state), ...added }];
  return { ...state, series };
}

export const withoutSeries = (state: ChartState, keys: readonly string[]): ChartState => ({
  ...state,
  series: state.series.filter(({ key }) => !keys.includes(key)),
});

/** Sets a new anchor. The old one is removed, unless it is a calculation, which would be lost. */
export function withAnchor(state: ChartState, anchor: NewSeries): ChartState {
  const [before] = state.series;
  const stays = !before || before.key === anchor.key || before.calculation;
  const { series } = withSeries(stays ? state : withoutSeries(state, [before.key]), anchor);
  const isAnchor = ({ key }: SeriesSpec) => key === anchor.key;
  return {
    ...state,
    series: [...series.filter(isAnchor), ...series.filter((one) => !isAnchor(one))],
  };
}

/** Replaces the compared symbols; calculations stay. */
export function withCompared(state: ChartState, keys: readonly string[]): ChartState {
  const series = state.series.filter(
    ({ key, calculation }, index) => index === 0 || calculation || keys.includes(key),
  );
  return keys.reduce<ChartState>((next, key) => withSeries(next, { key }), { ...state, series });
}
