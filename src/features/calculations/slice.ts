import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { OnSaveEnd } from '@/hooks/useSaveStage';
import type { Calculation } from '@/records/series/types';

export type CalculationState = {
  editMode: boolean;
  /** A change or a deletion is being saved. */
  isLoading: boolean;
  /** The choice for a new calculation. */
  item: { symbols?: string[] };
};

declare module '@/store/slices' {
  interface Slices {
    calculation: CalculationState;
  }
}

export const initialState: CalculationState = {
  editMode: false,
  isLoading: false,
  item: {},
};

export const setCalculationsEditMode = createAction<boolean>('calculation/calculation-edit-mode');
export const saveNewCalculation = createAction<CalculationState['item']>(
  'calculation/save-new-calculation',
);

export const updateCalculationDetails = createAction<{
  data: Calculation;
  /** The calculation as it was when the editor opened. */
  opened: Calculation;
  onEnd?: OnSaveEnd;
}>('calculation/update-calculation-data-server');
export const updateCalculationDetailsSuccess = createAction<unknown>(
  'calculation/update-calculation-data-server-success',
);
export const updateCalculationDetailsFail = createAction<unknown>(
  'calculation/update-calculation-data-server-fail',
);

export const deleteCalculationItem = createAction<{ id: string }>(
  'calculation/delete-calculation-data-server',
);
export const deleteCalculationItemSuccess = createAction<unknown>(
  'calculation/delete-calculation-data-server-success',
);
export const deleteCalculationItemFail = createAction<unknown>(
  'calculation/delete-calculation-data-server-fail',
);

export const calculationReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setCalculationsEditMode, (state, { payload }) => {
      state.editMode = payload;
    })
    .addCase(saveNewCalculation, (state, { payload }) => {
      state.item = payload;
    })
    .addMatcher(isAnyOf(updateCalculationDetails, deleteCalculationItem), (state) => {
      state.isLoading = true;
    })
    .addMatcher(
      isAnyOf(
        updateCalculationDetailsSuccess,
        updateCalculationDetailsFail,
        deleteCalculationItemSuccess,
        deleteCalculationItemFail,
      ),
      (state) => {
        state.isLoading = false;
      },
    );
});
