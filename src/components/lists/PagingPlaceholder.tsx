import { StyleSheet, type ViewProps } from 'react-native';

import { LoadType } from '@/constants/contentEnums';

import { Empty } from '../feedback/Empty';
import { Error } from '../feedback/Error';
import { Loader } from '../feedback/Loader';

export type PagingPlaceholderProps = {
  loadType: LoadType;
  error: unknown;
  onLoad?: (loadType: LoadType) => void;
  emptyTestId?: string;
  emptyTitle?: string;
  emptyMessage?: string;
  errorTestId?: string;
  errorTitle?: string;
  errorMessage?: string;
  isEmptyHidden?: boolean;
  pointerEvents?: ViewProps['pointerEvents'];
};

/** What a paged list shows while it has no rows: a loader, the empty message or the failure. */
export function PagingPlaceholder({
  loadType,
  error,
  onLoad,
  emptyTestId,
  emptyTitle,
  emptyMessage,
  errorTestId,
  errorTitle,
  errorMessage,
  isEmptyHidden = false,
  pointerEvents,
}: PagingPlaceholderProps) {
  if (loadType === LoadType.Load) return <Loader style={styles.fill} />;
  if (!error) {
    return isEmptyHidden ? null : (
      <Empty
        accessibilityLabel={`${emptyTitle ?? ''}--${emptyMessage ?? ''}`}
        message={emptyMessage}
        testId={emptyTestId}
        title={emptyTitle}
      />
    );
  }
  return (
    <Error
      error={error}
      message={errorMessage}
      onRetry={onLoad && (() => onLoad(LoadType.Load))}
      pointerEvents={pointerEvents}
      testId={errorTestId}
      title={errorTitle}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
