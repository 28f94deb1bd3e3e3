import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import type { WayBack } from '@/features/bookmarks/favorites';
import type { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenNavigation } from '@/hub/routes';

import { PriceProfileActions } from './PriceProfileActions';
import { PriceProfileHeader, PriceProfileTitle } from './PriceProfileHeader';

function goBack(navigation: Pick<ScreenNavigation, 'goBack'>, { route, path }: WayBack) {
  if (route) {
    NavigationService.popToTop();
    NavigationService.navigate(route, { screen: path });
    return;
  }
  navigation.goBack();
}

/** The header of a price profile: the name of the price, and the buttons for its actions. */
export function getPriceProfileOptions({
  route: { name, params },
  navigation,
  isScreenReaderEnabled,
  colors,
}: HeaderInput<typeof MAIN_ROUTES.PriceProfile>): HeaderOptions {
  const back = <HeaderBackButton canGoBack onPress={() => goBack(navigation, params)} />;
  const actions = <PriceProfileActions id={params.id} route={name} />;

  // The header does not scroll away in a workspace, or with a screen reader.
  if (isScreenReaderEnabled || params.ppFromWs) {
    return {
      headerTitle: () => <PriceProfileTitle params={params} />,
      headerTitleAlign: 'center',
      headerLeft: () => back,
      headerRight: () => actions,
      headerStyle: { backgroundColor: colors.panel },
    };
  }
  return {
    header: () => <PriceProfileHeader headerLeft={back} headerRight={actions} params={params} />,
  };
}
