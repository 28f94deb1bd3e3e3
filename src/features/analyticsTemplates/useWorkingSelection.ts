import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { setMenuAction } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import { AnalyticMenuAction, ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { analytics } from '@/services/analytics/analytics';

import { toggleCode } from './chartSelection';
import { useChartSelection } from './useChartSelection';

export type WorkingSelection = ReturnType<typeof useWorkingSelection>;

const trackPlotted = (symbol: string) =>
  void analytics.logEvent('symbol', {
    interaction_type: 'plot',
    symbol,
    location: 'analytics template',
    location_name: '',
    market_data_category: '',
    description: '',
    geography: '',
    commodity: '',
  });

/** The series that the user ticks for the chart, until the header says "Done" or "Cancel". */
export function useWorkingSelection(template: Template) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const menuAction = useSelector(selector.isMenuAction);
  const { stored, chart, refuse } = useChartSelection(template);
  const [ticks, setTicks] = useState<readonly string[]>();
  const isPicking = useSelector(selector.isHeaderShow) === false;
  const isEnding = menuAction === AnalyticMenuAction.update;
  if (ticks && !isPicking && !isEnding) setTicks(undefined);
  const selected = ticks ?? stored;

  const finish = useEffectEvent((isKept: boolean) => {
    if (isKept && !dequal(selected, stored)) {
      chart(selected);
      selected.forEach(trackPlotted);
    } else dispatch(setMenuAction({ ...template, isMenuAction: AnalyticMenuAction.initial }));
  });
  useEffect(() => {
    if (menuAction === AnalyticMenuAction.update) finish(true);
    if (menuAction === AnalyticMenuAction.cancel) finish(false);
  }, [menuAction]);

  const onCheckPress = (code: string) => {
    if (!code) return;
    const isSingle = template.dataType === ANALYTICS_DATA_TYPES.Doe;
    const next = isSingle ? [code] : toggleCode(selected, code, template.dataType);
    if (next) setTicks(next);
    else refuse();
  };

  return { selected, onCheckPress, resetToDefaults: (codes: readonly string[]) => setTicks(codes) };
}
