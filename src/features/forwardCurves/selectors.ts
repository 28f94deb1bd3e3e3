import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import type { RootWith } from '@/store/slices';

export type ForwardCurveRoot = RootWith<'forwardCurve'>;

export const currentCurveSymbols = ({ forwardCurve }: ForwardCurveRoot) =>
  forwardCurve.addedCurveSymbols;
export const getActiveTabName = ({ forwardCurve }: ForwardCurveRoot) => forwardCurve.activeTabName;

/** Returns a new object at every change of the contracts, whichever of them it concerns. */
export const anchorSymbol = createSelector([currentCurveSymbols], ([first]) => ({
  name: first ?? AppConstants.CHART_INVALID_SYMBOL,
}));

export const compareSymbols = createSelector([currentCurveSymbols], ([, ...others]) =>
  others.length > 0 ? others.map((name) => ({ name })) : undefined,
);
