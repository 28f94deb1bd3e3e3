import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FLOATING_BUTTON_SIZE } from '@/components/buttons/floatingButtonStyle';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useReadRow } from '@/components/lists/useReadRow';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { MOC_TABS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getGridColumnState } from '@/store/settings/selectors';
import { setGridColumnState } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import { MOCActivityTable } from '../components/MOCActivityTable';
import { MOCChartHeader } from '../components/MOCChartHeader';
import { renderOrderCell } from '../components/MOCMarketActivityRow';
import { MOCOrderTypeLegend } from '../components/orderMarks';
import { getMarketActivity, isTableChosen } from '../selectors';
import { useTab } from './useTab';

const GRID_KEY = 'marketActivity';
const getColumnState = getGridColumnState(GRID_KEY);

/** The orders of the window, as cards or as a table. */
function MarketActivity() {
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const isNarrow = useIsNarrowTablet();
  const { isPortrait } = useOrientationContext();
  const moveHeader = useScrollingHeader();
  const { filter, metadata, load, paddingTop } = useTab(MOC_TABS.MarketActivity);
  const { data, isEmpty, loadType, error } = useSelector(getMarketActivity);
  const columnState = useSelector(getColumnState);
  const wantsTable = useSelector(isTableChosen);
  const isTable = (isTablet ? wantsTable : !isPortrait) && !isEmpty;
  const isLoading = loadType === LoadType.Load;
  const readRow = useReadRow(isLoading);

  // Brings the header back for a table, because only the cards can scroll it into view.
  useEffect(resetHeaderAnimation, [isTable, isLoading, error]);

  if (isLoading) return <Loader style={styles.fill} />;
  if (error && isEmpty) {
    return (
      <Error error={error} onRetry={() => load(LoadType.Load)} testId="market-activity-error" />
    );
  }

  const openOptions = () => {
    resetHeaderAnimation();
    NavigationService.getOverlayManager()?.show({
      id: Overlays.MOCOptions,
      params: { referenceItems: data },
    });
  };

  const header = (
    <View style={styles.header}>
      <MOCChartHeader
        date={filter.dateDisplay}
        market={filter.market}
        metadata={isEmpty ? null : metadata}
        onContextMenuPress={isTablet && !isEmpty ? openOptions : undefined}
        style={styles.fill}
      />
      {isTablet && !isEmpty && <MOCOrderTypeLegend />}
    </View>
  );

  if (isTable) {
    return (
      <View style={[styles.fill, styles.inset, { paddingTop }]}>
        {header}
        <View style={styles.table}>
          <MOCActivityTable
            initialGridColumnState={columnState ?? null}
            onEvent={(message) => {
              if (message.type !== 'onGridStateChange') return;
              dispatch(setGridColumnState({ key: GRID_KEY, value: message.payload }));
            }}
            orders={data}
            readRow={readRow}
          />
        </View>
      </View>
    );
  }
  return (
    <>
      <PagingFlatList
        recycleItems
        ListHeaderComponent={header}
        contentContainerStyle={[styles.inset, styles.content, { paddingTop }]}
        data={data}
        emptyMessage={t('moc.marketActivity.emptyMessage')}
        emptyTestId="market-activity-empty"
        emptyTitle={t('moc.marketActivity.emptyTitle')}
        forceViewType={isTablet ? 'grid' : 'list'}
        keyField="OrderId"
        loadType={loadType}
        numColumns={isTablet && !isNarrow ? 2 : 1}
        onLoad={load}
        onScroll={moveHeader}
        progressViewOffset={paddingTop}
        readRow={readRow}
        renderItem={renderOrderCell}
        style={styles.fill}
      />
      {!isTablet && !isEmpty && <MOCOrderTypeLegend style={styles.legend} />}
    </>
  );
}

export const MOCMarketActivity = SafeAreaViewHOC(MarketActivity);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  inset: { paddingHorizontal: 2 * metrics.gridStep },
  content: { paddingBottom: metrics.bottomBarHeight },
  header: { flexDirection: 'row', alignItems: 'center' },
  table: {
    flex: 1,
    overflow: 'hidden',
    marginBottom: metrics.gridStep,
    borderRadius: metrics.gridStep,
  },
  legend: {
    justifyContent: 'space-between',
    gap: metrics.gridStep,
    maxWidth: 360,
    padding: 1.5 * metrics.gridStep,
    paddingLeft: 2 * metrics.gridStep,
    // The filter's button floats beside it.
    paddingRight: FLOATING_BUTTON_SIZE + 3 * metrics.gridStep,
  },
});
