import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { colors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Loader } from '../feedback/Loader';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import { ActionButtonType, ActionButtonUse } from './actionButtonTypes';

export type ActionButtonProps = {
  title: string;
  /** The title, unless given. */
  accessibilityLabel?: string;
  onPress?: () => void;
  testId?: string;
  disabled?: boolean;
  /** Shows a spinner beside the title. */
  loading?: boolean;
  use?: ActionButtonUse;
  type?: ActionButtonType;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** The large button of dialogs and forms. */
export function ActionButton({
  title,
  accessibilityLabel = title,
  onPress,
  testId,
  disabled = false,
  loading = false,
  use = ActionButtonUse.Primary,
  type = ActionButtonType.Button,
  containerStyle,
  textStyle,
}: ActionButtonProps) {
  const styles = useThemeStyle(styleCreator);
  const kind = `${use}-${type}` as const;

  return (
    <PressArea
      {...testIdProps(testId, { disabled, accessibilityLabel })}
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, styles[kind], containerStyle, disabled && styles.disabled]}
    >
      <Text
        isBold
        accessible={false}
        importantForAccessibility="no"
        style={[styles.title, styles[`${kind}-title`], textStyle]}
      >
        {title}
      </Text>
      {loading && <Loader color={colors.dark.headText} style={styles.loader} />}
    </PressArea>
  );
}

const MIN_HEIGHT = 6.5 * metrics.gridStep;

const filled = (color: string): ViewStyle => ({ backgroundColor: color, borderColor: color });

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    button: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      // A browser would let a button that does not share a row shrink to its padding.
      minHeight: MIN_HEIGHT,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingVertical: metrics.gridStep,
      borderWidth: 2,
      borderRadius: metrics.gridStep / 2,
    },
    disabled: { opacity: 0.5 },
    title: { textAlign: 'center', textTransform: 'uppercase' },
    loader: { position: 'absolute', right: metrics.gridStep },

    'primary-danger': filled(palette.accent),
    'primary-success': filled(colors.black),
    'primary-button': filled(palette.label),
    'secondary-danger': { borderColor: palette.accent },
    'secondary-success': { borderColor: palette.snackFill2 },
    'secondary-button': { borderColor: palette.border2 },

    'primary-danger-title': { color: palette.flashTagText },
    'primary-success-title': { color: colors.white },
    'primary-button-title': { color: colors.white },
    'secondary-danger-title': { color: palette.coral },
    'secondary-success-title': { color: palette.snackFill2 },
    'secondary-button-title': { color: palette.label },
  });
