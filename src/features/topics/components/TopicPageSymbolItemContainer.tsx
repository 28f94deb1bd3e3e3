import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import {
  searchPriceItemMoreMenuActions,
  topicPagePriceItemMoreMenuActions,
} from '@/components/menus/contextMenuActions';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { useSymbolSwipeActions } from '@/features/searchArea/components/prices/useSymbolSwipeActions';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useColumnsNumber } from '@/hooks/useColumnsNumber';
import { TOPIC_PAGE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import type { SymbolsViewMode } from '@/store/settings/settingsKeys';
import { BottomOffset, metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { addRemoveChartSymbol } from '../actions';
import { showSelectOne } from '../useTopicPageChartSelection';
import { useTopicPageSelector } from '../useTopicPageSelector';

type TopicPageSymbolItemContainerProps = {
  item: PriceSymbol;
  /** Position in the list, for the layout of tiles. */
  index: number;
  topicPageId: string;
  /** The grid can be charted. */
  isDisplayChart: boolean;
  viewMode: SymbolsViewMode;
};

export const addToWatchlistParams = { navigateBackOnCancel: true, navigateToWatchlistRoute: false };

/** A price of a topic page, as a row or a tile. */
export const TopicPageSymbolItemContainer = memo(function TopicPageSymbolItemContainer({
  item,
  index,
  topicPageId: id,
  isDisplayChart,
  viewMode,
}: TopicPageSymbolItemContainerProps) {
  const { Symbol: symbol, Description: description } = item;
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const { getItemTileStyle } = useColumnsNumber(viewMode);
  const { onAddToWatchlist } = useAddToWatchlist();
  const { selector, gridId } = useTopicPageSelector(id);
  const isSelected = useSelector(selector.isSymbolSelected(symbol));
  const lastSelected = useSelector(selector.getLastSelectedSymbol);

  const toggleInChart = () => {
    if (lastSelected === symbol) showSelectOne();
    else dispatch(addRemoveChartSymbol({ id, gridId, symbol }));
  };

  const { actions, isAlerted, openMenu, hasWatchListAccess } = useSymbolSwipeActions({
    ...addToWatchlistParams,
    symbol: item,
    actionItems: isDisplayChart
      ? topicPagePriceItemMoreMenuActions
      : searchPriceItemMoreMenuActions,
    onChartPress: toggleInChart,
    addToChartLabel: isSelected ? 'removeChart' : 'addChart',
  });

  const openProfile = () =>
    NavigationService.navigate(TOPIC_PAGE_TABS.PriceProfile, {
      id: symbol,
      description,
      gridId,
    });

  return (
    <SymbolItemContainer
      showContextButton
      actions={actions}
      contextMenuAction={openMenu}
      forceViewMode={viewMode}
      isAlerted={isAlerted}
      isInChart={isSelected && isDisplayChart}
      isShowChart={isTablet}
      item={item}
      onFullSwipe={
        hasWatchListAccess
          ? () => onAddToWatchlist(item, BottomOffset.small, addToWatchlistParams)
          : undefined
      }
      onPress={openProfile}
      parentId={TOPIC_PAGE_TABS.Prices}
      rowId={symbol}
      style={viewMode === 'tile' ? getItemTileStyle(index) : styles.row}
    />
  );
});

const styles = StyleSheet.create({ row: { marginBottom: 2 * metrics.gridStep } });
