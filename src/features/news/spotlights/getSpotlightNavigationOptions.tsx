import { ScreenHeader } from '@/components/ScreenHeader';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { HeaderBackButton } from '@/navigation/headers/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/navigation/registry';

/** The header of the list as a page of the main menu: its name, and the way back. */
export function getSpotlightNavigationOptions({
  route: { params },
  isScreenReaderEnabled,
}: HeaderInput): HeaderOptions {
  const title = typeof params?.from === 'string' ? params.from : t('spotlights.title');
  const back = <HeaderBackButton canGoBack onPress={() => NavigationService.goBack()} />;
  return isScreenReaderEnabled
    ? { headerTitle: title, headerLeft: () => back }
    : { header: () => <ScreenHeader headerLeft={back} headerTitle={title} /> };
}
