import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Checkbox } from '@/components/inputs/Checkbox';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { getSeriesCode } from '@/features/analytics/rules/series';
import { getId } from '@/features/analytics/slice';
import type { AnalyticsSeries, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { useAsOfDate } from '../../useAsOfDate';
import { useChartSelection } from '../../useChartSelection';
import { getDetailFields } from '../fields';
import { DetailLine } from './DetailLine';

type AnalyticDetailsMetadataListProps = { template: Template; item: AnalyticsSeries };

/** The fields of a series, below the box that puts it on the chart. */
export function AnalyticDetailsMetadataList({ template, item }: AnalyticDetailsMetadataListProps) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const conversion = useSelector(selector.selectedConversion);
  const { asOfDate } = useAsOfDate({ ...template, key: item.hashKey });
  const { stored, toggle } = useChartSelection(template);
  const code = getSeriesCode(item, template.dataType);
  const isCharted = stored.includes(code);
  const label = t('analyticsTemplate.details.chartSymbol');

  return (
    <ScrollView>
      <PressArea
        {...testIdProps('chart-this-symbol', { checked: isCharted, accessibilityLabel: label })}
        accessibilityRole="checkbox"
        accessible
        onPress={() => toggle(code, () => NavigationService.getOverlayManager()?.hide())}
        style={styles.switch}
      >
        <Text accessible={false} brandColor="headText" style={styles.label}>
          {label}
        </Text>
        <Checkbox accessible={false} selection={isCharted ? 'selected' : 'unselected'} />
      </PressArea>
      {getDetailFields(item, template.dataType, asOfDate, conversion).map(([name, value]) => (
        <DetailLine key={name} label={name} value={value} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  switch: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 2 * metrics.gridStep,
  },
  label: { flex: 1, fontSize: 16 },
});
