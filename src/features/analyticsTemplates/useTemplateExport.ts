import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { getId } from '@/features/analytics/slice';
import { AnalyticMenuAction, FILTER_VARIABLES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsCsvDownload } from '@/features/analytics/useAnalyticsCsvDownload';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { ANALYTICS_TEMPLATE_TABS } from '@/hub/names';
import { trackAnalyticsUsage } from '@/services/usage/downloadEvents';

/** Carries out the header's request for a file, on either tab. Without values the request is dropped. */
export function useTemplateExport(template: Template) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const { onDownloadAnalyticsCsv } = useAnalyticsCsvDownload();
  const frequency = useSelector(selector.frequency);
  const isOnData = useSelector(selector.isActiveTab) === ANALYTICS_TEMPLATE_TABS.AnalyticsData;
  const isAsked = useSelector(selector.isMenuAction) === AnalyticMenuAction.download;
  // During a load the values that are held are those of the filters before.
  const isLoading = useSelector(selector.isLoading);

  const download = useEffectEvent(async () => {
    const hasFile = await onDownloadAnalyticsCsv(template);
    if (!hasFile || !isOnData) return;
    void trackAnalyticsUsage(AppConstants.FILE_DOWNLOAD, {
      location: 'Tavrin Analytics and Research',
      location_name: frequency || FILTER_VARIABLES.SHORT_TERM,
      commodity: template.sector,
    });
  });
  useEffect(() => {
    if (isAsked && !isLoading) void download();
  }, [isAsked, isLoading]);
}
