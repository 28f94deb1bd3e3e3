import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon } from '@/components/pictures/Icon';
import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { formatAsOfDate } from '@/features/analytics/rules/formats';
import { getFlatPriceName, getSeriesCode, isSeries } from '@/features/analytics/rules/series';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { AnalyticTemplateSelectionMenu } from '../menus/AnalyticTemplateSelectionMenu';
import { asSeries, getRowId, isNetImports, type TemplateRow } from '../rows';
import { describeSeries, getRowTitle, joinFields } from '../rowTexts';
import { useAsOfDate } from '../useAsOfDate';
import { useChartSelection } from '../useChartSelection';
import { useFlowNote } from '../useFlowNote';
import { hasViews } from '../views';

type AnalyticTemplateDataItemProps = Template & {
  item: TemplateRow;
  /** The row stands in a list of boxes: it has no actions of its own. */
  isChartMode?: boolean;
};

const ACTIONS = 'actions button';

function useSecondLine(item: TemplateRow, template: Template) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const conversion = useSelector(selector.selectedConversion);
  const { asOfDate } = useAsOfDate({ ...template, key: getRowId(item) });
  const flows = useFlowNote(template);
  if (isNetImports(item)) return joinFields([flows, formatAsOfDate(item.asOfDate)]);
  return isSeries(item)
    ? joinFields([describeSeries(item, template.dataType, conversion), asOfDate])
    : '';
}

/** One row of a template. */
export function AnalyticTemplateDataItem({
  item,
  sector,
  dataType,
  isChartMode = false,
}: AnalyticTemplateDataItemProps) {
  const template = { sector, dataType };
  const colors = useAppColors();
  const { stored, toggle } = useChartSelection(template);
  const title = getRowTitle(item, dataType);
  const secondLine = useSecondLine(item, template);
  const series = hasViews(dataType) ? undefined : asSeries(item);

  const openDetails = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.AnalyticTemplateDetails,
      params: { ...template, initialItemId: getRowId(item) },
    });

  const openMenu = () => {
    if (!series) return;
    const symbolCode = getSeriesCode(series, dataType);
    showContextMenu(AnalyticTemplateSelectionMenu, {
      actionItems: ['view', stored.includes(symbolCode) ? 'removeFromChart' : 'addToChart'],
      title: getFlatPriceName(series, dataType) ?? '',
      symbolCode,
      onAddToChartPress: toggle,
      onRemoveFromChartPress: toggle,
      onViewItemPress: openDetails,
    });
  };

  const texts = (
    <View style={styles.texts}>
      <Text numberOfLines={1} testId="analytics-item-title" type="header">
        {title}
      </Text>
      {secondLine !== '' && (
        <Text brandColor="fadeText" testId={series?.currency}>
          {secondLine}
        </Text>
      )}
    </View>
  );

  if (isChartMode) return <PanelView style={styles.panel}>{texts}</PanelView>;

  return (
    <PanelView
      accessible
      accessibilityActions={
        isIOS && series ? [{ name: 'activate' }, { name: ACTIONS, label: ACTIONS }] : undefined
      }
      onAccessibilityAction={({ nativeEvent }) =>
        nativeEvent.actionName === ACTIONS ? openMenu() : openDetails()
      }
      onPress={openDetails}
      style={styles.panel}
      testId="analytic-template-data-item"
    >
      {texts}
      {series ? (
        <Icon
          accessibilityLabel={isIOS ? '' : 'actions'}
          // Countries and the like come once for each product.
          accessibilityValue={{ text: joinFields([title, secondLine]) }}
          color={colors.label}
          containerStyle={styles.icon}
          name="Tavrin/context_fill_icon"
          onPress={openMenu}
          size={20}
          testId="analytics-template-context-menu-button"
        />
      ) : (
        <View style={styles.icon}>
          <Icon
            color={colors.fadeText}
            importantForAccessibility="no"
            name="Tavrin/arrow"
            size={20}
            testId="analytics-template-item-button"
          />
        </View>
      )}
    </PanelView>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'center', minHeight: 56, marginBottom: step },
  texts: {
    flex: 1,
    gap: 2,
    paddingVertical: 1.5 * step,
    paddingLeft: 2 * step,
    paddingRight: step,
  },
  icon: { padding: 2 * step, paddingLeft: step },
});
