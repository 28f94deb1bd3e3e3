import { dequal } from 'dequal';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { getVisibleAndOrderedColumnDefs } from '@/features/workspace/helpers/columns';
import { useWidget } from '@/features/workspace/useWidget';
import type { MiniWidgetProps } from '@/features/workspace/widgetProps';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { defaultGridColState } from './defaultGridColState';
import { getRefactoredWatchlistData } from './getRefactoredWatchlistData';
import { getSavedColumns, ListTab } from './savedData';
import { useWatchlist, type WatchlistWidgetUpdate } from './useWatchlist';
import { useWidgetList } from './useWidgetList';
import { WatchlistMiniGrid } from './WatchlistMiniGrid';

const CARD_ROWS = 16;

/** The name and the first prices of a list, on the card of its container. */
export function WatchlistMiniContent(props: MiniWidgetProps<WatchlistWidgetUpdate>) {
  const { widgetTabData, updatedData, isListFocused, activeWidgetId: widgetId } = props;
  const colors = useAppColors();
  const preferences = useSelector(getPreferences);
  const { fillIn } = useWidget(props);
  const { tab, shown, unsaved, priceDays, request } = useWidgetList(props);

  // The full view may have been closed before the prices of another list had arrived.
  const published = dequal(updatedData?.request, request) ? updatedData?.data : undefined;
  const own = useWatchlist(request, {
    widgetId,
    pageSize: CARD_ROWS,
    enabled: isListFocused && !published,
  });

  // A list that is unknown on this device may still arrive, so a card does not replace the saved
  // choice.
  const choice = tab === ListTab.Own ? 'selectedListLabel' : 'selectedPublicListKey';
  const firstChoice = widgetTabData[choice] ? undefined : unsaved;
  useEffect(() => {
    if (firstChoice) fillIn(firstChoice);
  }, [firstChoice, fillIn]);

  const renderPrices = () => {
    if (!published && own.isWlLoading) return <Loader style={styles.fill} />;
    if (!published && own.error) {
      return (
        <Error showNetworkError error={own.error} pointerEvents="none" testId="watchlist-error" />
      );
    }
    const { sortedData, symbolWisePriceData } = published ?? own.prices;
    if (sortedData.length === 0) {
      return (
        <Empty
          accessibilityLabel="watchlist empty"
          message={t('watchlist.noData')}
          testId="watchlist-empty"
        />
      );
    }
    const rows = sortedData.slice(0, CARD_ROWS);
    const saved = getSavedColumns(widgetTabData);
    return (
      <WatchlistMiniGrid
        columns={getVisibleAndOrderedColumnDefs(defaultGridColState, saved, priceDays)}
        rows={getRefactoredWatchlistData(rows, symbolWisePriceData, preferences)}
      />
    );
  };

  return (
    <>
      <View style={styles.nameRow}>
        <Text numberOfLines={1} style={styles.fill}>
          {shown?.name ?? t('common.selectDropdown')}
        </Text>
        <Icon
          accessibilityLabel="dropdown"
          color={colors.bodyText}
          name="Tavrin/arrow"
          size={22}
          style={styles.arrow}
          testId="dropdown"
        />
      </View>
      {renderPrices()}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  nameRow: { flexDirection: 'row', alignItems: 'center', padding: 1.5 * metrics.gridStep },
  arrow: { transform: [{ rotate: '90deg' }] },
});
