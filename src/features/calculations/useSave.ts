import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { saveCalculationDetails } from '@/features/charts/actions';
import type { CalculationDraft } from '@/features/charts/types';
import { NavigationService } from '@/hub/NavigationService';
import type { Calculation } from '@/records/series/types';

import { getSaveStage } from './selectors';
import { updateCalculationDetails } from './slice';

/** Saves the values of a sheet, which stays open until the service has accepted all of them. */
export function useSave() {
  const dispatch = useDispatch();
  const stage = useSelector(getSaveStage);
  const [isSent, setIsSent] = useState(false);
  const isSaving = isSent && stage === 'running';

  const end = useEffectEvent(() => {
    // Hidden instead of dismissed, because dismissing it would also remove the notice about the
    // save.
    if (stage === 'done') NavigationService.getOverlayManager()?.hide();
  });
  useEffect(() => {
    if (isSent && !isSaving) end();
  }, [isSent, isSaving]);

  return {
    isSaving,
    saveNew(data: readonly CalculationDraft[]) {
      dispatch(saveCalculationDetails({ data, isRepeated: isSent }));
      setIsSent(true);
    },
    saveChanged(data: Calculation) {
      dispatch(updateCalculationDetails({ data }));
      setIsSent(true);
    },
  };
}
