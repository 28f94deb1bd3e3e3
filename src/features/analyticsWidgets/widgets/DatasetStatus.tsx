import { StyleSheet } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { WidgetMessage } from '@/features/workspace/constants';
import { t } from '@/i18n/t';

import type { DataSetError } from '../types';

type DatasetStatusProps = {
  isLoading: boolean;
  error?: DataSetError;
  /** Explains why there is nothing to show, if there was no error. */
  message?: string;
  onRetry: () => void;
  testId: string;
};

/** Shown in place of a chart or a grid. */
export function DatasetStatus({ isLoading, error, message, onRetry, testId }: DatasetStatusProps) {
  if (isLoading) return <Loader style={styles.fill} />;
  if (error?.isFatal)
    return <FailedLoad isRefused={error.isRefused} onRetry={onRetry} style={styles.error} />;
  const { MAX_DATA, MAX_NAMES } = WidgetMessage;
  const text = error
    ? t(`workspace.analyticData.${error.hasTooManyNames ? MAX_NAMES : MAX_DATA}`)
    : (message ?? t('common.emptyTitle'));
  return <Empty accessibilityLabel={text} message={text} style={styles.fill} testId={testId} />;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, error: { paddingVertical: 32 } });
