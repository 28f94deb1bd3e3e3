import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { useToday } from '@/components/calendar/useToday';
import { ButtonDateInputList } from '@/components/filters/items/ButtonDateInputList';
import { workspaceWatchlistContextActions } from '@/components/menus/contextMenuActions';
import type { MenuRows } from '@/components/menus/menuRows';
import { createWatchlistSelectorsById, type WatchlistsRoot } from '@/features/watchlists/selectors';
import { cancelEditMode } from '@/features/watchlists/slice';
import { readSavedDay, toSavedDay } from '@/features/workspace/helpers/savedDays';
import { EnumTimeFilter } from '@/features/workspace/periods';
import { ListTab } from '@/features/workspace/savedWatchlist';
import { getActiveWatchlist, getActiveWidgetData } from '@/features/workspace/selectors';
import { hideOverlayManager } from '@/features/workspace/sheetHosts';
import { updateWidgetData } from '@/features/workspace/slice';
import { useWatchlistActions } from '@/features/workspace/useWatchlistActions';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { metrics } from '@/theme/metrics';
import { text } from '@/utils/shape';

import { findRangeError } from '../historicalRange';
import { ActionPanel } from './ActionPanel';

const periods = [EnumTimeFilter.NONE, EnumTimeFilter.FIVE_DAY, EnumTimeFilter.CUSTOM];

/** The earlier prices that a watchlist widget shows, and the actions for its list. */
export function WatchlistSpecificContextOptions() {
  const dispatch = useDispatch();
  const data = useSelector(getActiveWidgetData);
  const { key, selectedTab } = useSelector(getActiveWatchlist);
  const { onAddToWatchList, onEditthisWatchList } = useWatchlistActions();
  const today = new Date(useToday());
  const readDay = (saved: unknown) => {
    const day = text.read(saved);
    return (day ? readSavedDay(day).toDate() : today).toISOString();
  };

  // Opening the actions discards a name that is being typed.
  const isEdited = useSelector((state: WatchlistsRoot) =>
    Boolean(createWatchlistSelectorsById(key).getEditMode(state)),
  );
  useEffect(() => {
    if (key && isEdited) dispatch(cancelEditMode(key));
  }, [dispatch, isEdited, key]);

  const newListRows: MenuRows = {
    addToNewWatchlist: {
      translate: 'contextMenuOptions.workspaceWatchlistTopMenu.addToNew',
      icon: 'new-icon',
      callback: () => onAddToWatchList(true, true),
    },
  };
  const shownListRows: MenuRows = {
    addToWatchlist: {
      translate: 'contextMenuOptions.workspaceWatchlistTopMenu.add',
      icon: 'plus',
      callback: () => onAddToWatchList(true, false),
    },
    editWatchlist: {
      translate: 'contextMenuOptions.workspaceWatchlistTopMenu.edit',
      icon: 'edit-icon',
      callback() {
        hideOverlayManager();
        // After this view was closed, because closing it would end the editing again.
        runOnNextFrame(onEditthisWatchList);
      },
    },
  };

  return (
    <>
      <View style={styles.periods}>
        <ButtonDateInputList
          accessibilityLabel="Historical Prices"
          endDate={readDay(data.additionalPricesEndDate)}
          initialPeriodType={periods.findIndex((period) => period === data.addAdditionalPrices)}
          listOptions={periods}
          maximumDate={today}
          onSelection={({ addAdditionalPrices, startDate, endDate }) => {
            const updatedData = {
              addAdditionalPrices,
              additionalPricesStartDate: toSavedDay(startDate),
              additionalPricesEndDate: toSavedDay(endDate),
            };
            dispatch(updateWidgetData({ updatedData }));
          }}
          startDate={readDay(data.additionalPricesStartDate)}
          title={t('workspace.watchlist.historycalPrice')}
          validateDateRange={findRangeError}
        />
      </View>
      {selectedTab === ListTab.Own && (
        <ActionPanel
          actionItems={workspaceWatchlistContextActions}
          rows={{ ...newListRows, ...(key && shownListRows) }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  periods: { marginTop: 2 * metrics.gridStep, marginHorizontal: metrics.gridStep },
});
