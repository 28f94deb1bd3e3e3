import { Empty } from '@/components/Empty';
import { Error } from '@/components/Error';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

import { NewsListSkeleton } from './NewsListSkeleton';

type FeedPlaceholderProps = {
  isLoading: boolean;
  hasFailed: boolean;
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
  hasFailed,
  onRetry,
  texts,
  testId,
}: FeedPlaceholderProps) {
  if (isLoading) return <NewsListSkeleton />;
  if (hasFailed) {
    const { title, message } = getTexts(texts, 'error');
    return <Error message={message} onRetry={onRetry} testId={`${testId}-error`} title={title} />;
  }
  return <Empty {...getTexts(texts, 'empty')} testId={`${testId}-empty`} />;
}
