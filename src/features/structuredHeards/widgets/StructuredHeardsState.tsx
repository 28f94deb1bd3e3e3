import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

import { PagingPlaceholder } from '@/components/lists/PagingPlaceholder';
import { LoadType } from '@/constants/contentEnums';
import { t } from '@/i18n/t';
import type { PagingState } from '@/store/createPagingReducerHandler';

type StructuredHeardsStateProps = {
  /** None before a market is chosen. */
  list: PagingState<unknown> | undefined;
  onRetry?: () => void;
  pointerEvents?: ViewProps['pointerEvents'];
  /** The table of the records. */
  children: ReactNode;
};

/** The table of a widget, or a message in its place. */
export function StructuredHeardsState({
  list,
  onRetry,
  pointerEvents,
  children,
}: StructuredHeardsStateProps) {
  if (list?.data.length) return children;
  return (
    <PagingPlaceholder
      emptyMessage={t('heards.emptyMessage')}
      emptyTitle={t('heards.emptyTitle')}
      error={list?.error}
      errorTestId="market-heards-error"
      loadType={list?.loadType ?? LoadType.Idle}
      onLoad={onRetry}
      pointerEvents={pointerEvents}
    />
  );
}
