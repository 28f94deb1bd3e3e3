import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ListHandle, ListScrollEvent } from '@/components/lists/FlatList';
import type { RenderRow } from '@/components/lists/listTypes';
import { useRowsInTurn } from '@/components/lists/useRowsInTurn';
import { visiblePositionSettings } from '@/components/lists/visiblePosition';
import { NewItemsBar } from '@/components/notices/NewItemsBar';
import { LoadType } from '@/constants/contentEnums';
import type { HeardsFilterPayload } from '@/features/workspace/filters/heardsPayload';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { t } from '@/i18n/t';

import type { Heards } from '../useHeards';
import { useLoadWhenShown } from '../useLiveList';
import { useSubscribeKeys } from '../useSubscribeKeys';
import { HeardsFilterButton } from './HeardsFilterButton';
import { HeardsList } from './HeardsList';
import { HeardsRealtimeConnector } from './HeardsRealtimeConnector';

/** Cards that are taller than this are drawn all at once, because only a few fit on a screen. */
const LOW_CARD = 100;

type HeardsPureComponentProps = {
  heards: Heards;
  /**
   * Only a visible list loads and listens, because live heards do not say for which list they are.
   */
  isShown: boolean;
  renderItem: RenderRow<HeardRecord>;
  /** The approximate height of a card. */
  estimatedItemSize: number;
  /** The owner saves the filters; the list then reads the saved ones. */
  onFilterApplied: (payload: HeardsFilterPayload, shown: HeardsFilterPayload) => void;
  widgetMainTitle?: string;
  /** The space above the first heard, for a header that floats over the list. */
  topInset?: number;
  onScroll?: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
};

/** The live list of heards. It fills its parent, in whose corner the filter button floats. */
export function HeardsPureComponent({
  heards,
  isShown,
  renderItem,
  estimatedItemSize,
  onFilterApplied,
  widgetMainTitle,
  topInset = 0,
  onScroll,
}: HeardsPureComponentProps) {
  const { heardsFilters, search, list, heardsState, fetchHeards, catchUp, putRealtimeHeard } =
    heards;
  const { data, error, flowState, newCount } = heardsState;
  const wsSubscribeKeys = useSubscribeKeys(heards);
  const scroller = useRef<ListHandle>(null);
  const [isAtTop, setIsAtTop] = useState(true);
  const rows = useRowsInTurn(data, isAtTop && estimatedItemSize <= LOW_CARD);
  const isDue = isShown && heardsFilters.isSettled;

  useLoadWhenShown(search, isDue, heards);
  // When the missing filter trees have been loaded, the list loads by itself.
  const reload = heardsFilters.retryFailed ?? fetchHeards;

  /** The heards that were held back are in the list by the next frame. */
  const scrollToTop = () =>
    requestAnimationFrame(() => scroller.current?.scrollToOffset({ offset: 0, animated: false }));

  useEffect(() => {
    if (flowState !== 'play') return;
    const frame = scrollToTop();
    return () => cancelAnimationFrame(frame);
  }, [flowState]);

  const showNewest = () => {
    list.showNewest();
    scrollToTop();
  };

  const handleScroll = (event: ListScrollEvent, isCloseToBottom?: boolean) => {
    const { y } = event.nativeEvent.contentOffset;
    // Further down, new heards stay out of sight above the others.
    const isNowAtTop = y <= visiblePositionSettings.autoscrollToTopThreshold;
    list.noteMove(!isNowAtTop);
    setIsAtTop(isNowAtTop);
    onScroll?.(event, isCloseToBottom);
  };

  return (
    <>
      <HeardsList
        contentContainerStyle={{ paddingTop: topInset }}
        estimatedItemSize={estimatedItemSize}
        flatListComponent="stream"
        innerRef={scroller}
        list={{
          ...heardsState,
          data: rows,
          ...(!heardsFilters.isSettled && { loadType: LoadType.Load }),
        }}
        onLoad={(loadType) => (loadType === LoadType.PageLoad ? list.loadNextPage() : reload())}
        onScroll={handleScroll}
        renderItem={renderItem}
      />
      <View pointerEvents="box-none" style={[styles.pill, { top: topInset }]}>
        <NewItemsBar onPress={showNewest} visible={newCount > 0}>
          {t('workspace.heardsWidget.newHeardsBar', { count: newCount })}
        </NewItemsBar>
      </View>
      <HeardsFilterButton
        heardsFilters={heardsFilters}
        onFilterApplied={onFilterApplied}
        widgetMainTitle={widgetMainTitle}
      />
      {isDue && (!error || data.length > 0) && (
        <HeardsRealtimeConnector
          onItem={putRealtimeHeard}
          onMissed={heardsFilters.retryFailed ?? catchUp}
          subscribeFilters={wsSubscribeKeys}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pill: { position: 'absolute', right: 0, left: 0, height: 100, marginTop: -30 },
});
