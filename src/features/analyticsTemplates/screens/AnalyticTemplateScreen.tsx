import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { KeptView } from '@/components/screen/KeptView';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { fetchAnalyticsFilter } from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { BelowHeader, getCover } from '@/features/news/components/BelowHeader';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useAppColors } from '@/hooks/useAppColors';
import { ANALYTICS_TEMPLATE_TABS } from '@/hub/names';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { metrics } from '@/theme/metrics';

import { AnalyticTemplateChart } from '../charts/components/AnalyticTemplateChart';
import { AnalyticTemplateDoeChart } from '../charts/components/AnalyticTemplateDoeChart';
import { AnalyticTemplateTradeFlowChart } from '../charts/components/AnalyticTemplateTradeFlowChart';
import { BUTTON_HEIGHT } from '../components/AnalyticTemplateButtonTabs';
import { AnalyticTemplateFunBox } from '../components/AnalyticTemplateFunBox';
import { DataChartSwitch } from '../components/DataChartSwitch';
import { useTemplateExport } from '../useTemplateExport';
import { getViews, hasViews, setView } from '../views';
import { AnalyticTemplateGrid } from './AnalyticTemplateGrid';
import { VIEW_PICKER_HEIGHT, ViewPicker } from './ViewPicker';

type AnalyticTemplateScreenProps = {
  template: Template;
  /** The tab shows a function of the data. */
  isFunAvail: boolean;
};

const step = metrics.gridStep;
const SWITCH_HEIGHT = BUTTON_HEIGHT + step;

/** Starts the load, in the first view. */
function useOpening({ sector, dataType }: Template) {
  const dispatch = useDispatch();
  useEffect(() => {
    const view = getViews(dataType).at(0);
    if (view) dispatch(setView({ sector, dataType }, view.name));
    dispatch(fetchAnalyticsFilter({ sector, dataType }));
  }, [dispatch, sector, dataType]);
}

function Chart({ template }: { template: Template }) {
  if (template.dataType === ANALYTICS_DATA_TYPES.Doe)
    return <AnalyticTemplateDoeChart template={template} />;
  return hasViews(template.dataType) ? (
    <AnalyticTemplateTradeFlowChart template={template} />
  ) : (
    <AnalyticTemplateChart template={template} />
  );
}

/** A template as rows or as a chart, below the bar that switches between them. */
function TemplateScreen({ template, isFunAvail }: AnalyticTemplateScreenProps) {
  const colors = useAppColors();
  const { isPortrait } = useOrientationContext();
  const [, isWithinReach] = useAccessibility();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isHeaderShow = useSelector(selector.isHeaderShow);
  const isChart = useSelector(selector.isActiveTab) === ANALYTICS_TEMPLATE_TABS.AnalyticsChart;
  const barsHeight = useHeaderHeight();
  const joinedHeight = useHeaderHeight({ joinsBars: true });
  useOpening(template);
  useTemplateExport(template);
  useEffect(resetHeaderAnimation, [isChart]);

  const withViews = hasViews(template.dataType);
  const barHeight = SWITCH_HEIGHT + (withViews ? VIEW_PICKER_HEIGHT : 0);
  const top = barsHeight + (isPortrait ? barHeight : 0);

  return (
    <View
      {...accessibilityProps({
        importantForAccessibility: isWithinReach ? 'auto' : 'no-hide-descendants',
      })}
      style={styles.fill}
    >
      {isHeaderShow && (isPortrait || !isChart) && (
        <BelowHeader>
          <View style={[getCover(colors), !isPortrait && styles.beside]}>
            {withViews && <ViewPicker template={template} />}
            <View style={styles.switchRow}>
              {isFunAvail && <AnalyticTemplateFunBox />}
              <DataChartSwitch style={styles.fill} template={template} />
            </View>
          </View>
        </BelowHeader>
      )}
      <KeptView isShown={isChart}>
        <View
          style={[
            styles.fill,
            { marginTop: isPortrait ? top : joinedHeight, backgroundColor: colors.panel },
          ]}
        >
          <Chart template={template} />
        </View>
      </KeptView>
      <KeptView isShown={!isChart}>
        <AnalyticTemplateGrid template={template} top={top + (isPortrait ? 0 : 1.5 * step)} />
      </KeptView>
    </View>
  );
}

export const AnalyticTemplateScreen = SafeAreaViewHOC(TemplateScreen);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  beside: { alignSelf: 'flex-end', width: '50%' },
  switchRow: {
    flexDirection: 'row',
    gap: step,
    height: SWITCH_HEIGHT,
    paddingVertical: step / 2,
    paddingHorizontal: 2 * step,
  },
});
