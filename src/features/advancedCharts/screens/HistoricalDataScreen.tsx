import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { showChart } from '@/features/charts/actions';
import { HistoricalDataGrid } from '@/features/charts/components/HistoricalDataGrid';
import type { MAIN_ROUTES } from '@/hub/names';

type HistoricalDataParams = { customMargin?: boolean };

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.HistoricalData_AdvanceCharting]: HistoricalDataParams | undefined;
    [MAIN_ROUTES.HistoricalData_ForwardCurve]: HistoricalDataParams | undefined;
  }
}

/** The grid above its chart. */
export function HistoricalDataScreen({ route }: { route: { params?: HistoricalDataParams } }) {
  const dispatch = useDispatch();

  // After a swipe back the grid would still count as shown, and its old rows would be exported.
  useEffect(() => () => void dispatch(showChart()), [dispatch]);

  return <HistoricalDataGrid route={route} />;
}
