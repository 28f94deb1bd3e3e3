import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type {
  GridColumnDef,
  GridPageMessage,
  GridRow,
  NativeGridParams,
} from '@/components/grid/gridPageTypes';
import {
  type ColumnPickerItem,
  constructDefaultVisibleColumns,
  constructVisibleColumnsFromColumnsApi,
  getVisibleAndOrderedColumnDefs,
} from '@/features/workspace/helpers/columns';
import type { PricePeriodHeader } from '@/features/workspace/helpers/pricePeriods';
import { useOtherChanges } from '@/features/workspace/useOtherChanges';
import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useNow } from '@/hooks/useNow';
import type { PriceSymbol } from '@/records/prices/types';
import { getGridColumnState } from '@/store/settings/selectors';
import { type GridColumnState, setGridColumnState } from '@/store/settings/slice';
import { getPreferences } from '@/store/user/getPreferences';

import { SymbolsGridPage } from '../components/grid/SymbolsGridPage';
import { defaultGridColState, fitToPhone, withOwnTitle } from './defaultGridColState';
import { getRefactoredWatchlistData } from './getRefactoredWatchlistData';
import type { WatchlistPrices } from './useWatchlist';

type WatchlistGridProps = {
  /** The id of the tab, for which this device keeps the sort order. */
  widgetId: string;
  prices: WatchlistPrices;
  /** The list belongs to the service: nothing can be removed from it. */
  isCurated: boolean;
  /** The saved choice; empty until the user has made one. */
  visibleColumns: readonly ColumnPickerItem[];
  pricePeriodHeaders: readonly PricePeriodHeader[];
  onColumnsChange: (columns: ColumnPickerItem[], before: ColumnPickerItem[]) => void;
  /** Called in place of it when only the days of the period have changed. */
  onDaysChange: (columns: ColumnPickerItem[]) => void;
  onRowPress: (row: PriceSymbol) => void;
  contextMenuClickEvent: (row: PriceSymbol) => void;
};

const gridParams: NativeGridParams = {
  contextMenuTabs: ['generalMenuTab'],
  overrideColumnDefs: true,
  showRowGroupPanel: 'hide',
  sideBarConfig: {
    toolPanels: [
      {
        id: 'columns',
        labelDefault: 'Columns',
        labelKey: 'columns',
        iconKey: 'columns',
        toolPanel: 'agColumnsToolPanel',
        toolPanelParams: { suppressRowGroups: true, suppressValues: true, suppressPivotMode: true },
      },
    ],
    position: 'right',
  },
};

const curatedGridParams: NativeGridParams = { ...gridParams, symbolsMenuItems: ['alert', 'add'] };

/** A hidden column must not change the order that users have given their list. */
const withoutHiddenSort = (column: GridColumnDef) =>
  column.hide ? { ...column, sort: null } : column;

/** As the user has sorted the table; until then, as the definition says. */
function withOwnSort(column: GridColumnDef, sorted?: readonly GridColumnState[]): GridColumnDef {
  if (!sorted) return column;
  const order = sorted.find(({ colId }) => colId === column.field)?.sort;
  return { ...column, sort: order === 'asc' || order === 'desc' ? order : null };
}

const nothingSelected: readonly string[] = [];

/** The table of a watchlist widget. The user can choose and sort its columns. */
export function WatchlistGrid({
  widgetId,
  prices: { sortedData, symbolWisePriceData },
  isCurated,
  visibleColumns,
  pricePeriodHeaders,
  onColumnsChange,
  onDaysChange,
  onRowPress,
  contextMenuClickEvent,
}: WatchlistGridProps) {
  const dispatch = useDispatch();
  const preferences = useSelector(getPreferences);
  const sorted = useSelector(getGridColumnState(widgetId));
  const isNarrow = useIsNarrowTablet();
  const isTablet = useTabletContext().isTablet && !isNarrow;
  const today = useNow('day');
  const rows = getRefactoredWatchlistData(sortedData, symbolWisePriceData, preferences, today);
  const columns = getVisibleAndOrderedColumnDefs(
    isTablet ? defaultGridColState : defaultGridColState.map(fitToPhone),
    visibleColumns,
    pricePeriodHeaders,
  );

  // The page keeps the columns that it starts with, and reports them, too. So it is mounted again for
  // those of another device.
  const current = constructDefaultVisibleColumns(columns);
  const [pageNumber, startAnotherPage] = useReducer((count: number) => count + 1, 0);
  const noteOwn = useOtherChanges(current, startAnotherPage);
  const save = (choice: ColumnPickerItem[]) => {
    const before = noteOwn(choice);
    if (!dequal(choice, before)) onColumnsChange(choice, before);
  };

  // Days that are no longer in the period are removed from the saved choice, too.
  const bringInLine = useEffectEvent(() => {
    // This column only exists on the web platform, so it does not count as a change here.
    const saved = visibleColumns.filter(({ value }) => value !== 'DeltaPercent');
    if (saved.length > 0 && !dequal(current, saved)) onDaysChange(current);
  });
  useEffect(() => bringInLine(), [visibleColumns, pricePeriodHeaders]);

  const withRow = ({ Symbol: code }: GridRow, act: (row: PriceSymbol) => void) => {
    const row = sortedData.find((held) => held.Symbol === code);
    if (row) act(row);
  };

  const handleEvent = (message: GridPageMessage) => {
    if (message.type === 'onGridStateChange') {
      const state = message.payload.filter(({ colId }) => colId !== 'context_menu');
      save(constructVisibleColumnsFromColumnsApi(state, columns));
      dispatch(setGridColumnState({ key: widgetId, value: state.filter(({ sort }) => sort) }));
    } else if (message.type === 'onRowClicked') {
      withRow(message.event, onRowPress);
    } else if (message.type === 'onWatchlistGridContextItemPress') {
      withRow(message.payload.item, contextMenuClickEvent);
    }
  };

  return (
    <View style={styles.fill} testID="watchlist-workspace-grid-ag-grid-view">
      <SymbolsGridPage
        key={`${pageNumber} ${isTablet}`}
        additionalNativeGridParams={isCurated ? curatedGridParams : gridParams}
        initialGridColumnState={columns
          .map((column) => withOwnSort(column, sorted))
          .map(withoutHiddenSort)
          .map(withOwnTitle)}
        isSelecting={false}
        onEvent={handleEvent}
        rows={rows}
        selected={nothingSelected}
        sourceFile="symbols-grid"
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
