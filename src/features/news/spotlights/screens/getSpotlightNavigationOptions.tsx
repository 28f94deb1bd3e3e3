import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

/** The header of the list as a page of the main menu: its name, and the way back. */
export function getSpotlightNavigationOptions({
  route: { params },
  isScreenReaderEnabled,
}: HeaderInput<typeof MENU_ROUTES.Spotlights>): HeaderOptions {
  const title = params?.from ?? t('spotlights.title');
  const back = <HeaderBackButton canGoBack onPress={() => NavigationService.goBack()} />;
  const right = (
    <FavoritePageIcon
      isFromScreen={MENU_ROUTES.Spotlights}
      name={params?.from}
      route={MENU_ROUTES.Spotlights}
      routeParams={params ?? {}}
    />
  );
  return isScreenReaderEnabled
    ? {
        headerTitle: () => <CustomHeaderTitle title={title} />,
        headerLeft: () => back,
        headerRight: () => right,
      }
    : {
        header: () => (
          <ScreenHeader hasShadow headerLeft={back} headerRight={right} headerTitle={title} />
        ),
      };
}
