import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';

import {
  saveCalculationDetails,
  saveCalculationDetailsFail,
  saveCalculationDetailsSuccess,
} from '@/features/charts/actions';
import type { SaveStage } from '@/hooks/useSaveStage';
import type { Calculation } from '@/records/series/types';

export type CalculationState = {
  editMode: boolean;
  /** A change or a deletion is being saved. */
  isLoading: boolean;
  /** The state of the latest save. */
  saveStage: SaveStage;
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
  saveStage: 'none',
  item: {},
};

export const setCalculationsEditMode = createAction<boolean>('calculation/calculation-edit-mode');
export const saveNewCalculation = createAction<CalculationState['item']>(
  'calculation/save-new-calculation',
);

export const updateCalculationDetails = createAction<{ data: Calculation }>(
  'calculation/update-calculation-data-server',
);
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
    .addMatcher(isAnyOf(updateCalculationDetails, saveCalculationDetails), (state) => {
      state.saveStage = 'running';
    })
    .addMatcher(
      isAnyOf(updateCalculationDetailsSuccess, saveCalculationDetailsSuccess),
      (state) => {
        // If several are saved, one may have failed already.
        if (state.saveStage === 'running') state.saveStage = 'done';
      },
    )
    .addMatcher(isAnyOf(updateCalculationDetailsFail, saveCalculationDetailsFail), (state) => {
      state.saveStage = 'failed';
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
