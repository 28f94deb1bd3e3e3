import type { ChartState, SeriesSpec, StudySpec } from './state';
import { countHues } from './studies/studies';

type Coloured = SeriesSpec | StudySpec;

const countOwnHues = (one: Coloured) => ('key' in one ? 1 : countHues(one.name));

/** The first colour from which on as many as the count asks for are not in use. */
export function getFreeHue({ series, studies }: ChartState, count = 1) {
  return [...series, ...studies]
    .sort((one, other) => one.hue - other.hue)
    .reduce(
      (free, one) => (free + count <= one.hue ? free : Math.max(free, one.hue + countOwnHues(one))),
      0,
    );
}

/** What two devices have added to a chart may have got the same colours. */
export function withOwnHues(state: ChartState): ChartState {
  const all = [...state.series, ...state.studies];
  const doubled = all.find((one, index) =>
    all
      .slice(0, index)
      .some(
        (other) =>
          one.hue < other.hue + countOwnHues(other) && other.hue < one.hue + countOwnHues(one),
      ),
  );
  if (!doubled) return state;
  const hue = getFreeHue(state, countOwnHues(doubled));
  const recolour = <One extends Coloured>(one: One) => (one === doubled ? { ...one, hue } : one);
  return withOwnHues({
    ...state,
    series: state.series.map(recolour),
    studies: state.studies.map(recolour),
  });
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

/** The series with the first one's key before the others. */
export const toFront = (series: readonly SeriesSpec[], first: string | undefined) => [
  ...series.filter(({ key }) => key === first),
  ...series.filter(({ key }) => key !== first),
];

/** Sets a new anchor. The old one is removed, unless it is a calculation, which would be lost. */
export function withAnchor(state: ChartState, anchor: NewSeries): ChartState {
  const [before] = state.series;
  const stays = !before || before.key === anchor.key || before.calculation;
  const { series } = withSeries(stays ? state : withoutSeries(state, [before.key]), anchor);
  return { ...state, series: toFront(series, anchor.key) };
}

/** Replaces the compared symbols; calculations stay. */
export function withCompared(state: ChartState, keys: readonly string[]): ChartState {
  const series = state.series.filter(
    ({ key, calculation }, index) => index === 0 || calculation || keys.includes(key),
  );
  return keys.reduce<ChartState>((next, key) => withSeries(next, { key }), { ...state, series });
}
