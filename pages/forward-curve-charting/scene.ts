import type { ExportRow } from '@/features/charts/types';
import { readDate } from '@/utils/readDate';

import { toKey } from '../charting/exports';
import { formatDay } from '../charting/page';
import { writeFigure } from '../charting/writeFigure';
import type { Curve, Datafeed } from './datafeed';
import type { CurveSpec, CurveState } from './state';

/** A curve of the state with its loaded data or the problem; it has neither while loading. */
export type SceneCurve = { spec: CurveSpec; curve?: Curve; problem?: 'unknown' | 'failed' };

export type DrawnCurve = { spec: CurveSpec; curve: Curve };

export const createScene = ({ curves }: CurveState, get: Datafeed['get']): SceneCurve[] =>
  curves.map((spec) => {
    const loaded = get(spec.key);
    return typeof loaded === 'object' ? { spec, curve: loaded } : { spec, problem: loaded };
  });

export const getDrawn = (scene: readonly SceneCurve[]): DrawnCurve[] =>
  scene.flatMap(({ spec, curve }) =>
    curve?.contracts.length && !spec.isHidden ? { spec, curve } : [],
  );

/** The units of all curves, in their order. A hidden curve keeps its unit's axis, so none changes sides. */
export const listUnits = (scene: readonly SceneCurve[]) => [
  ...new Set(scene.flatMap(({ curve }) => (curve?.contracts.length ? curve.symbol.unit : []))),
];

export const findContract = ({ contracts }: Curve, month?: number) =>
  contracts.find((one) => one.month === month);

/** The contract that is nearest to a month. */
export const findNearest = ({ contracts }: Curve, month: number) =>
  [...contracts].sort(
    (one, other) => Math.abs(one.month - month) - Math.abs(other.month - month),
  )[0];

/** The value of a month as the legend and the files write it; empty if there is none. */
export function writeValue(curve: Curve, month?: number) {
  const contract = findContract(curve, month);
  return contract ? writeFigure(contract.value, curve.symbol.decimals) : '';
}

/** The day that a key names, in milliseconds. That of the latest curve names none. */
const readKeyDay = (key: string) => readDate(key.split('_')[1] ?? '', { inUTC: true });

/** The code of a curve with its day, if it has one, as the user's culture writes it. */
export function writeKey(key: string, writeDay = formatDay) {
  const time = readKeyDay(key);
  return Number.isNaN(time) ? key : `${key.split('_', 1)[0]}_${writeDay(time / 1000)}`;
}

/** The months of all curves, in order. */
export const listMonths = (drawn: readonly DrawnCurve[]) =>
  [...new Set(drawn.flatMap(({ curve }) => curve.contracts.map(({ month }) => month)))].sort(
    (one, other) => one - other,
  );

/** Always in English, because the grid sorts by this text. */
const contractName = new Intl.DateTimeFormat('en-US', {
  month: 'short',
  year: 'numeric',
  timeZone: 'UTC',
});

/** For files, which may be read by somebody who writes the day and the month in another order. */
const writeFileDay = (seconds: number) => new Date(seconds * 1000).toISOString().slice(0, 10);

/** The title of a curve's values, which always has their day: the latest of two curves may differ. */
function writeTitle({ key, day, symbol: { description, unit } }: Curve) {
  const title = [description, unit, ...(Number.isNaN(readKeyDay(key)) ? [writeFileDay(day)] : [])];
  return toKey(writeKey(key, writeFileDay), title.join(' ').trim(), 'close');
}

/** The drawn values as a table with a row per month. Every row has every key. */
export const createRows = (drawn: readonly DrawnCurve[]): ExportRow[] =>
  listMonths(drawn).map((month) => ({
    Contract: contractName.format(month * 1000),
    ...Object.fromEntries(drawn.map(({ curve }) => [writeTitle(curve), writeValue(curve, month)])),
  }));
