import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { ActionButton } from '@/components/buttons/ActionButton';
import { LogoImage } from '@/components/pictures/LogoImage';
import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { colors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { handleContactEmail } from '@/utils/contactEmail';

function returnToLogin() {
  NavigationService.getOverlayManager()?.hide();
  runOnNextFrame(NavigationService.popToTop);
}

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.NoAccessUser]: undefined;
  }
}

/** For users whose subscription does not include the app. */
export function NoAccessUserScreen() {
  const styles = useThemeStyle(styleCreator);
  const { email } = configService.getSupportItems();

  return (
    <SafeAreaView style={styles.container}>
      <LogoImage style={styles.logo} variant="3" />
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('noAccessUser.title')}
        </Text>
        <Text style={styles.description}>{t('noAccessUser.description')}</Text>
        <Text
          accessibilityRole="link"
          onPress={() => handleContactEmail('mailto', email)}
          style={styles.email}
        >
          {email}
        </Text>
      </View>
      <ActionButton
        containerStyle={styles.button}
        onPress={returnToLogin}
        testId="no-access-user-continue-button"
        title={t('noAccessUser.continueButton')}
      />
    </SafeAreaView>
  );
}

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    container: {
      flex: 1,
      alignItems: 'center',
      padding: 2 * metrics.gridStep,
      backgroundColor: palette.panel,
    },
    logo: { width: 210, height: 40, marginTop: 3 * metrics.gridStep },
    content: { flex: 1, alignItems: 'center', justifyContent: 'center', maxWidth: 472 },
    title: { fontSize: 28, color: palette.label, textAlign: 'center' },
    description: {
      marginVertical: 2 * metrics.gridStep,
      fontSize: 16,
      lineHeight: 24,
      color: palette.bodyText,
      textAlign: 'center',
    },
    email: { fontSize: 16, color: palette.link },
    button: {
      flex: 0,
      width: '100%',
      borderWidth: 1,
      // On a dark background, the black button is visible by its frame.
      borderColor: palette.headText,
      backgroundColor: colors.black,
    },
  });
