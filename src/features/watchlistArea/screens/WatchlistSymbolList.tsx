import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { ScreenModeSwitcher } from '@/components/buttons/ScreenModeSwitcher';
import type { ListScrollEvent } from '@/components/lists/FlatList';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useReadRow } from '@/components/lists/useReadRow';
import { useScrollingBars, useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import { isOwn, type WatchlistEntry } from '@/features/watchlists/lists';
import { getSortedSymbols, getSymbolRow } from '@/features/watchlists/rows/selectors';
import {
  getKeySymbols,
  getViewMode,
  getWatchlistEditMode,
  type WatchlistsRoot,
} from '@/features/watchlists/selectors';
import { cancelEditMode, setSymbolsSortOrder } from '@/features/watchlists/slice';
import { getActiveWatchlist } from '@/features/workspace/selectors';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useWatchlistHeaderAnimation } from '@/hooks/header/useWatchlistHeaderAnimation';
import { useColumnsNumber } from '@/hooks/useColumnsNumber';
import { t } from '@/i18n/t';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import { PriceForegroundRefresher } from '../components/PriceForegroundRefresher';
import { WatchlistEditBar } from '../components/WatchlistEditBar';
import {
  WatchlistSymbolItem,
  type WatchlistSymbolItemProps,
} from '../components/WatchlistSymbolItem';
import { useWatchlistRows } from './useWatchlistRows';
import { WatchlistTable } from './WatchlistTable';

type LiveRowProps = Omit<WatchlistSymbolItemProps, 'item'> & { parentId: string; rowId: string };

function LiveRow(props: LiveRowProps) {
  const item = useSelector(getSymbolRow(props.parentId, props.rowId));
  if (!item) return null;
  return (
    <WatchlistSymbolItem
      {...props}
      isCalculation={item.isCalculation}
      item={item}
      onlyView={isPlaceholderRow(item)}
    />
  );
}

function ModeSwitcher({ listKey, style }: { listKey: string; style: StyleProp<ViewStyle> }) {
  const dispatch = useDispatch();
  return (
    <ScreenModeSwitcher
      data={useSelector(getSortedSymbols(listKey))}
      handleSetViewMode={(value) =>
        dispatch(setValue({ key: SettingsKeys.watchListDisplayOptions, value }))
      }
      style={[styles.switcher, style]}
      value={useSelector(getViewMode)}
    />
  );
}

/**
 * Whether the list is being edited. Leaving the list ends that. Phones stay in portrait meanwhile.
 */
function useEditing(key: string) {
  const store = useStore<Parameters<typeof getActiveWatchlist>[0]>();
  const isFocused = useIsFocused();
  const { isTablet } = useTabletContext();
  const { lockToPortrait, unlockAllOrientations } = useOrientationContext();
  const isEditing = useSelector((state: WatchlistsRoot) => key in getWatchlistEditMode(state));

  useEffect(() => {
    if (!isFocused) return undefined;
    return () => {
      // The widget of an open workspace may be renaming the list.
      if (getActiveWatchlist(store.getState()).key !== key) store.dispatch(cancelEditMode(key));
    };
  }, [isFocused, key, store]);

  useEffect(() => {
    if (!isFocused || isTablet) return;
    if (isEditing) lockToPortrait();
    else unlockAllOrientations();
  }, [isFocused, isTablet, isEditing, lockToPortrait, unlockAllOrientations]);

  return isEditing;
}

/** Moves the header and the offline bar with the list. Both come back whenever `view` changes. */
function useFollowingBars(view: string) {
  const isFocused = useIsFocused();
  const watchlist = useWatchlistHeaderAnimation();
  const moveHeader = useScrollingHeader();
  const moveOfflineBar = useScrollingBars(
    watchlist.setscrollHeaderYWatchlist,
    watchlist.setscrollTabYWatchlist,
  );

  const { resetAnimatedValues } = watchlist;
  useEffect(() => {
    if (!isFocused) return;
    resetHeaderAnimation();
    resetAnimatedValues();
  }, [view, isFocused, resetAnimatedValues]);

  return (event: ListScrollEvent, isCloseToBottom?: boolean) => {
    moveHeader(event, isCloseToBottom);
    moveOfflineBar(event, isCloseToBottom);
  };
}

