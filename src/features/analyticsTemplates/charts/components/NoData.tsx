import { Empty } from '@/components/feedback/Empty';
import { t } from '@/i18n/t';

/** In place of a chart that has nothing to draw. */
export const NoData = () => <Empty title={t('analyticsTemplate.noDataFound')} />;
