import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { t } from '@/i18n/t';

import { useReload } from '../../useReload';

/** In place of a chart that has nothing to draw, be it that nothing has come. */
export function NoData({ template }: { template: Template }) {
  const reload = useReload(template);
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const error = useSelector(selector.error);
  return error ? (
    <Error error={error} onRetry={reload} />
  ) : (
    <Empty title={t('analyticsTemplate.noDataFound')} />
  );
}
