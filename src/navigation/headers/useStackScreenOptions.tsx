import {
  type HeaderBackButtonProps,
  HeaderTitle,
  type HeaderTitleProps,
} from '@react-navigation/elements';
import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { headerStyleCreator, landscapeRight } from '@/components/screen/stackHeaderStyles';
import { useScreenName } from '@/hooks/accessibility/useScreenName';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { HeaderHomeLogo } from './HeaderHomeLogo';
import {
  getRouteHasHeaderWithShadow,
  getRouteHasOfflineOffset,
  isMenuHeaderRoute,
  isStillRoute,
} from './screenOptionRules';

type OptionsInput = { route: { name: string; params?: object } };

/** Returns the default options for all screens of the main stack, the dashboard and the menu. */
export function useStackScreenOptions(extraOptions: StackNavigationOptions = floatingHeader) {
  const colors = useAppColors();
  const styles = useThemeStyle(headerStyleCreator);
  const { offlineMessageHeight } = useOfflineModeInfo();
  const { isPortrait } = useOrientationContext();
  const { isTablet } = useTabletContext();

  const headerHeight =
    !isPortrait && !isTablet ? { height: metrics.landScapeMobileHeaderHeight } : undefined;

  return ({ route }: OptionsInput): StackNavigationOptions => {
    const { name, params } = route;
    const isMenuPage = isMenuHeaderRoute(name);

    return {
      animation: isIOS || !isStillRoute(name) ? 'default' : 'none',
      cardStyle: {
        backgroundColor: colors.background,
        paddingTop: getRouteHasOfflineOffset(name) ? offlineMessageHeight : 0,
      },
      headerStyle: [
        styles.header,
        getRouteHasHeaderWithShadow(name, params) && styles.shadowedHeader,
        headerHeight,
      ],
      headerRightContainerStyle: !isPortrait && landscapeRight,
      headerTitle: renderTitle,
      headerTitleAlign: 'center',
      headerTitleStyle: isMenuPage ? undefined : styles.headerTitle,
      headerLeft: isMenuPage ? renderHomeLogo : renderBackButton,
      title: '',
      ...extraOptions,
    };
  };
}

const floatingHeader: StackNavigationOptions = {
  headerMode: 'float',
  // The dashboard is a modal, and without a transition of their own iPhones would take all pages
  // above it for modals, too: they would lie lower, and close by a swipe down.
  ...(isIOS && TransitionPresets.SlideFromRightIOS),
};

// The header calls these as functions, so that they must hold no hooks of their own.
const renderHomeLogo = (props: HeaderBackButtonProps & { canGoBack?: boolean }) => (
  <HeaderHomeLogo canGoBack={props.canGoBack} />
);

const renderTitle = (props: HeaderTitleProps) => <Title {...props} />;

const renderBackButton = (props: HeaderBackButtonProps & { canGoBack?: boolean }) => (
  <HeaderBackButton canGoBack={props.canGoBack} onPress={props.onPress} />
);

function Title(props: HeaderTitleProps) {
  useScreenName(props.children);
  return <HeaderTitle {...props} />;
}
