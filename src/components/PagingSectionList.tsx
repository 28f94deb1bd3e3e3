import {
  SectionList,
  type SectionListProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { RefreshControl } from '@/platform/RefreshControl';
import type { PagingState } from '@/store/createPagingReducerHandler';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { ListScrollEvent } from './FlatList';
import { isListCloseToBottomEdge } from './isListCloseToBottomEdge';
import { PagingFooter } from './PagingFooter';
import { PagingPlaceholder } from './PagingPlaceholder';
import { Text } from './Text';

export type TitledSection<Item> = { title: string; data: readonly Item[] };

export type PagingSectionListProps<Item> = Omit<
  SectionListProps<Item, TitledSection<Item>>,
  | 'onScroll'
  | 'onRefresh'
  | 'refreshing'
  | 'refreshControl'
  | 'onEndReached'
  | 'extraData'
  | 'style'
> &
  Omit<PagingState<Item>, 'data'> & {
    /** The item field that gives the row key. */
    keyField: keyof Item & string;
    /** Asks the screen for a load of this kind; the first one is the screen's own affair. */
    onLoad: (loadType: LoadType) => void;
    refreshEnabled?: boolean;
    emptyTestId?: string;
    emptyTitle?: string;
    emptyMessage?: string;
    errorTestId?: string;
    errorTitle?: string;
    errorMessage?: string;
    /** The flag tells that the list is near its end, where collapsing headers hold still. */
    onScroll?: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
    style?: StyleProp<ViewStyle>;
  };

/** A list of titled sections over a `PagingState`. */
export function PagingSectionList<Item>({
  loadType,
  error,
  errorFrom,
  nextPage,
  keyField,
  onLoad,
  refreshEnabled = true,
  emptyTestId,
  emptyTitle,
  emptyMessage,
  errorTestId,
  errorTitle,
  errorMessage,
  onScroll,
  progressViewOffset = 0,
  style,
  contentContainerStyle,
  ...rest
}: PagingSectionListProps<Item>) {
  const colors = useAppColors();
  const styles = useThemeStyle(styleCreator);
  const { isOfflineMode } = useOfflineModeInfo();
  const loadFailed = Boolean(error) && errorFrom === LoadType.PageLoad;

  const handleEndReached = () => {
    // While anything else runs, its answer decides which rows there are to append to.
    if (loadType === LoadType.Idle && !loadFailed) onLoad(LoadType.PageLoad);
  };

  const isEmptyHidden = isOfflineMode && !error && loadType !== LoadType.Load;

  return (
    <SectionList
      onEndReachedThreshold={0.7}
      renderSectionHeader={({ section }) =>
        section.data.length > 0 ? <Text style={styles.sectionTitle}>{section.title}</Text> : null
      }
      {...rest}
      ListEmptyComponent={
        isEmptyHidden ? null : (
          <PagingPlaceholder
            emptyMessage={emptyMessage}
            emptyTestId={emptyTestId}
            emptyTitle={emptyTitle}
            error={error}
            errorMessage={errorMessage}
            errorTestId={errorTestId}
            errorTitle={errorTitle}
            loadType={loadType}
            onLoad={onLoad}
          />
        )
      }
      ListFooterComponent={
        <PagingFooter loadFailed={loadFailed} loadType={loadType} onLoad={onLoad} />
      }
      contentContainerStyle={[styles.content, contentContainerStyle]}
      extraData={loadType}
      keyExtractor={(item) => String(item[keyField])}
      onEndReached={nextPage === -1 ? undefined : handleEndReached}
      onScroll={(event) => onScroll?.(event, isListCloseToBottomEdge(event.nativeEvent))}
      refreshControl={
        refreshEnabled ? (
          <RefreshControl
            colors={[colors.link]}
            onRefresh={() => onLoad(LoadType.Refresh)}
            progressViewOffset={progressViewOffset}
            refreshing={loadType === LoadType.Refresh}
            tintColor={colors.headText}
          />
        ) : undefined
      }
      style={[styles.list, style]}
    />
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    list: { flex: 1 },
    content: {
      flexGrow: 1,
      paddingTop: 2 * metrics.gridStep,
      paddingBottom: 10 * metrics.gridStep,
    },
    sectionTitle: { textAlign: 'right', color: colors.label },
  });
