import { boolean, list, orElse, record, required } from '@/utils/shape';

import { count, matching } from '../charting/shapes';

export type CurveSpec = {
  /** "ABC" follows the latest assessment; "ABC_3/07/2025" stays on its day. */
  key: string;
  /** Its index among the theme's colours. */
  hue: number;
  isHidden?: boolean;
};

/** The state that a layout saves. The first curve is the anchor. */
export type CurveState = { curves: CurveSpec[] };

export const emptyState: CurveState = { curves: [] };

export const getCode = (key: string) => key.split('_', 1)[0] ?? '';

const stateShape = record<CurveState>({
  curves: list(
    record<CurveSpec>({ key: required(matching(/./)), hue: orElse(count, 0), isHidden: boolean }),
  ),
});

/** Reads the state of a layout or a file; undefined if there is none. */
export function readState(value: unknown): CurveState | undefined {
  const curves = stateShape.read(value)?.curves ?? [];
  if (curves.length === 0) return undefined;
  return { curves: [...new Map(curves.map((curve) => [curve.key, curve])).values()] };
}

/** Adds curves that are not there yet, each in the first free colour. */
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

/**
 * Sets a new anchor. The old one is removed with all its days; other curves stay for comparison.
 */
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
