import { boolean, list, orElse, record, required } from '@/utils/shape';

import { count, matching } from '../charting/shapes';

export type CurveSpec = {
  /** "ABC" follows the latest assessment; "ABC_3/07/2025" stays on its day. */
  key: string;
  /** Its place among the theme's colours. */
  hue: number;
  isHidden?: boolean;
};

/** All that a layout keeps. The first curve is the anchor. */
export type CurveState = { curves: CurveSpec[] };

export const emptyState: CurveState = { curves: [] };

export const getCode = (key: string) => key.split('_', 1)[0] ?? '';

const stateShape = record<CurveState>({
  curves: list(
    record<CurveSpec>({ key: required(matching(/./)), hue: orElse(count, 0), isHidden: boolean }),
  ),
});

/** The state in a layout or a file; nothing when it holds none. */
export function readState(value: unknown): CurveState | undefined {
  const curves = stateShape.read(value)?.curves ?? [];
  if (curves.length === 0) return undefined;
  return { curves: [...new Map(curves.map((curve) => [curve.key, curve])).values()] };
}

/** Adds those that are not there yet, each in the first colour that is free. */
export function withCompared(state: CurveState, keys: readonly string[]): CurveState {
  const curves = [...state.curves];
  for (const key of keys) {
    if (!key || curves.some((one) => one.key === key)) continue;
    const taken = new Set(curves.map((one) => one.hue));
    let hue = 0;
    while (taken.has(hue)) hue += 1;
    curves.push({ key, hue });
  }
  return { curves };
}

/** The anchor so far leaves with all its days; other curves stay to be compared. */
export function withAnchor({ curves }: CurveState, key: string): CurveState {
  const leaving = getCode(curves[0]?.key ?? '');
  const others = curves.filter((one) => getCode(one.key) !== leaving && one.key !== key);
  const added = withCompared({ curves: others }, [key]).curves.slice(others.length);
  return { curves: [...added, ...others] };
}

export const withoutCurve = ({ curves }: CurveState, key: string): CurveState => ({
  curves: curves.filter((one) => one.key !== key),
});

export const withHidden = ({ curves }: CurveState, key: string, isHidden: boolean): CurveState => ({
  curves: curves.map((one) => (one.key === key ? { ...one, isHidden } : one)),
});
