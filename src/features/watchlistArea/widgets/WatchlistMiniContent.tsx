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
import { useNow } from '@/hooks/useNow';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { defaultGridColState, withOwnTitle } from './defaultGridColState';
import { getRefactoredWatchlistData } from './getRefactoredWatchlistData';
import { getSavedColumns } from './savedData';
import { useWatchlist } from './useWatchlist';
import { useWidgetList } from './useWidgetList';
import { WatchlistMiniGrid } from './WatchlistMiniGrid';

const CARD_ROWS = 16;

/** The name and the first prices of a list, on the card of its container. */
export function WatchlistMiniContent(props: MiniWidgetProps) {
  const { widgetTabData, isListFocused } = props;
  const colors = useAppColors();
  const preferences = useSelector(getPreferences);
  const today = useNow('day');
  const { fillIn } = useWidget(props);
  const { shown, unsaved, symbolCodes, priceDays, isRolling } = useWidgetList(props);
  // Also loaded behind the full view, so that the card is ready when that is closed.
  const { prices, error, isWlLoading, fetchWlData } = useWatchlist({
    symbolCodes: symbolCodes.slice(0, CARD_ROWS),
    priceDates: priceDays.map(({ rowDate }) => rowDate),
    isRolling,
    isShown: isListFocused,
  });

  useEffect(() => {
    if (unsaved) fillIn(unsaved);
  }, [unsaved, fillIn]);

  const renderPrices = () => {
    if (isWlLoading) return <Loader style={styles.fill} />;
    if (error) {
      return (
        <Error
          showNetworkError
          error={error}
          onRetry={fetchWlData}
          pointerEvents="none"
          testId="watchlist-error"
        />
      );
    }
    const { sortedData, symbolWisePriceData } = prices;
    if (sortedData.length === 0) {
      return (
        <Empty
          accessibilityLabel="watchlist empty"
          message={t('watchlist.noData')}
          testId="watchlist-empty"
        />
      );
    }
    const saved = getSavedColumns(widgetTabData);
    return (
      <WatchlistMiniGrid
        columns={getVisibleAndOrderedColumnDefs(defaultGridColState, saved, priceDays).map(
          withOwnTitle,
        )}
        rows={getRefactoredWatchlistData(sortedData, symbolWisePriceData, preferences, today)}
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