type WatchlistSymbolListProps = {
  list: WatchlistEntry;
  /** Called right before the list is deleted. */
  onDeleteWatchlist: () => void;
};

/** The prices of one watchlist, as rows, tiles or a table, or as rows that can be sorted. */
export function WatchlistSymbolList({ list, onDeleteWatchlist }: WatchlistSymbolListProps) {
  const { key } = list;
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
  const [isScreenReaderOn] = useAccessibility();
  const barsHeight = useHeaderHeight();
  const { codes, status, load, catchUp, remove } = useWatchlistRows(key);
  const isEditing = useEditing(key);

  const chosenMode = useSelector(getViewMode);
  const wantsTable = isTablet ? chosenMode === 'table' : !isPortrait;
  // Without rows, the list explains why there are none.
  const isTable = wantsTable && !isEditing && codes.length > 0;
  const viewMode = isEditing || chosenMode === 'table' ? 'default' : chosenMode;
  const { columnsNumber } = useColumnsNumber(viewMode);
  const followScroll = useFollowingBars(`${isTable} ${isEditing}`);
  const readRow = useReadRow(key);

  const paddingTop = isScreenReaderOn ? 0 : barsHeight;
  const isCurated = !isOwn(list);
  const total = new Set(useSelector(getKeySymbols(key))).size;
  // Rows that are yet to be scrolled to are no lack.
  const isCut = Boolean(status.error) && codes.length > 0 && codes.length < total;
  const isTiled = viewMode === 'tile';
  const sidePadding = isEditing ? metrics.gridStep / 2 : 2 * metrics.gridStep;

  const renderListHeader = () => {
    if (isEditing) return <WatchlistEditBar list={list} onDeleteWatchlist={onDeleteWatchlist} />;
    if (!isTablet || codes.length === 0) return null;
    return <ModeSwitcher listKey={key} style={[styles.aboveRows, isTiled && styles.inset]} />;
  };

  return (
    <View style={[styles.fill, isTable && { paddingTop }]}>
      <PriceForegroundRefresher
        isOn={isFocused}
        isReading={status.loadType !== LoadType.Idle}
        onMissed={() => void catchUp()}
        symbols={[...codes].sort()}
      />
      {isTable ? (
        <WatchlistTable
          listKey={key}
          onDelete={isCurated ? undefined : remove}
          readRow={readRow}
          status={status}
        >
          {isTablet && <ModeSwitcher listKey={key} style={styles.inset} />}
        </WatchlistTable>
      ) : (
        <PagingFlatList
          {...status}
          ListHeaderComponent={renderListHeader()}
          contentContainerStyle={[
            styles.content,
            {
              paddingTop: paddingTop + (isTablet ? 0 : 2 * metrics.gridStep),
              paddingHorizontal: isTiled ? 0 : sidePadding,
            },
          ]}
          data={codes}
          emptyMessage={isCurated ? undefined : t('watchlist.createdEmpty.message')}
          emptyTestId="watchlist-empty"
          emptyTitle={t(`watchlist.createdEmpty.${isCurated ? 'tavrinTitle' : 'title'}`)}
          errorTestId="watchlist-error"
          flatListComponent={isEditing ? 'draggable' : 'rn'}
          keyExtractor={(code) => code}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
          missing={isCut ? t('common.partLoaded', { count: codes.length, total }) : undefined}
          numColumns={columnsNumber}
          onDragEnd={({ data }) => dispatch(setSymbolsSortOrder({ id: key, payload: data }))}
          onLoad={load}
          onScroll={isEditing ? undefined : followScroll}
          progressViewOffset={paddingTop}
          readRow={readRow}
          refreshEnabled={!isEditing}
          renderItem={({ item: code, index, drag }) => (
            <LiveRow
              drag={drag}
              forceViewMode={viewMode}
              index={index}
              isTavrinWatchlist={isCurated}
              onDelete={remove}
              parentId={key}
              rowId={code}
              style={styles.row}
              useEditMode={isEditing}
            />
          )}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: metrics.bottomBarHeight + 2 * metrics.gridStep },
  row: { marginBottom: metrics.gridStep },
  switcher: { justifyContent: 'flex-end' },
  aboveRows: { marginBottom: 1.5 * metrics.gridStep },
  inset: { marginRight: 2 * metrics.gridStep },
});
