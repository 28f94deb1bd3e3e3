import { createAction, createReducer } from '@reduxjs/toolkit';

import type { RootWith } from '@/store/slices';
import { write } from '@/store/write';

import type { FlowState } from './createLiveList';

/** The saved settings of the heards screen, in the same form as those of a widget. */
export type HeardsState = {
  streamingStatus: FlowState;
  filters: object;
  /** Both only apply if the saved period is a custom one. */
  customStartDate: string;
  customEndDate: string;
};

declare module '@/store/slices' {
  interface Slices {
    heards: HeardsState;
  }
}

export type HeardsRoot = RootWith<'heards'>;

export const setHeardsFilters = createAction<Partial<HeardsState>>('heards/set-filters');

const initialState: HeardsState = {
  streamingStatus: 'play',
  filters: { regionFilterValue: 'default' },
  customStartDate: '',
  customEndDate: '',
};

export const heardsReducer = createReducer(initialState, (builder) =>
  builder.addCase(setHeardsFilters, (state, { payload }) => write(state, payload)),
);

export const getHeardsState = (state: HeardsRoot) => state.heards;
