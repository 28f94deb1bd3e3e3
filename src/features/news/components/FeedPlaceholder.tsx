import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

import { NewsListSkeleton } from './NewsListSkeleton';

type FeedPlaceholderProps = {
  isLoading: boolean;
  /** The error because of which there are no articles. */
  error: unknown;
  onRetry: () => void;
  /** The prefix of the list's texts and test ids. */
  texts: 'news' | 'spotlights';
  testId: string;
};

const getTexts = (name: FeedPlaceholderProps['texts'], kind: 'empty' | 'error') => {
  const [titleKey, messageKey]: TextKey[] = [`${name}.${kind}.title`, `${name}.${kind}.message`];
  const [title, message] = [t(titleKey), t(messageKey)];
  return { title, message, accessibilityLabel: `${title}--${message}` };
};

/** Shown in place of an empty list of articles. */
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
        // Without a connection, retrying or reporting would not help.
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
