import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { DropDown } from '@/components/inputs/DropDown';
import {
  calcWlMenuActions,
  MenuType,
  tavrinWatchlistSymbolMenuActions,
  watchlistSymbolMenuActions,
} from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { PricePillsMenuOptions } from '@/features/priceProfiles/menus/PricePillsMenuOptions';
import type { WatchlistEntry } from '@/features/watchlists/lists';
import { getValidSymbol } from '@/features/watchlists/rows/helpers';
import { getWatchlistEditMode, type WatchlistsRoot } from '@/features/watchlists/selectors';
import { cancelEditMode, setSymbolsToWatchlist } from '@/features/watchlists/slice';
import { ListTab, toSelection } from '@/features/workspace/savedWatchlist';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import { metrics } from '@/theme/metrics';

import { WatchlistEditBar } from '../components/WatchlistEditBar';
import { WatchlistSymbolItem } from '../components/WatchlistSymbolItem';
import { getSavedColumns } from './savedData';
import { useWatchlist } from './useWatchlist';
import { useWidgetList } from './useWidgetList';
import { WatchlistGrid } from './WatchlistGrid';

const isCalculated = (row: PriceSymbol) => !getValidSymbol(row.Symbol, row.MDC_CODE);

/** The content for one kind of lists: the choice of the list, its prices, and its renaming. */
export function WatchlistContent(props: WidgetProps) {
  const { widgetTabData, widgetNavigation } = props;
  const dispatch = useDispatch();
  const { isActive, saveData, fillIn } = useWidget(props);
  const { tab, lists, shown, unsaved, symbolCodes, priceDays, isRolling } = useWidgetList(props);
  const priceDates = priceDays.map(({ rowDate }) => rowDate);
  const { prices, error, isWlLoading, fetchWlData } = useWatchlist({
    symbolCodes,
    priceDates,
    isRolling,
    isShown: isActive,
  });

  const key = shown?.key ?? '';
  const isEditing = useSelector((state: WatchlistsRoot) =>
    Object.hasOwn(getWatchlistEditMode(state), key),
  );

  useEffect(() => {
    if (isActive && unsaved) fillIn(unsaved);
  }, [isActive, unsaved, fillIn]);

  useEffect(() => {
    if (!isActive || !isEditing) return undefined;
    return () => void dispatch(cancelEditMode(key));
  }, [isActive, isEditing, key, dispatch]);

  // A deleted list disappears at once, and comes back if the service refuses to delete it.
  const deletedKey = useRef<string>(undefined);
  useEffect(() => {
    const kept = lists.find((list) => list.key === deletedKey.current);
    if (!kept) return;
    deletedKey.current = undefined;
    saveData(toSelection(ListTab.Own, kept));
  }, [lists, saveData]);

  const select = (list: WatchlistEntry | undefined) => {
    deletedKey.current = undefined;
    if (list) saveData(toSelection(tab, list));
  };

  const leave = (list: WatchlistEntry) => {
    select(lists[lists.indexOf(list) + 1] ?? lists[0]);
    deletedKey.current = list.key;
  };

  const remove = (row: PriceSymbol) => {
    if (prices.sortedData.length > 1) {
      dispatch(setSymbolsToWatchlist({ watchlistKey: key, symbols: [row], type: 'remove' }));
      return;
    }
    const message = t('watchlist.error.removeLastSymbol');
    NavigationService.getNotificationManager()?.show({ message });
  };

  const openProfile = (row: PriceSymbol) => {
    if (isCalculated(row)) return;
    const params = { id: row.Symbol, description: row.Description };
    widgetNavigation.navigate(MAIN_ROUTES.PriceProfile, params);
  };

  const openMenu = (row: PriceSymbol) => {
    const isCalculation = isCalculated(row);
    const actions =
      tab === ListTab.Own ? watchlistSymbolMenuActions : tavrinWatchlistSymbolMenuActions;
    showContextMenu(
      PricePillsMenuOptions,
      {
        symbol: row.Symbol,
        item: row,
        menuType: MenuType.WatchlistSymbolMenu,
        actionItems: isCalculation ? calcWlMenuActions : actions,
        isCalculation,
        isRemoveHighlighted: true,
        localNavigation: widgetNavigation,
        onDelete: () => remove(row),
      },
      {
        behavior: 'right',
        withCloseButton: true,
        // The menu itself names only prices.
        title: isCalculation ? row.Description : undefined,
      },
    );
  };

  if (shown && isActive && isEditing) {
    return (
      <View style={styles.editor}>
        <WatchlistEditBar list={shown} onDeleteWatchlist={() => leave(shown)} />
        <ScrollView contentContainerStyle={styles.rows} keyboardShouldPersistTaps="handled">
          {prices.sortedData.map((row) => (
            <WatchlistSymbolItem
              key={row.Symbol}
              useEditMode
              isCalculation={isCalculated(row)}
              item={row}
              onDelete={() => remove(row)}
            />
          ))}
        </ScrollView>
      </View>
    );
  }

  const renderPrices = () => {
    if (isWlLoading) return <Loader style={styles.fill} />;
    if (error) {
      return (
        <Error showNetworkError error={error} onRetry={fetchWlData} testId="watchlist-error" />
      );
    }
    return (
      <WatchlistGrid
        // The page keeps its initial columns, so it is mounted again for others.
        key={priceDates.join()}
        contextMenuClickEvent={openMenu}
        isCurated={tab === ListTab.Curated}
        onColumnsChange={(visibleColumns, before) =>
          saveData({ visibleColumns }, { visibleColumns: before })
        }
        onDaysChange={(visibleColumns) => fillIn({ visibleColumns })}
        onRowPress={openProfile}
        pricePeriodHeaders={priceDays}
        prices={prices}
        visibleColumns={getSavedColumns(widgetTabData)}
        widgetId={widgetTabData.widgetId}
      />
    );
  };

  return (
    <>
      <View style={styles.picker}>
        <DropDown<string>
          isNarrow
          defaultSelected={0}
          defaultValue={key}
          items={lists.map((list) => ({ label: list.name, value: list.key }))}
          label={t('watchlist.title')}
          onSetValue={(picked) => select(lists.find((list) => list.key === picked))}
          placeholder={t('common.selectDropdown')}
        />
      </View>
      {renderPrices()}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picker: { height: 9 * metrics.gridStep },
  editor: { flex: 1, paddingTop: 2 * metrics.gridStep },
  rows: {
    gap: metrics.gridStep,
    paddingRight: 1.5 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight,
  },
});
