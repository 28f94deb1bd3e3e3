import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { setIsActiveTab } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { ANALYTICS_TEMPLATE_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { analytics } from '@/services/analytics/analytics';

import { AnalyticTemplateButtonTabs } from './AnalyticTemplateButtonTabs';

type DataChartSwitchProps = {
  template: Template;
  /** Stands in the header, where its use is not reported. */
  isInHeader?: boolean;
  style?: StyleProp<ViewStyle>;
};

const { AnalyticsData, AnalyticsChart } = ANALYTICS_TEMPLATE_TABS;

/** Switches a template between its rows and its chart. */
export function DataChartSwitch({ template, isInHeader = false, style }: DataChartSwitchProps) {
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const activeTab = useSelector(selector.isActiveTab);

  const show = (isActiveTab: typeof AnalyticsData | typeof AnalyticsChart, event: string) => {
    dispatch(setIsActiveTab({ ...template, isActiveTab }));
    if (!isInHeader) void analytics.logEvent(event, { location: 'analytics template' });
  };

  return (
    <AnalyticTemplateButtonTabs
      handleLeftPress={() => show(AnalyticsData, 'open_data')}
      handleRightPress={() => show(AnalyticsChart, 'open_chart')}
      isAnalyticTemplateMenu={isInHeader}
      leftActiveTab={activeTab === AnalyticsData}
      leftText={t('analyticsTemplate.tabLabels.Data')}
      rightActiveTab={activeTab === AnalyticsChart}
      rightText={t('analyticsTemplate.tabLabels.Chart')}
      style={style}
    />
  );
}
