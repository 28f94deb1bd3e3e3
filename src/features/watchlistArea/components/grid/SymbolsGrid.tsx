import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { FLOATING_BUTTON_SIZE } from '@/components/buttons/floatingButtonStyle';
import { Loader } from '@/components/feedback/Loader';
import type {
  GridFilterModel,
  GridPageMessage,
  GridPageName,
  GridRow,
  NativeGridParams,
  SymbolMenuItem,
} from '@/components/grid/gridPageTypes';
import type { ReadRow } from '@/components/lists/useReadRow';
import { LoadType } from '@/constants/contentEnums';
import { isPriceAlerted } from '@/features/alerts/priceAlerts';
import { getAlertsData } from '@/features/alerts/selectors';
import { setPriceAlert } from '@/features/alerts/slice';
import {
  type AddToWatchlistParams,
  useAddToWatchlist,
} from '@/features/watchlists/useAddToWatchlist';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useKbVisible } from '@/hooks/device/useKbVisible';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import type { PriceColumn } from '@/records/prices/types';
import { getGridColumnState } from '@/store/settings/selectors';
import { setGridColumnState } from '@/store/settings/slice';
import { getPreferences } from '@/store/user/getPreferences';
import { getUserFlags } from '@/store/user/selectors';
import type { Palette } from '@/theme/colors';
import { BottomOffset, metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { ChartSelectionHeader } from './ChartSelectionHeader';
import { createRowMaker, type GridSymbol, type SymbolGridRow } from './gridRows';
import { mergeColumns } from './mergeColumns';
import { SymbolsGridPage } from './SymbolsGridPage';

/** The symbols of a page's chart, and how the user changes them. */
export type GridChartState = {
  selected?: readonly string[];
  /** The rows have tick boxes while it is "selectorOn". */
  chartSelectorState?: string;
  resetToDefaults?: (rows: readonly SymbolGridRow[]) => void;
  /** Returns true if it refuses the new selection. */
  onCheckPress?: (symbols: string[]) => boolean | void;
  enableChartEditMode?: () => void;
  cancelChartEditMode?: () => void;
  onSaveChartSelection?: () => void;
  onChartPress?: (symbol: string) => void;
};

export type SymbolsGridProps = {
  /** The columns are saved with this id. */
  id?: string;
  data: readonly GridSymbol[];
  sourceFile?: GridPageName;
  /** A press on a row opens its price profile. */
  rowNavToPriceProfile?: boolean;
  loadType?: LoadType;
  /** Removes a symbol from the list; without it, the rows do not offer that. */
  onDelete?: (symbol: string) => void;
  onSaveFilterModel?: (model: GridFilterModel) => void;
  /** Read when the page starts. */
  initialGridFilterModel?: GridFilterModel;
  /**
   * Called with the events of the page after the grid has handled them, except for "remove", "add"
   * and "chart" of a row's menu.
   */
  onEvent?: (message: GridPageMessage) => void;
  /** Shared with the list that takes turns with the grid. */
  readRow?: ReadRow;
  /** Shown above the grid. */
  children?: ReactNode;
  /** The position of notices about watchlists. */
  bottomOffset?: BottomOffset;
  addToWatchlistParams?: AddToWatchlistParams;
  useSafeArea?: boolean;
  /** Offers to put symbols on the page's chart. */
  showChartIcon?: boolean;
  contextMenuTabs?: NativeGridParams['contextMenuTabs'];
  /** The info button is only shown with it. */
  onShowGridInfo?: () => void;
  /** Keeps the info button while symbols are picked. */
  isTradeAndFlowDateExist?: boolean;
  /** Shown at the top of the panel, except while symbols are being chosen. */
  headerComponent?: (isGrid: boolean) => ReactNode;
  chartState?: GridChartState;
  /** The columns of the page; the user can only change their order. */
  columns?: readonly PriceColumn[];
  /** For a page with several grids: the current one. */
  gridId?: string;
};

const NO_SYMBOLS: readonly string[] = [];

/** Prices as a table, with a menu for each row. The columns stay as the user has arranged them. */
export function SymbolsGrid({
  id,
  data,
  sourceFile = 'symbols-grid',
  rowNavToPriceProfile = true,
  loadType = LoadType.Idle,
  onDelete,
  onSaveFilterModel,
  initialGridFilterModel = {},
  onEvent,
  readRow,
  children,
  bottomOffset = BottomOffset.small,
  addToWatchlistParams,
  useSafeArea = false,
  showChartIcon = false,
  contextMenuTabs = ['generalMenuTab'],
  onShowGridInfo,
  isTradeAndFlowDateExist = false,
  headerComponent,
  chartState = {},
  columns,
  gridId,
}: SymbolsGridProps) {
  const styles = useThemeStyle(styleCreator);
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const { visible: isKeyboardShown } = useKbVisible();
  const { onAddToWatchlist } = useAddToWatchlist();
  const { hasWatchListAccess } = useSelector(getUserFlags);
  const alerts = useSelector(getAlertsData);
  const preferences = useSelector(getPreferences);
  const storedColumns = useSelector(getGridColumnState(id ?? ''));

  // Created once, because it remembers its rows.
  const toRow = useMemo(() => createRowMaker(preferences), [preferences]);
  const rows = data.map((item) => toRow(item, isPriceAlerted(alerts, item.Symbol)));
  const selected = chartState.selected ?? NO_SYMBOLS;
  const isSelecting = chartState.chartSelectorState === 'selectorOn';

  // The page gets rows with formatted dates; the app needs its own rows.
  const findItem = (code: unknown) => data.find((item) => item.Symbol === code);

  const menuActions: Record<SymbolMenuItem, (item: GridSymbol, shown: GridRow) => void> = {
    remove: (item) => onDelete?.(item.Symbol),
    add: (item) => onAddToWatchlist(item, bottomOffset, addToWatchlistParams),
    chart: (item) => chartState.onChartPress?.(item.Symbol),
    // An alert may have come or gone while the menu was open. It does what it says.
    alert: ({ Symbol: code, Description }, { IsAlerted }) =>
      dispatch(setPriceAlert({ symbol: { Symbol: code, Description }, isAlerted: !IsAlerted })),
  };

  const openProfile = (item: GridSymbol | undefined) => {
    if (!item || item.isCalculation || isPlaceholderRow(item)) return;
    NavigationService.navigate(MAIN_ROUTES.PriceProfile, {
      id: item.Symbol,
      description: item.Description,
      gridId,
    });
  };

  const handleEvent = (message: GridPageMessage) => {
    if (message.type === 'onGridStateChange' && id) {
      dispatch(setGridColumnState({ key: id, value: message.payload }));
    } else if (message.type === 'onRowClicked' && rowNavToPriceProfile) {
      openProfile(findItem(message.event.Symbol));
    } else if (message.type === 'onFilterChanged') {
      onSaveFilterModel?.(message.payload);
    } else if (message.type === 'onContextItemPress') {
      const { type, item: shown } = message.payload;
      const item = findItem(shown.Symbol);
      if (item) menuActions[type](item, shown);
      if (type !== 'alert') return;
    }
    onEvent?.(message);
  };

  const menuItems: SymbolMenuItem[] = [
    ...(showChartIcon ? (['chart'] as const) : []),
    'alert',
    ...(hasWatchListAccess ? (['add'] as const) : []),
  ];
  const Frame = useSafeArea ? SafeAreaView : View;
  return (
    <Frame {...(useSafeArea && { edges: ['left', 'right'] as const })} style={styles.fill}>
      {children}
      {isSelecting && !isKeyboardShown && !isTablet && (
        <ChartSelectionHeader
          count={selected.length}
          onCancel={chartState.cancelChartEditMode}
          onDone={chartState.onSaveChartSelection}
          onReset={() => chartState.resetToDefaults?.(rows)}
        />
      )}
      <View
        {...testIdProps(`${id}-ag-grid-view`)}
        accessible={false}
        style={[styles.panel, isSelecting && styles.selectingPanel]}
      >
        {!isSelecting && headerComponent?.(true)}
        {loadType === LoadType.Load ? (
          <Loader style={styles.fill} />
        ) : (
          <SymbolsGridPage
            key={gridId}
            additionalNativeGridParams={{
              contextMenuTabs,
              endRoom: FLOATING_BUTTON_SIZE + 2 * metrics.gridStep,
              filterParams: { buttons: ['reset'] },
              ...(!onDelete && { symbolsMenuItems: menuItems }),
            }}
            initialGridColumnState={
              columns ? mergeColumns(storedColumns, columns) : (storedColumns ?? null)
            }
            initialGridFilterModel={initialGridFilterModel}
            // The page stays mounted, so that the user keeps their place in the rows.
            isPending={loadType === LoadType.PageLoad}
            isSelecting={isSelecting}
            onEvent={handleEvent}
            onSelect={chartState.onCheckPress}
            readRow={readRow}
            rows={rows}
            selected={selected}
            sourceFile={sourceFile}
          />
        )}
      </View>
      {showChartIcon && !isSelecting && (
        <FilterButton
          accessibilityLabel="charting"
          onPress={chartState.enableChartEditMode}
          testId="Add-chart-button"
          type={ActivityButtonTypes.AddToChart}
        />
      )}
      {onShowGridInfo && (!isSelecting || isTradeAndFlowDateExist) && (
        <FilterButton
          accessibilityLabel="info"
          onPress={onShowGridInfo}
          position={1}
          testId="Info-button"
          type={ActivityButtonTypes.Info}
        />
      )}
    </Frame>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    panel: {
      flex: 1,
      overflow: 'hidden',
      marginVertical: metrics.gridStep,
      marginHorizontal: 2 * metrics.gridStep,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
    },
    selectingPanel: { marginTop: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  });
