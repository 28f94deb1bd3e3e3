import { createAction, createReducer } from '@reduxjs/toolkit';

import type { RootWith } from '@/store/slices';
import { logout } from '@/store/user/slice';
import { write } from '@/store/write';

import type { UpstreamQueryData } from './types';

export type UpstreamDataState = {
  queryData: UpstreamQueryData;
  /** The last page that the grid needs, from 0. */
  dataQueryOffset: number;
};

declare module '@/store/slices' {
  interface Slices {
    upstreamData: UpstreamDataState;
  }
}

export type UpstreamDataRoot = RootWith<'upstreamData'>;

export const setQueryData = createAction<{ data: UpstreamQueryData }>(
  'upstreamData/set-query-data',
);
export const updateQueryOffset = createAction<{ action: 'reset' | 'incr' | 'decr' }>(
  'upstreamData/set-query-offset',
);
export const resetQueryData = createAction<{ data: UpstreamQueryData }>('upstreamData/reset-data');

const initialState: UpstreamDataState = { queryData: {}, dataQueryOffset: 0 };

export const upstreamDataReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setQueryData, ({ queryData }, { payload }) => {
      write(queryData, payload.data);
    })
    .addCase(updateQueryOffset, (state, { payload: { action } }) => {
      const step = action === 'decr' ? -1 : 1;
      state.dataQueryOffset = action === 'reset' ? 0 : Math.max(state.dataQueryOffset + step, 0);
    })
    .addCase(resetQueryData, (_state, { payload }): UpstreamDataState => ({
      ...initialState,
      queryData: payload.data,
    }))
    .addCase(logout, () => initialState),
);

export const getQueryData = ({ upstreamData }: UpstreamDataRoot) => upstreamData.queryData;
export const getQueryOffset = ({ upstreamData }: UpstreamDataRoot) => upstreamData.dataQueryOffset;
