import { Empty } from '@/components/feedback/Empty';
import { t } from '@/i18n/t';

/** Stands for the orders or trades of a window that has none. */
export const EmptyWindow = ({ testId }: { testId?: string }) => (
  <Empty
    message={t('moc.marketActivity.emptyMessage')}
    testId={testId}
    title={t('moc.marketActivity.emptyTitle')}
  />
);
