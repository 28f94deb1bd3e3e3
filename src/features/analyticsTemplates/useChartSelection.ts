import { useDispatch, useSelector } from 'react-redux';

import { setIsActiveTab, setSelectedSymbols } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useAnalyticTemplate } from '@/features/analytics/useAnalyticTemplate';
import { ANALYTICS_TEMPLATE_TABS } from '@/hub/names';

import { toggleCode } from './chartSelection';

const none: readonly string[] = [];

/** The series on a template's chart, and the functions that change them. */
export function useChartSelection(template: Template) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const stored = useSelector(selector.selectedSymbols) ?? none;
  const { showSuccessNotification, showErrorNotification } = useAnalyticTemplate();

  const refuse = () => showErrorNotification('analyticsTemplate.notification.selectOne');

  /** Stores the series, and shows a notice with a link to the chart. */
  const chart = (selectedSymbols: readonly string[], beforeView?: () => void) => {
    dispatch(setSelectedSymbols({ ...template, selectedSymbols }));
    const view = () => {
      beforeView?.();
      dispatch(
        setIsActiveTab({ ...template, isActiveTab: ANALYTICS_TEMPLATE_TABS.AnalyticsChart }),
      );
    };
    showSuccessNotification(
      view,
      'analyticsTemplate.notification.chartUpdated',
      'analyticsTemplate.notification.view',
    );
  };

  const toggle = (code: string, beforeView?: () => void) => {
    if (!code) return;
    const next = toggleCode(stored, code, template.dataType);
    if (next) chart(next, beforeView);
    else refuse();
  };

  return { stored, chart, toggle, refuse };
}
