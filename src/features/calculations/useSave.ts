import { useDispatch } from 'react-redux';

import { saveCalculationDetails } from '@/features/charts/actions';
import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import type { CalculationDraft, CalculationRequest } from '@/features/charts/types';
import { useSaveStage } from '@/hooks/useSaveStage';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import type { Calculation } from '@/records/series/types';
import { noteForm } from '@/store/untilKept';

import { updateCalculationDetails } from './slice';

/** Saves or plots the values of a sheet, which stays open with them until that is done. */
export function useSave(values?: unknown) {
  const dispatch = useDispatch();
  const { stage, isSaving, begin } = useSaveStage(() => {
    // Hidden instead of dismissed, because dismissing it would also remove the notice about the
    // save.
    NavigationService.getOverlayManager()?.hide();
  }, values);

  return {
    isSaving,
    plot(request: CalculationRequest) {
      const onEnd = begin();
      let isTaken = false;
      const take = () => {
        isTaken = true;
      };
      Observable.notify(chartCalcObservableMap.AdChart.ApplyCalc, { request, onEnd, take });
      if (isTaken) return;
      // The chart that would say so has gone.
      const message = t('calculation.errorPlotCalculation');
      NavigationService.getNotificationManager()?.show({ message });
      onEnd(false);
    },
    saveNew(data: readonly CalculationDraft[]) {
      noteForm(data);
      dispatch(saveCalculationDetails({ data, isRepeated: stage === 'failed', onEnd: begin() }));
    },
    saveChanged(data: Calculation, opened: Calculation) {
      dispatch(updateCalculationDetails({ data, opened, onEnd: begin() }));
    },
  };
}
