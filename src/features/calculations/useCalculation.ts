import { useSelector } from 'react-redux';
import { createSelector } from 'reselect';

import { getCalculationLocalData } from '@/features/charts/selectors';
import { getActiveWidgetInfo, type WorkspaceRoot } from '@/features/workspace/selectors';

const getCalculations = createSelector(
  [getCalculationLocalData, (state: WorkspaceRoot) => getActiveWidgetInfo(state).widgetId],
  (all, id) => ({
    calculationData: id ? all.filter(({ widgetId }) => widgetId === id) : all,
    isOfWidget: Boolean(id),
  }),
);

/** The calculations that are plotted and not saved yet; in an open widget only its own. */
export const useCalculation = () => useSelector(getCalculations);
