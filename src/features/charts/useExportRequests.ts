import { type RefObject, useEffect } from 'react';
import { useSelector } from 'react-redux';

import type { LocalPageHandle } from '@/platform/pages/LocalPage';

import type { ChartingFunctions } from './chartingPageTypes';
import { getExportingChart } from './selectors';

/** Lets the page export its figures each time that they are asked of this chart. */
export function useExportRequests(
  page: RefObject<LocalPageHandle<ChartingFunctions> | null>,
  chartId: string,
  isReady: boolean,
) {
  const mustExport = useSelector(getExportingChart) === chartId && isReady;
  useEffect(() => {
    if (mustExport) page.current?.call('startExporting', true);
  }, [mustExport, page]);
}
