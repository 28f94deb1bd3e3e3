import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';

import { ActionButton, type ActionButtonProps } from '../buttons/ActionButton';
import { Loader } from '../feedback/Loader';
import { LogoImage } from '../pictures/LogoImage';
import { Text } from '../text/Text';

export type PreconditionScreenProps = {
  title?: string;
  message?: string;
  titleStyle?: StyleProp<TextStyle>;
  messageStyle?: StyleProp<TextStyle>;
  renderIcon?: () => ReactNode;
  actions?: readonly ActionButtonProps[];
  /** Shows an activity indicator in place of icon, texts and actions. */
  loading?: boolean;
};

/** The full-screen message in front of the app while something has to happen first. */
export function PreconditionScreen({
  title,
  message,
  titleStyle,
  messageStyle,
  renderIcon,
  actions,
  loading = false,
}: PreconditionScreenProps) {
  const styles = useThemeStyle(styleCreator);
  const { isPortrait, isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const isNarrow = isPortrait && !isTablet;
  const isLow = isLandScape && !isTablet;

  return (
    <SafeAreaView style={styles.screen}>
      <SafeAreaView edges={['top']} style={styles.top}>
        <LogoImage
          isHeader={false}
          style={[styles.logo, isNarrow && styles.narrowLogo, isLow && styles.lowLogo]}
          variant="1"
        />
      </SafeAreaView>
      {loading ? (
        <Loader style={styles.body} />
      ) : (
        <>
          <View style={styles.body}>
            {renderIcon?.()}
            <Text style={[styles.title, titleStyle]}>{title}</Text>
            <Text style={[styles.message, messageStyle]}>{message}</Text>
          </View>
          {actions?.map((action) => (
            <ActionButton
              key={action.testId ?? action.title}
              {...action}
              containerStyle={[styles.action, action.containerStyle]}
            />
          ))}
        </>
      )}
    </SafeAreaView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      paddingRight: 16,
      paddingBottom: 16,
      paddingLeft: 16,
      backgroundColor: colors.panel,
    },
    top: { alignItems: 'center' },
    logo: { position: 'absolute', top: 24, width: '20%', maxHeight: 160, aspectRatio: 1 },
    narrowLogo: { width: '40%' },
    // On a phone on its side the texts need the height.
    lowLogo: { position: 'relative', top: 0, width: 'auto', height: 48, marginTop: 8 },
    body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    title: { fontSize: 28, textAlign: 'center', color: colors.label },
    message: { marginTop: 16, paddingHorizontal: 16, fontSize: 16, textAlign: 'center' },
    action: { flex: 0, borderWidth: 0 },
  });
