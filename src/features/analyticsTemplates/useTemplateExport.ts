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

/** Handles the header's command to export a file, on either tab. Without values nothing happens. */
export function useTemplateExport(template: Template) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const { onDownloadAnalyticsCsv } = useAnalyticsCsvDownload();
  const frequency = useSelector(selector.frequency);
  const isOnData = useSelector(selector.isActiveTab) === ANALYTICS_TEMPLATE_TABS.AnalyticsData;
  const isAsked = useSelector(selector.isMenuAction) === AnalyticMenuAction.download;
  // During a load, the current values still belong to the old filters.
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
