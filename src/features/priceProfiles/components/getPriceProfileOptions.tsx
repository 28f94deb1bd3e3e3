import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import type { MAIN_ROUTES } from '@/hub/names';

import { PriceProfileActions } from './PriceProfileActions';
import { PriceProfileHeader, PriceProfileTitle } from './PriceProfileHeader';

/** The header of a price profile: the name of the price, and the buttons for its actions. */
export function getPriceProfileOptions({
  route: { name, params },
  navigation,
  isScreenReaderEnabled,
  colors,
}: HeaderInput<typeof MAIN_ROUTES.PriceProfile>): HeaderOptions {
  const back = <HeaderBackButton canGoBack onPress={() => navigation.goBack()} />;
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
