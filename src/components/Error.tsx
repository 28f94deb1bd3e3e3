import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

import { t } from '@/i18n/t';

import { Empty } from './Empty';

export type ErrorProps = {
  /** The failure to describe. */
  error?: unknown;
  /** Without it there is neither a retry link nor a pull to refresh. */
  onRetry?: () => void;
  /** Describes a network failure that is not a lost connection like any other error. */
  showNetworkError?: boolean;
  title?: string;
  message?: string;
  testId?: string;
  pointerEvents?: ViewProps['pointerEvents'];
  style?: StyleProp<ViewStyle>;
};

/** The standard panel of a screen or list whose content could not be loaded. */
export function Error({
  onRetry,
  title = t('common.error.communicationTitle'),
  message = t('common.error.communicationMessage'),
  testId,
  style,
}: ErrorProps) {
  return (
    <Empty
      buttonText={t('common.error.retry')}
      message={message}
      onPress={onRetry}
      style={style}
      testId={testId}
      title={title}
    />
  );
}
