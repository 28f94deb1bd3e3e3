import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { AppConstants } from '@/constants/appConstants';
import { AGGREGATION } from '@/features/analytics/dataSetRules';
import { findItem } from '@/features/analytics/filterItems';
import { searchFilterType } from '@/features/charts/calculationKinds';
import { chartObservableMap } from '@/features/charts/chartTopics';
import { reportFailure, showMessage } from '@/features/charts/pageNotices';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { useIsOpen } from '@/hooks/useIsOpen';
import { CHART_FILTER, CHART_FILTER_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import type { SeriesRow } from '@/records/series/types';
import { NA } from '@/services/usage/eventParts';

import { getSymbolKey, type SeriesSearch } from '../../search/seriesSearch';
import { useChartSearch } from '../../search/useChartSearch';
import { ChartFilterSymbolList } from './ChartFilterSymbolList';
import type { SearchNavigation } from './searchParams';
import { styles } from './styles';

type ChartFilterSymbolProps = SeriesSearch & { filterName?: string; navigation: SearchNavigation };

const CURVE_LIMIT = AppConstants.FC_MAX_SYMBOL_SELECTION_LIMIT;

const showLimit = () => showMessage(t('advancedChart.maxSelectionLimit', { limit: CURVE_LIMIT }));

/** Sends the keys to both kinds of chart; the one on the screen takes them. */
function publish(keys: readonly string[], isSearch: boolean) {
  const { AdChart, FcChart } = chartObservableMap;
  const [first, ...rest] = keys;
  if (isSearch && first) Observable.notify([AdChart.anchorSymbol, FcChart.anchorSymbol], first);
  Observable.notify([AdChart.compareSymbol, FcChart.compareSymbol], isSearch ? rest : keys);
  NavigationService.getOverlayManager()?.hide();
}

/** The series that fit the filters, of which the ticked ones go to the chart. */
export function ChartFilterSymbol({
  facetList,
  customColsFacetFields,
  chartType,
  activeTab,
  filterName,
  navigation,
}: ChartFilterSymbolProps) {
  const {
    searchResultData: rows,
    searchMetaData: { count },
    isSearchLoading,
    searchError,
    fetchSearchData,
    retrySearch,
  } = useChartSearch({ facetList, customColsFacetFields, chartType, activeTab });
  const [selectedData, setSelectedData] = useState<readonly SeriesRow[]>([]);
  const [isAsking, setIsAsking] = useState(false);
  const isOpen = useIsOpen();
  const isSetAside = useIsSetAside();
  const [aggregated, setAggregated] = useState<readonly string[]>();
  const isLimited = chartType === 'fcChart';

  useEffect(() => {
    if (isLimited) showLimit();
  }, [isLimited]);

  const isSearch = filterName === searchFilterType.search;
  useEffect(() => {
    // While the sheet is set aside, another chart may be on the screen.
    if (aggregated && !isSetAside) publish(aggregated, isSearch);
  }, [aggregated, isSearch, isSetAside]);

  if (rows.length === 0) {
    if (isSearchLoading) return <Loader style={styles.fill} />;
    if (searchError) return <Error error={searchError} onRetry={retrySearch} />;
    return <Empty message={t('advancedChart.searchNoData')} />;
  }

  const sector = facetList[0]?.values[0] ?? NA;
  const dataType = facetList[1]?.values[0] ?? NA;
  const aggregation = findItem(facetList, AGGREGATION)?.values ?? [];
  const symbols = selectedData.map(({ key }) => key);

  const toggle = (row: SeriesRow) => {
    if (symbols.includes(row.key))
      setSelectedData(selectedData.filter(({ key }) => key !== row.key));
    else if (isLimited && symbols.length >= CURVE_LIMIT) showLimit();
    else setSelectedData([...selectedData, row]);
  };

  const applyAggregated = async () => {
    setIsAsking(true);
    const answer = await getSymbolKey({ selectedData, sector, dataType, aggregation }).catch(
      () => undefined,
    );
    if (!isOpen.current) return;
    setIsAsking(false);
    if (answer?.Status === 'Success')
      setAggregated(answer.ConfigKeys.map(({ ShortKey }) => ShortKey));
    else reportFailure();
  };

  const apply = () =>
    aggregation.length > 0 ? void applyAggregated() : publish(symbols, isSearch);

  const addCalculation = () =>
    navigation.navigate(CHART_FILTER.CalculationOnChart, {
      symbols,
      sector,
      dataType,
      OperandsType: activeTab === CHART_FILTER_TABS.Prices ? 'Assessment' : activeTab,
    });

  const isApplyDisabled = symbols.length === 0 || isAsking;
  return (
    <View style={styles.fill}>
      <TextSeparator label={t('common.resultCount', { count })} testId="symbol-list-header" />
      <ChartFilterSymbolList
        chartType={chartType}
        data={rows}
        error={searchError}
        hasMore={rows.length < count}
        isLoading={isSearchLoading}
        onLoad={fetchSearchData}
        onToggle={toggle}
        selectedData={selectedData}
      />
      {chartType === 'advChart' ? (
        <FilterBottomButton
          showMultipleBtn
          btn1Disabled={symbols.length < 2 || aggregation.length > 0}
          btn1Press={addCalculation}
          btn1Text={t('filtersCommon.addCalculation')}
          btn2Disabled={isApplyDisabled}
          btn2Press={apply}
          btn2Text={t('filtersCommon.apply')}
        />
      ) : (
        <FilterBottomButton
          disabled={isApplyDisabled}
          onPress={apply}
          title={t('filtersCommon.done')}
        />
      )}
    </View>
  );
}
