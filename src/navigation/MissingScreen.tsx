import { Empty } from '@/components/Empty';
import { t } from '@/i18n/t';

import { getScreenTitle } from './getScreenTitle';

/** Stands in for a screen that the app has not been given. */
export function MissingScreen({ route }: { route: { name: string; params?: object } }) {
  return (
    <Empty
      message={t('common.error.noContentAvailable')}
      testId={`missing-${route.name}`}
      title={getScreenTitle(route)}
    />
  );
}
