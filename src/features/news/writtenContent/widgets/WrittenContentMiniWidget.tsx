import { StyleSheet, View } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import {
  CARD_SIZE,
  getSettledList,
  toCardList,
  useCardList,
  useCardLoads,
} from '@/features/workspace/filters/useSearchList';
import type { MiniWidgetProps } from '@/features/workspace/widgetProps';
import { useAppColors } from '@/hooks/useAppColors';

import { WrittenContentItem } from '../../components/WrittenContentItem';
import { useWrittenContent, type WrittenContentState } from '../useWrittenContent';
import { useWrittenContentFilters } from '../useWrittenContentFilters';
import { WrittenContentList } from './WrittenContentList';

function Divider() {
  return <View style={[styles.divider, { backgroundColor: useAppColors().fadeLine }]} />;
}

/** The first articles of a tab, on the card of its container. */
export function WrittenContentMiniWidget({
  widgetTabData,
  updatedData,
  isListFocused,
}: MiniWidgetProps<WrittenContentState>) {
  const { facetLoading, search } = useWrittenContentFilters(widgetTabData);
  const { writtenContentState, fetchWrittenContent } = useWrittenContent();
  const published = getSettledList(updatedData);
  const list = toCardList(useCardList(updatedData, writtenContentState));

  const load = (loadType: LoadType) =>
    fetchWrittenContent({ ...search, loadType, pageSize: CARD_SIZE });
  useCardLoads(search, isListFocused && !facetLoading, load, published !== undefined);

  return (
    <WrittenContentList
      {...list}
      ItemSeparatorComponent={Divider}
      contentContainerStyle={styles.content}
      errorTestId="widget-written-content-mini-error"
      pointerEvents="none"
      refreshEnabled={false}
      renderItem={({ item }) => <WrittenContentItem isMiniView item={item} rootViewType="View" />}
      scrollEnabled={false}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 0 },
  divider: { height: StyleSheet.hairlineWidth },
});
