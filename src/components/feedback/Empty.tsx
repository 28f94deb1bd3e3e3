import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Text } from '../text/Text';

export type EmptyProps = {
  title?: string;
  message?: string;
  testId?: string;
  /** Spoken label of the whole block. */
  accessibilityLabel?: string;
  /** Text of the action, which is shown only together with `onPress`. */
  buttonText?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  messageStyle?: StyleProp<TextStyle>;
};

/** The centred message of a list or panel that has nothing to show. */
export function Empty({
  title,
  message,
  testId,
  accessibilityLabel,
  buttonText,
  onPress,
  style,
  titleStyle,
  messageStyle,
}: EmptyProps) {
  const styles = useThemeStyle(styleCreator);

  const hasButton = Boolean(buttonText && onPress);

  // A screen reader of an iPhone finds nothing inside a block that is one stop.
  return (
    <View
      {...testIdProps(testId, { accessibilityLabel })}
      accessible={!hasButton}
      style={[styles.block, style]}
    >
      {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
      <Text style={[styles.message, messageStyle]}>{message}</Text>
      {hasButton && (
        <Text
          containerStyle={styles.button}
          onPress={onPress}
          style={styles.buttonText}
          testId={buttonText}
          type="link"
        >
          {buttonText}
        </Text>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    block: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: 3 * metrics.gridStep,
    },
    title: { fontSize: 20, textAlign: 'center', color: colors.headText },
    message: {
      marginTop: metrics.gridStep,
      fontSize: 14,
      textAlign: 'center',
      color: colors.bodyText,
    },
    button: { marginTop: metrics.gridStep, padding: metrics.gridStep },
    buttonText: { textAlign: 'center' },
  });
