/*
 * Draws the prices of the grid chosen on a topic page in one of three layouts: a table, a
 * scrolling list of rows or tiles, or a picker of symbols for the chart. Device, orientation and
 * the stored display option select the layout. Rows and columns come from the page's selectors;
 * the list gets them already filtered, while the table gets all rows together with the filter
 * model. Each load goes through the function from usePriceLoads, loud when the user asks for it
 * and quiet when the foreground refresher does. The grid id keys both table and list, so another
 * grid starts with fresh components.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { ScreenModeSwitcher } from '@/components/buttons/ScreenModeSwitcher';
import { Error } from '@/components/feedback/Error';
import { GridInfo } from '@/components/grid/GridInfo';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useReadRow } from '@/components/lists/useReadRow';
import { KeptView } from '@/components/screen/KeptView';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import { useCreateAlertEnvironment } from '@/features/alerts/useCreateAlertEnvironment';
import { BelowHeader, getCover } from '@/features/news/components/BelowHeader';
import { SymbolsGrid } from '@/features/watchlistArea/components/grid/SymbolsGrid';
import { PriceForegroundRefresher } from '@/features/watchlistArea/components/PriceForegroundRefresher';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useAppColors } from '@/hooks/useAppColors';
import { useColumnsNumber } from '@/hooks/useColumnsNumber';
import { useIsAround } from '@/hooks/useIsAround';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import { GridSelectDropDown } from '../components/GridSelectDropDown';
import { SelectChartItems } from '../components/SelectChartItems';
import { TopicPageBenchMarks } from '../components/TopicPageBenchMarks';
import {
  addToWatchlistParams,
  TopicPageSymbolItemContainer,
} from '../components/TopicPageSymbolItemContainer';
import type { TopicTabProps } from '../components/topicParams';
import { getDisplayOption } from '../menus/TopicPageMenuActions';
import { ChartSelectorState } from '../types';
import { useChangeTopicPageGrid } from '../useChangeTopicPageGrid';
import { useTopicPageChartSelection } from '../useTopicPageChartSelection';
import { useTopicPageGridFilter } from '../useTopicPageGridFilter';
import { useTopicPageSelector } from '../useTopicPageSelector';
import { useTradeAndFlowDate } from '../useTradeAndFlowDate';
import { usePriceLoads } from './usePriceLoads';

const step = metrics.gridStep;
/**
 * One shared empty array, so that `rows` keeps the same reference from render to render while
 * there is no data. A literal `[]` would be a new array each time and would look like a change to
 * hooks that compare by reference.
 */
const noRows: readonly PriceSymbol[] = [];

/**
 * The prices of the page's current grid: as rows, tiles or a table, or to be picked for the chart.
 */
