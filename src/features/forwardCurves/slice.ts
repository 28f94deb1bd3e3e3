import { createAction, createReducer } from '@reduxjs/toolkit';

import { FORWARD_CURVE_TABS } from '@/hub/names';

export type ForwardCurveTab = (typeof FORWARD_CURVE_TABS)[keyof typeof FORWARD_CURVE_TABS];

export type ForwardCurveState = {
  /** The contracts on their chart, the anchor first. */
  addedCurveSymbols: string[];
  activeTabName: ForwardCurveTab;
};

declare module '@/store/slices' {
  interface Slices {
    forwardCurve: ForwardCurveState;
  }
}

const initialState: ForwardCurveState = {
  addedCurveSymbols: [],
  activeTabName: FORWARD_CURVE_TABS.ForwardCurves,
};

export const addCurveSymbolToChart = createAction<string>('forwardCurve/add-symbol-to-chart');
export const removeCurveSymbolFromChart = createAction<string>(
  'forwardCurve/remove-symbol-from-chart',
);
export const resetSymbolStates = createAction('forwardCurve/reset-symbols-states');
export const setActiveTabName = createAction<ForwardCurveTab>('forwardCurve/set-active-tab-index');

export const forwardCurveReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(addCurveSymbolToChart, ({ addedCurveSymbols }, { payload }) => {
      if (!addedCurveSymbols.includes(payload)) addedCurveSymbols.push(payload);
    })
    .addCase(removeCurveSymbolFromChart, ({ addedCurveSymbols }, { payload }) => {
      const index = addedCurveSymbols.indexOf(payload);
      if (index >= 0) addedCurveSymbols.splice(index, 1);
    })
    .addCase(resetSymbolStates, () => initialState)
    .addCase(setActiveTabName, (state, { payload }) => {
      state.activeTabName = payload;
    });
});
