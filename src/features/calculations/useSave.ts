import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { saveCalculationDetails } from '@/features/charts/actions';
import type { CalculationDraft } from '@/features/charts/types';
import { NavigationService } from '@/hub/NavigationService';
import type { Calculation } from '@/records/series/types';

import { getSaveStage } from './selectors';
import { updateCalculationDetails } from './slice';

/** Saves what a sheet holds. The sheet stays open with it until the service has taken all. */
export function useSave() {
  const dispatch = useDispatch();
  const stage = useSelector(getSaveStage);
  const [isSent, setIsSent] = useState(false);
  const isSaving = isSent && stage === 'running';

  const end = useEffectEvent(() => {
    // Not dismissed, as that would also remove the notice that it is saved.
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
