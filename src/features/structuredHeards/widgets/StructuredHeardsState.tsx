import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { PagingPlaceholder } from '@/components/lists/PagingPlaceholder';
import { t } from '@/i18n/t';
import type { PagingState } from '@/store/createPagingReducerHandler';

type StructuredHeardsStateProps = {
  /** None before a market is chosen. */
  list: PagingState<unknown> | undefined;
  /** Opens the filter, in which a market can be chosen. */
  onFilterPress?: () => void;
  onRetry?: () => void;
  pointerEvents?: ViewProps['pointerEvents'];
  /** The table of the records. */
  children: ReactNode;
};

/** The table of a widget, or a message in its place. */
export function StructuredHeardsState({
  list,
  onFilterPress,
  onRetry,
  pointerEvents,
  children,
}: StructuredHeardsStateProps) {
  if (!list) {
    return (
      <Empty
        buttonText={t('filtersCommon.title')}
        onPress={onFilterPress}
        title={t('heards.selectMarket')}
      />
    );
  }
  if (list.data.length > 0) return children;
  return (
    <PagingPlaceholder
      emptyMessage={t('heards.emptyMessage')}
      emptyTitle={t('heards.emptyTitle')}
      error={list.error}
      errorTestId="market-heards-error"
      loadType={list.loadType}
      onLoad={onRetry}
      pointerEvents={pointerEvents}
    />
  );
}
