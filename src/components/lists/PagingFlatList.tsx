import { type StyleProp, StyleSheet, type ViewProps, type ViewStyle } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import type { PagingState } from '@/store/createPagingReducerHandler';
import { metrics } from '@/theme/metrics';

import { FlatList, type FlatListProps } from './FlatList';
import { getPageLoad } from './pageLoad';
import { PagingFooter } from './PagingFooter';
import { PagingPlaceholder } from './PagingPlaceholder';

export type PagingFlatListProps<Item> = Omit<
  FlatListProps<Item>,
  | 'refreshing'
  | 'onRefresh'
  | 'onEndReached'
  | 'extraData'
  | 'ListEmptyComponent'
  | 'ListFooterComponent'
> &
  Partial<Omit<PagingState<Item>, 'data'>> & {
    /** Called when the list needs a load of this kind. The first load is up to the screen. */
    onLoad?: (loadType: LoadType) => void;
    refreshEnabled?: boolean;
    emptyTestId?: string;
    emptyTitle?: string;
    emptyMessage?: string;
    errorTestId?: string;
    errorTitle?: string;
    errorMessage?: string;
    footerLoaderStyle?: StyleProp<ViewStyle>;
    /** Says after the last row what the list lacks, where nothing loads or offers another try. */
    missing?: string;
    /** Hides the message for an empty list, but not that for a failure. */
    isEmptyHidden?: boolean;
    /** Passed to the error view. */
    pointerEvents?: ViewProps['pointerEvents'];
  };

/** The list for a `PagingState`: it refreshes, loads further pages, and shows failures. */
export function PagingFlatList<Item>({
  data,
  loadType = LoadType.Idle,
  error,
  errorFrom = null,
  nextPage = -1,
  onLoad,
  refreshEnabled = true,
  emptyTestId,
  emptyTitle,
  emptyMessage = '',
  errorTestId,
  errorTitle,
  errorMessage,
  footerLoaderStyle,
  missing,
  isEmptyHidden = false,
  pointerEvents = 'auto',
  showViewType = false,
  switcherPaddingTop = 0,
  contentContainerStyle,
  ...rest
}: PagingFlatListProps<Item>) {
  const page = getPageLoad({ nextPage, loadType, error, errorFrom });

  return (
    <FlatList
      {...rest}
      ListEmptyComponent={
        <PagingPlaceholder
          emptyMessage={emptyMessage}
          emptyTestId={emptyTestId}
          emptyTitle={emptyTitle}
          error={error}
          errorMessage={errorMessage}
          errorTestId={errorTestId}
          errorTitle={errorTitle}
          isEmptyHidden={isEmptyHidden}
          loadType={loadType}
          onLoad={onLoad}
          pointerEvents={pointerEvents}
        />
      }
      ListFooterComponent={
        <PagingFooter
          loadFailed={page.hasFailed}
          loadType={loadType}
          loaderStyle={footerLoaderStyle}
          missing={missing}
          onLoad={onLoad}
        />
      }
      contentContainerStyle={[styles.content, contentContainerStyle]}
      data={data}
      extraData={loadType}
      onEndReached={page.canLoad ? () => onLoad?.(LoadType.PageLoad) : undefined}
      onRefresh={refreshEnabled ? () => onLoad?.(LoadType.Refresh) : undefined}
      refreshing={loadType === LoadType.Refresh}
      showViewType={showViewType && Boolean(data?.length)}
      switcherPaddingTop={switcherPaddingTop}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingTop: 2 * metrics.gridStep },
});
