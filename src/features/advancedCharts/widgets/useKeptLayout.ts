import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { chartingApi } from '@/features/charts/service';
import type { WidgetData } from '@/features/workspace/types';

import { widgetLayoutShape } from '../pageEvents';
import type { WidgetLayout } from '../pageTypes';

/**
 * The layout with which a widget opens. If only its name was saved, it is loaded first; until then
 * there is nothing to show.
 */
export function useKeptLayout(widgetTabData: WidgetData): WidgetLayout | undefined {
  const [kept] = useState<WidgetLayout>(() => widgetLayoutShape.read(widgetTabData) ?? {});
  const { layoutName, layoutId, layout } = kept;
  const { data: found, isLoading } = useQuery({
    queryKey: ['chartLayoutsByName', layoutName],
    queryFn: () => chartingApi.getSavedChartByNameAll(false, layoutName),
    enabled: Boolean(layoutName) && !layoutId && !layout,
    gcTime: 0,
    staleTime: Infinity,
    retry: false,
  });

  if (isLoading) return undefined;
  return found?.[0] ? { ...kept, layoutId: found[0].id } : kept;
}
