import { type RefObject, useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';

import { getPlace } from '@/hub/place';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';

import type { ChartingFunctions } from './chartingPageTypes';
import { type ChartRoot, getExportFor, getExportingChart } from './selectors';
import type { ExportRequests } from './types';

/**
 * Lets the page export its figures when they are asked of this chart. Returns a function that adds
 * to the page's answer all that was asked for by then: a chart that loads can be asked twice.
 */
export function useExportRequests(
  page: RefObject<LocalPageHandle<ChartingFunctions> | null>,
  chartId: string,
  isReady: boolean,
) {
  const exportFor = useSelector((state: ChartRoot) =>
    getExportingChart(state) === chartId ? getExportFor(state) : undefined,
  );
  // When the answer comes, another chart may have taken over what the store knows of exports.
  const requests = useRef<ExportRequests>({});
  useEffect(() => {
    if (exportFor) requests.current = { ...requests.current, [exportFor]: getPlace() };
  }, [exportFor]);

  const mustExport = exportFor !== undefined && isReady;
  useEffect(() => {
    if (mustExport) page.current?.call('startExporting', true);
  }, [mustExport, page]);

  return <Event extends { type: string }>(event: Event): Event => {
    if (event.type !== 'onExportCSV' && event.type !== 'onExportFailed') return event;
    const answered = requests.current;
    requests.current = {};
    return { ...event, requests: answered };
  };
}
