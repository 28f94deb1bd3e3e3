import { Empty } from '@/components/feedback/Empty';
import { t } from '@/i18n/t';

import { getScreenTitle } from '../getScreenTitle';
import { useActiveParamsInfo } from '../hooks/useActiveParamsInfo';

type MissingScreenProps = {
  route: { name: string; params?: object };
  navigation: { goBack: () => void };
};

/** Stands in for a screen that the app has not been given. */
export function MissingScreen({ route, navigation }: MissingScreenProps) {
  const { showBottomBar } = useActiveParamsInfo();

  return (
    <Empty
      buttonText={t('common.back')}
      message={t('common.error.noContentAvailable')}
      // Where the bar is hidden, nothing else leads on.
      onPress={showBottomBar ? undefined : navigation.goBack}
      testId={`missing-${route.name}`}
      title={getScreenTitle(route)}
    />
  );
}
