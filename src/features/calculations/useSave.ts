import { useDispatch } from 'react-redux';

import { saveCalculationDetails } from '@/features/charts/actions';
import type { CalculationDraft } from '@/features/charts/types';
import { useSaveStage } from '@/hooks/useSaveStage';
import { NavigationService } from '@/hub/NavigationService';
import type { Calculation } from '@/records/series/types';
import { noteForm } from '@/store/untilKept';

import { updateCalculationDetails } from './slice';

/** Saves the values of a sheet, which stays open until the service has accepted all of them. */
export function useSave(values?: unknown) {
  const dispatch = useDispatch();
  const { stage, isSaving, begin } = useSaveStage(() => {
    // Hidden instead of dismissed, because dismissing it would also remove the notice about the
    // save.
    NavigationService.getOverlayManager()?.hide();
  }, values);

  return {
    isSaving,
    saveNew(data: readonly CalculationDraft[]) {
      noteForm(data);
      dispatch(saveCalculationDetails({ data, isRepeated: stage === 'failed', onEnd: begin() }));
    },
    saveChanged(data: Calculation, opened: Calculation) {
      dispatch(updateCalculationDetails({ data, opened, onEnd: begin() }));
    },
  };
}
