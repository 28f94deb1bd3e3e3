import { StyleSheet } from 'react-native';

import type { RenderRow } from '@/components/lists/listTypes';
import {
  CARD_SIZE,
  getSettledList,
  toCardList,
  useCardList,
} from '@/features/workspace/filters/useSearchList';
import type { MiniWidgetProps } from '@/features/workspace/widgetProps';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import type { PagingState } from '@/store/createPagingReducerHandler';
import { metrics } from '@/theme/metrics';

import { HeardsList } from '../components/HeardsList';
import { WorkspaceHeardItem } from '../components/WorkspaceHeardItem';
import { useHeards } from '../useHeards';
import { useHeldWhileCovered } from '../useHeldWhileCovered';
import { useLoadOnCard } from '../useLiveList';

type HeardsMiniWidgetProps = MiniWidgetProps<PagingState<HeardRecord>>;

const renderHeard: RenderRow<HeardRecord> = ({ item }) => <WorkspaceHeardItem item={item} />;

/** The first heards of a tab, on the card of its container. */
export function HeardsMiniWidget(props: HeardsMiniWidgetProps) {
  return <HeardsListPureComponent {...props} renderItem={renderHeard} />;
}

/** Shows the last data of the full view; before that, the result of a short search of its own. */
function HeardsListPureComponent({
  widgetTabData,
  updatedData,
  isListFocused,
  renderItem,
}: HeardsMiniWidgetProps & { renderItem: RenderRow<HeardRecord> }) {
  const { heardsFilters, search, heardsState, ...loads } = useHeards(widgetTabData, CARD_SIZE);
  const cardData = useHeldWhileCovered(updatedData, isListFocused);
  const list = toCardList(useCardList(cardData, heardsState));
  const hasList = getSettledList(cardData) !== undefined;

  useLoadOnCard(search, isListFocused && heardsFilters.isSettled, loads, hasList);

  return (
    <HeardsList
      contentContainerStyle={styles.content}
      list={list}
      onLoad={loads.fetchHeards}
      pointerEvents="none"
      renderItem={renderItem}
      scrollEnabled={false}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 0, paddingBottom: 0, paddingHorizontal: 1.5 * metrics.gridStep },
});
