import { type ReactNode, type Ref, useState } from 'react';
import {
  type FocusEvent,
  type BlurEvent,
  type StyleProp,
  StyleSheet,
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Text } from '../text/Text';

export type TextInputProps = Omit<NativeTextInputProps, 'style' | 'testID'> & {
  /** Non-empty: the error state. */
  error?: string;
  /** Stands under the line while there is no error. */
  description?: string;
  /** Content to the right of the text, on the line. */
  renderRight?: () => ReactNode;
  /** The platform's text field, to focus and blur it. */
  innerRef?: Ref<NativeTextInput>;
  testId?: string;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<TextStyle>;
  inputStyle?: StyleProp<TextStyle>;
  styleDescription?: StyleProp<TextStyle>;
  errorAccessibilityLabel?: string;
  validationAccessibilityLabel?: string;
};

/** The underlined text field of forms. */
export function TextInput({
  error,
  description,
  onFocus,
  onBlur,
  renderRight,
  innerRef,
  testId,
  containerStyle,
  style,
  inputStyle,
  styleDescription,
  errorAccessibilityLabel,
  validationAccessibilityLabel,
  ...rest
}: TextInputProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const [isFocused, setIsFocused] = useState(false);

  const handleFocus = (event: FocusEvent) => {
    setIsFocused(true);
    onFocus?.(event);
  };
  const handleBlur = (event: BlurEvent) => {
    setIsFocused(false);
    onBlur?.(event);
  };

  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.line, isFocused && styles.focusedLine, !!error && styles.errorLine]}>
        <NativeTextInput
          disableFullscreenUI
          placeholderTextColor={colors.fadeText}
          {...rest}
          {...testIdProps(testId)}
          ref={innerRef}
          accessibilityLabel={rest.accessibilityLabel ?? (rest.value ? rest.placeholder : '')}
          onBlur={handleBlur}
          onFocus={handleFocus}
          style={[styles.input, style, inputStyle]}
        />
        {renderRight?.()}
      </View>
      {error ? (
        <Text
          accessible
          isBold
          accessibilityLabel={errorAccessibilityLabel}
          style={[styles.note, styleDescription]}
          testId={`save-as-ws-error-${error}`}
          type="error"
        >
          {error}
        </Text>
      ) : (
        <Text
          isBold
          accessibilityLabel={validationAccessibilityLabel}
          accessible={!!description}
          style={[styles.note, styles.description, styleDescription]}
          type="small"
        >
          {description}
        </Text>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { width: '100%', marginBottom: metrics.gridStep },
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      width: '100%',
      marginBottom: metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.fadeText,
    },
    focusedLine: { borderBottomColor: colors.headText, boxShadow: `0 1px ${colors.headText}` },
    errorLine: { borderBottomColor: colors.error },
    input: {
      flex: 1,
      paddingVertical: 2 * metrics.gridStep,
      fontFamily: fonts.regular,
      fontSize: 15,
      color: colors.headText,
    },
    note: { position: 'absolute', bottom: -12 },
    description: { color: colors.fadeText },
  });
