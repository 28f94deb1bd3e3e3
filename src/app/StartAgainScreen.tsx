import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';

import { t } from '@/i18n/t';
import { hideSplashScreen } from '@/platform/drawing/splashScreen';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type StartAgainScreenProps = {
  /** Tries again with the stored data; undefined where that cannot help. */
  onRetry?: () => void;
  /** Starts without the stored data. */
  onStartAgain: () => void;
};

/** Replaces the whole app. It does not use the kit, which needs a working store for its theme. */
export function StartAgainScreen({ onRetry, onStartAgain }: StartAgainScreenProps) {
  const palette = colors[useColorScheme() === 'dark' ? 'dark' : 'light'];

  useEffect(() => void hideSplashScreen(), []);

  const renderButton = (label: string, onPress: () => void) => (
    <Pressable onPress={onPress} role="button" style={styles.button}>
      <Text style={[styles.label, { color: palette.link }]}>{label}</Text>
    </Pressable>
  );

  return (
    <View style={[styles.screen, { backgroundColor: palette.background }]} testID="start-again">
      <Text role="heading" style={[styles.title, { color: palette.headText }]}>
        {t('common.error.apiErrorTitle')}
      </Text>
      <Text style={[styles.message, { color: palette.bodyText }]}>
        {t('common.error.startAgainMessage')}
      </Text>
      {onRetry && renderButton(t('common.error.retry'), onRetry)}
      {renderButton(t('common.error.startAgain'), onStartAgain)}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 3 * metrics.gridStep,
  },
  title: { fontSize: 20, textAlign: 'center' },
  message: {
    maxWidth: 320,
    marginTop: metrics.gridStep,
    marginBottom: 2 * metrics.gridStep,
    lineHeight: 20,
    textAlign: 'center',
  },
  button: { padding: 2 * metrics.gridStep },
  label: { fontSize: 16, textTransform: 'uppercase' },
});
