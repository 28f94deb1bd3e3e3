import { useQuery } from '@tanstack/react-query';

import { chartingApi } from '@/features/charts/service';
import type { WidgetData } from '@/features/workspace/types';

import { widgetLayoutShape } from '../pageEvents';
import type { WidgetLayout } from '../pageTypes';

type KeptLayout = {
  /** Absent until it has been loaded. */
  kept?: WidgetLayout;
  /** Given after a failure. */
  onRetry?: () => void;
};

/**
 * The layout that a widget keeps now, since another device may change it while it is open. If only
 * its name was saved, it is loaded first: with another chart in its place, the next change would be
 * saved over it.
 */
export function useKeptLayout(widgetTabData: WidgetData): KeptLayout {
  const kept = widgetLayoutShape.read(widgetTabData) ?? {};
  const { layoutName, layoutId, layout } = kept;
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ['chartLayoutsByName', layoutName],
    queryFn: () => chartingApi.getSavedChartByNameAll(false, layoutName),
    enabled: Boolean(layoutName) && !layoutId && !layout,
    gcTime: 0,
    staleTime: Infinity,
  });

  if (isLoading) return {};
  if (isError) return { onRetry: () => void refetch() };
  return { kept: data?.[0] ? { ...kept, layoutId: data[0].id } : kept };
}