export function TopicPagePrices({ route: { params } }: TopicTabProps) {
  const { id, serviceline, commodity } = params;
  const dispatch = useDispatch();
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
  const isAround = useIsAround();

  const { selector, gridId } = useTopicPageSelector(id);
  // The selector falls back to a shared default entry when the store has none for this grid, so
  // the destructuring also works before a grid is chosen.
  const { data, loadType, error } = useSelector(selector.getPrices);
  const columns = useSelector(selector.getColumns);
  const { showChart } = useSelector(selector.getPageInfo);
  const { header, footer } = useSelector(selector.getGridDescription);
  const hasKeyPrices = useSelector(selector.hasKeyPrices);
  const keySymbols = useSelector(selector.getKeySymbols);
  // With `||` any falsy stored option becomes 'default', not just a missing one.
  const displayOption = useSelector(getDisplayOption) || 'default';
  // `rows` hides the difference between prices that are not loaded and a grid that is loaded but
  // empty. Where that matters, for the error, the loader and the filter button, the code below
  // asks `data` instead.
  const rows = data ?? noRows;

  const page = { id, serviceline, commodity };
  // Has to run before usePriceLoads, which takes both the flag and `loadDates`. With the flag set,
  // a quiet reload asks for the dates first and leaves the rows to follow them.
  const { isTradeAndFlowDateExist, tradeAndFlowDate, loadDates } = useTradeAndFlowDate({
    ...page,
    header,
  });
  // While a switch is under way the list shows no rows and a loader; the table does not look at
  // this flag.
  const { handleChangeGrid, isLoading: isSwitching } = useChangeTopicPageGrid({ ...page, gridId });
  const loadPrices = usePriceLoads(params, isTradeAndFlowDateExist, loadDates);
  // Takes no argument, so a value handed over by a caller, such as the load type from a list's
  // `onLoad`, cannot end up as the quiet flag of `loadPrices`.
  const reload = () => loadPrices(false);
  // Works on the unfiltered rows. The list and the alerts read `filteredData`; the table is given
  // `filterModel` and reports changes back through `setFilterModel`.
  const filter = useTopicPageGridFilter(gridId, rows, columns);
  const chartState = useTopicPageChartSelection(id);
  useCreateAlertEnvironment({ data: filter.filteredData, loader: reload });

  const isPicking = chartState.chartSelectorState !== ChartSelectorState.off;
  const isFlatPhone = !isTablet && !isPortrait;
  // A tablet follows the stored option in both orientations, a phone only its orientation. A phone
  // in landscape shows the table even if the option says 'tile', and a tablet in landscape with
  // 'tile' shows the list.
  const isGrid = isTablet ? displayOption === 'table' : isFlatPhone;
  // The stored option can also be 'table' or 'tile' on a phone, which has no switcher to change
  // it, so phones are held to 'default' here.
  const viewMode = isTablet ? displayOption : 'default';
  const { columnsNumber } = useColumnsNumber(viewMode);

  // While symbols are picked the tab bar is not counted, in step with `hasTabBar={!isPicking}` in
  // TopicPageTabs. If the two disagreed, the content would start too high or too low.
  const barsHeight = useHeaderHeight({ withTabBar: !isPicking, joinsBars: isPicking });
  // Stays 0 until the block has been laid out once; the measured height then causes a second
  // render with the right padding.
  const [blockHeight, setBlockHeight] = useState(0);
  const followScroll = useScrollingHeader();
  const readRow = useReadRow(gridId);
  // Runs on mount and at each change of layout, picking mode or grid. The content that appears
  // then has its own scroll position, so a header moved by the previous content must not keep that
  // state.
  useEffect(resetHeaderAnimation, [isGrid, isPicking, gridId]);

  // Shared by the table, where it takes its place in the column, and the list, where it is laid
  // over the top and measured. A phone in landscape leaves out the key prices, which saves height
  // for the table.
  const block = (
    <>
      {hasKeyPrices && !isFlatPhone && <TopicPageBenchMarks {...page} />}
      {isTablet && !isPicking && (
        <ScreenModeSwitcher
          data={rows}
          handleSetViewMode={(value) =>
            dispatch(setValue({ key: SettingsKeys.topicPageDisplayOptions, value }))
          }
          style={styles.switcher}
          value={displayOption}
        />
      )}
      <GridSelectDropDown handleChangeGrid={handleChangeGrid} id={id} isNarrow={isFlatPhone} />
    </>
  );

  const showGridInfo = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.GridInfo,
      params: { header: tradeAndFlowDate, footer },
    });

  // An error takes the place of the table only when there are no rows at all; after a failed
  // reload the old ones remain. The block stays above the error, so another grid can still be
  // chosen. The key mounts a new table for each grid, which makes the initial filter model the one
  // that belongs to it.
  const renderGrid = () => (
    <View style={[styles.fill, { paddingTop: barsHeight }]}>
      {isTablet && isPicking && (
        <SelectChartItems isTableMode chartState={chartState} items={rows} />
      )}
      {block}
      {error && !data ? (
        <Error error={error} onRetry={reload} />
      ) : (
        <SymbolsGrid
          key={gridId}
          useSafeArea
          addToWatchlistParams={addToWatchlistParams}
          chartState={chartState}
          columns={columns}
          contextMenuTabs={['generalMenuTab', 'filterMenuTab', 'columnsMenuTab']}
          data={rows}
          gridId={gridId}
          id="topic-page-prices"
          initialGridFilterModel={filter.filterModel}
          isTradeAndFlowDateExist={isTradeAndFlowDateExist}
          // While rows are reloaded, the old ones stay on the screen.
          loadType={data ? LoadType.Idle : loadType}
          onSaveFilterModel={filter.setFilterModel}
          onShowGridInfo={tradeAndFlowDate || footer ? showGridInfo : undefined}
          readRow={readRow}
          showChartIcon={showChart}
          sourceFile="symbols-grid-topicPage"
        />
      )}
    </View>
  );

  // Used for the list layout only. The table has the picking built in through `chartState`, with
  // an extra strip above it on tablets.
  const renderPicker = () => (
    <View style={[styles.fill, { paddingTop: barsHeight }]}>
      <SelectChartItems chartState={chartState} items={rows} />
    </View>
  );

  // The block covers the top of the list, so the content and the refresh indicator both start
  // below it. With bars of 100 and a block of 80 the offset is 180; before the first measurement
  // it is 100.
  const listTop = barsHeight + blockHeight;
  // Exactly one element gets the side inset: in tile mode the info header, otherwise the whole
  // content, which already contains that header.
  const isTiled = viewMode === 'tile';
  // The column count is part of the key because React Native's FlatList cannot change `numColumns`
  // while mounted. The loader shows during a switch, or when there is neither data nor an error. A
  // failed first load therefore counts as idle and lets the error appear, and a reload over
  // existing rows shows no loader.
  const renderList = () => (
    <>
      <BelowHeader>
        <View
          onLayout={({ nativeEvent }) => setBlockHeight(nativeEvent.layout.height)}
          style={getCover(colors)}
        >
          {block}
        </View>
      </BelowHeader>
      <PagingFlatList
        key={`${gridId} ${columnsNumber}`}
        ListHeaderComponent={
          <View style={[styles.info, isTiled && styles.inset]}>
            <GridInfo footer={footer} header={tradeAndFlowDate} />
          </View>
        }
        bounces={false}
        contentContainerStyle={[styles.content, { paddingTop: listTop }, !isTiled && styles.inset]}
        data={isSwitching ? noRows : filter.filteredData}
        emptyMessage={t('topicPage.prices.emptyMessage')}
        emptyTitle={t('topicPage.prices.emptyTitle')}
        error={error}
        errorFrom={error ? LoadType.Load : null}
        keyField="Symbol"
        loadType={isSwitching || !(data || error) ? LoadType.Load : LoadType.Idle}
        numColumns={columnsNumber}
        onLoad={reload}
        onScroll={followScroll}
        progressViewOffset={listTop}
        readRow={readRow}
        renderItem={({ item, index }) => (
          <TopicPageSymbolItemContainer
            index={index}
            isDisplayChart={showChart}
            item={item}
            topicPageId={id}
            viewMode={viewMode}
          />
        )}
      />
      {data && <FilterButton isActive={filter.isFilterActive} onPress={filter.handleFilterPress} />}
      {showChart && rows.length > 0 && (
        <FilterButton
          accessibilityLabel="charting"
          onPress={chartState.enableChartEditMode}
          position={1}
          testId="add-to-chart-button"
          type={ActivityButtonTypes.AddToChart}
        />
      )}
    </>
  );

  // The list stays in the tree while symbols are picked, and the picker is drawn beside it. The
  // refresher is mounted only while `isAround` holds. Its symbols are free of duplicates: rows A
  // and B with key prices B and C give A, B, C. Without rows it gets none, even if key symbols are
  // known.
  return (
    <View style={styles.fill}>
      {isGrid && renderGrid()}
      {!isGrid && <KeptView isShown={!isPicking}>{renderList()}</KeptView>}
      {!isGrid && isPicking && renderPicker()}
      {isAround && (
        <PriceForegroundRefresher
          isReading={loadType !== LoadType.Idle}
          onMissed={() => loadPrices(true)}
          // A key price need not have a row of its own.
          symbols={
            rows.length > 0 ? [...new Set([...rows.map((row) => row.Symbol), ...keySymbols])] : []
          }
        />
      )}
    </View>
  );
}

/**
 * The bottom padding exceeds the height of the bottom bar, so the last row can be scrolled clear
 * of it.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: metrics.bottomBarHeight + 10 * step },
  info: { marginBottom: step },
  inset: { paddingHorizontal: 2 * step },
  switcher: { justifyContent: 'flex-end', marginTop: step, marginRight: 2 * step },
});
