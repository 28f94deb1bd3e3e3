import { useNavigation } from '@react-navigation/native';
import { Pressable, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { LogoImage } from '@/components/pictures/LogoImage';
import { buildParams } from '@/config/buildParams';
import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { metrics } from '@/theme/metrics';

/** The left of the menu pages' headers: home, and the logo, which opens the debug menu. */
export function HeaderHomeLogo({ canGoBack = true }: { canGoBack?: boolean }) {
  const colors = useAppColors();
  const navigation = useNavigation();

  const openDebugMenu = () => {
    if (buildParams.getBuildType() !== 'private') return;
    NavigationService.getOverlayManager()?.show({ id: Overlays.EnvSwitch });
  };

  return (
    <View style={styles.row}>
      {canGoBack && (
        <Icon
          accessibilityLabel="home"
          color={colors.label}
          hitSlop={metrics.hitSlopSmall}
          name="Tavrin/home"
          onPress={() => navigation.navigate(MENU_ROUTES.Main, undefined, { pop: true })}
          size={16}
          testId={AppConstants.APP_NAME}
        />
      )}
      <Pressable
        accessibilityLabel={AppConstants.APP_NAME}
        accessibilityRole="header"
        onLongPress={openDebugMenu}
        style={styles.logoArea}
        testID="menu-heading"
      >
        <LogoImage variant="3" style={styles.logo} />
      </Pressable>
    </View>
  );
}

const styles = {
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * metrics.gridStep,
    // Aligns the logo with the entries of the menu.
    paddingLeft: 3 * metrics.gridStep,
  },
  logoArea: { justifyContent: 'center', width: 210, height: 40 },
  logo: { width: 110, height: 24 },
} as const;
