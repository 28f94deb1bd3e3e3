import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { LoadType } from '@/constants/contentEnums';
import { AdvancedChartContainer } from '@/features/advancedCharts/components/AdvancedChartContainer';
import type { ChartPageEvent } from '@/features/advancedCharts/pageTypes';
import { useChartTabWork } from '@/features/charts/useChartWork';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useInFront } from '@/hooks/useInFront';
import { t } from '@/i18n/t';

import { fetchPrices, resetSelectedSymbol } from '../actions';
import { GridSelectDropDown } from '../components/GridSelectDropDown';
import type { TopicTabProps } from '../components/topicParams';
import { useChangeTopicPageGrid } from '../useChangeTopicPageGrid';
import { useTopicPageSelector } from '../useTopicPageSelector';

/** The symbols that are chosen for the current grid, on a chart. */
function Chart({ route: { params } }: TopicTabProps) {
  const { id, serviceline, commodity } = params;
  const dispatch = useDispatch();
  const { isPortrait } = useOrientationContext();
  const paddingTop = useHeaderHeight({ joinsBars: true });
  const { selector, gridId } = useTopicPageSelector(id);
  const { handleChangeGrid, isLoading } = useChangeTopicPageGrid({
    id,
    gridId,
    serviceline,
    commodity,
  });
  const { data, error, loadType } = useSelector(selector.getPrices);
  const loadPrices = () => dispatch(fetchPrices({ serviceline, commodity, gridId }));
  // Whoever comes to a first load that fails gets one of his own.
  useInFront(() => {
    if (!data && loadType === LoadType.Load) loadPrices();
  });
  const symbols = useSelector(selector.getAdvancedChartSymbolsInfo);

  const followWork = useChartTabWork();
  const handleEvent = (event: ChartPageEvent) => {
    followWork(event);
    if (event.type !== 'onRemoveSymbol') return;
    const [symbol = ''] = event.symbol.split('::', 1);
    dispatch(resetSelectedSymbol({ id, gridId, symbol }));
  };

  const renderContent = () => {
    if (error && !data) {
      return <Error error={error} onRetry={loadPrices} />;
    }
    if (data?.length === 0) {
      return (
        <Empty
          message={t('topicPage.prices.emptyMessage')}
          title={t('topicPage.prices.emptyTitle')}
        />
      );
    }
    return (
      <AdvancedChartContainer
        key={`${id} ${gridId}`}
        commodity={commodity}
        compareSymbols={symbols?.compareSymbols}
        followsSymbols
        isLoading={isLoading || !symbols}
        onEvent={handleEvent}
        showBottomPadding={false}
        symbol={symbols?.anchorSymbol}
      />
    );
  };

  return (
    <View style={[styles.fill, { paddingTop }]}>
      {isPortrait && <GridSelectDropDown handleChangeGrid={handleChangeGrid} id={id} />}
      {renderContent()}
    </View>
  );
}

export const TopicPageChart = SafeAreaViewHOC(Chart);

const styles = StyleSheet.create({ fill: { flex: 1 } });
