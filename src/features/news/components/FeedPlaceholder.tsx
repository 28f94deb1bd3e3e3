import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

import { NewsListSkeleton } from './NewsListSkeleton';

type FeedPlaceholderProps = {
  isLoading: boolean;
  /** Why there are none. */
  error: unknown;
  onRetry: () => void;
  /** The texts of the list, and its test ids but for their ends. */
  texts: 'news' | 'spotlights';
  testId: string;
};

const getTexts = (name: FeedPlaceholderProps['texts'], kind: 'empty' | 'error') => {
  const [titleKey, messageKey]: TextKey[] = [`${name}.${kind}.title`, `${name}.${kind}.message`];
  const [title, message] = [t(titleKey), t(messageKey)];
  return { title, message, accessibilityLabel: `${title}--${message}` };
};

/** What a list of articles shows while it has none. */
export function FeedPlaceholder({
  isLoading,
  error,
  onRetry,
  texts,
  testId,
}: FeedPlaceholderProps) {
  const { isOfflineMode } = useOfflineModeInfo();

  if (isLoading) return <NewsListSkeleton />;
  if (error) {
    const { title, message } = getTexts(texts, 'error');
    return (
      <Error
        // Without a connection there is nothing to retry or to report.
        error={isOfflineMode ? error : undefined}
        message={message}
        onRetry={onRetry}
        testId={`${testId}-error`}
        title={title}
      />
    );
  }
  return <Empty {...getTexts(texts, 'empty')} testId={`${testId}-empty`} />;
}
