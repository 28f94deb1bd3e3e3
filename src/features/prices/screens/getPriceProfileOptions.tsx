/*
 * Builds the header options of the price profile screen from the route's params. While a screen
 * reader runs, it fills the title, left and right slots of the navigator's own header; otherwise
 * one component draws the whole header from the same back button and actions.
 */
import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { NavigationService } from '@/hub/NavigationService';
import type { HeaderInput, HeaderOptions, ScreenNavigation } from '@/navigation/registry';

import { PriceProfileActions } from './PriceProfileActions';
import type { PriceProfileParams } from './profileParams';

function goBack(navigation: ScreenNavigation, { route, path }: Partial<PriceProfileParams>) {
  if (route) {
    // The stack goes back to its first screen before the given route opens, so the screens passed
    // on the way here are not left underneath it.
    NavigationService.popToTop();
    NavigationService.navigate(route, { screen: path });
    return;
  }
  navigation.goBack();
}

/** The header of a price profile: the name of the price, and what can be done with it. */
export function getPriceProfileOptions({
  route,
  navigation,
  isScreenReaderEnabled,
  colors,
}: HeaderInput): HeaderOptions {
  const params: Partial<PriceProfileParams> = route.params ?? {};
  // An empty description also falls back to the fixed title.
  const title = params.description || 'Price profile';
  const back = <HeaderBackButton canGoBack onPress={() => goBack(navigation, params)} />;
  const actions = <PriceProfileActions id={params.id ?? ''} />;

  if (isScreenReaderEnabled) {
    return {
      headerTitle: () => <CustomHeaderTitle title={title} />,
      headerTitleAlign: 'center',
      headerLeft: () => back,
      headerRight: () => actions,
      headerStyle: { backgroundColor: colors.panel },
    };
  }
  return {
    header: () => (
      <ScreenHeader isPriceProfile headerLeft={back} headerRight={actions} headerTitle={title} />
    ),
  };
}
