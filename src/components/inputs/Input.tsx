import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  View,
  type ViewStyle,
} from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { isIOS } from '@/platform/device/device';
import { animateNextLayout } from '@/platform/drawing/animateNextLayout';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { getGroupProps, leaveGroup, type Suggestions } from './fieldGroup';

export type InputHandle = {
  focus: () => void;
  /** With `autoBlur` off it only marks the field unfocused. */
  blur: () => void;
  /** Empties the field, then calls `onChangeText` with "", then `onClearPress`. */
  clear: () => void;
  setValue: (text: string) => void;
};

export type InputProps = Omit<NativeTextInputProps, 'style' | 'onFocus' | 'onBlur' | 'editable'> & {
  ref?: Ref<InputHandle>;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Called by `clear`. At that time the owner's state still has the old text. */
  onClearPress?: () => void;
  /** Called by the cancel link, which otherwise takes the focus from the field. */
  onCancelPress?: (handle: InputHandle) => void;
  renderLeft?: (colors: Palette) => ReactNode;
  error?: string;
  /** Shows the error line while the field has the focus, too. */
  errorWhenFocused?: boolean;
  disabled?: boolean;
  /** True: a clear icon and a cancel link. False: a submit icon, which runs `clear`. */
  isCancelExist?: boolean;
  /** A list that belongs to the field: see `suggestionProps`. */
  suggestions?: Suggestions;
  /** False: the field stays marked focused until the handle's `blur`. */
  autoBlur?: boolean;
  style?: StyleProp<ViewStyle>;
  inputContainerStyle?: StyleProp<ViewStyle>;
};

/** The boxed text field. Its text is held by the owner. */
export function Input({
  ref,
  value = '',
  onChangeText,
  placeholder,
  onFocus,
  onBlur,
  onClearPress,
  onCancelPress,
  renderLeft,
  error,
  errorWhenFocused = false,
  disabled = false,
  isCancelExist = true,
  autoBlur = true,
  suggestions,
  style,
  inputContainerStyle,
  ...rest
}: InputProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const themeName = useThemeName();
  const { isTablet } = useTabletContext();
  const field = useRef<NativeTextInput>(null);
  const [isFocused, setIsFocused] = useState(false);

  const leave = () => {
    animateNextLayout();
    setIsFocused(false);
  };

  const handle: InputHandle = {
    focus: () => field.current?.focus(),
    blur: () => (autoBlur ? leaveGroup(field.current) : leave()),
    clear: () => {
      field.current?.clear();
      onChangeText?.('');
      onClearPress?.();
    },
    setValue: (text) => onChangeText?.(text),
  };
  useImperativeHandle(ref, () => handle);

  const handleFocus = () => {
    animateNextLayout();
    setIsFocused(true);
    onFocus?.();
  };
  const handleBlur = () => {
    if (!autoBlur) return;
    leave();
    onBlur?.();
  };
  const handleCancel = () => (onCancelPress ? onCancelPress(handle) : leaveGroup(field.current));

  const handleClear = () => {
    handle.clear();
    // The icon goes away with the text, and a keyboard may have been on it.
    if (isFocused) field.current?.focus();
  };
  const connected = getGroupProps({
    selectsText: !disabled && value !== '',
    onLeave: handleBlur,
    suggestions,
  });

  const hasErrorLine = Boolean(error) && (errorWhenFocused || !isFocused);
  const iconSize = isTablet ? 22 : 18;

  return (
    <View {...connected.group} style={[styles.container, style]}>
      <View style={styles.row}>
        <View
          style={[
            styles.frame,
            renderLeft && styles.frameWithLeft,
            isFocused && styles.focusedFrame,
            Boolean(error) && styles.errorFrame,
            inputContainerStyle,
          ]}
        >
          {renderLeft?.(colors)}
          <NativeTextInput
            disableFullscreenUI
            placeholderTextColor={colors.fadeText}
            selectionColor={colors.link}
            underlineColorAndroid="transparent"
            {...rest}
            {...accessibilityProps({
              accessibilityLabel: isIOS ? rest.accessibilityLabel : placeholder,
              accessibilityValue: { text: value },
            })}
            ref={field}
            editable={!disabled}
            keyboardAppearance={themeName}
            {...connected.field}
            onChangeText={onChangeText}
            onFocus={handleFocus}
            placeholder={placeholder}
            style={[styles.text, isCancelExist && value === '' && styles.placeholder]}
            value={value}
          />
          {isCancelExist && value !== '' && (
            <Icon
              accessibilityLabel="clear"
              color={colors.link}
              containerStyle={styles.icon}
              disabled={disabled}
              hitSlop={metrics.hitSlopExtraSmall}
              name="Tavrin/cross_round"
              onPress={handleClear}
              size={iconSize}
              testId="textfield-clear-button"
            />
          )}
          {!isCancelExist && (
            <Icon
              accessibilityLabel="submit"
              color={colors.grey33}
              containerStyle={styles.icon}
              disabled={disabled}
              hitSlop={metrics.hitSlopExtraSmall}
              name="MaterialCommunityIcons/arrow-up"
              onPress={handle.clear}
              size={iconSize}
              testId="submit-button"
            />
          )}
        </View>
        {isFocused && isCancelExist && (
          <Text
            accessibilityLabel={t('common.cancel')}
            containerStyle={styles.cancel}
            onPress={handleCancel}
            testId="input-cancel"
            type="link"
          >
            {t('common.cancel')}
          </Text>
        )}
      </View>
      {hasErrorLine && (
        <Text accessibilityRole="alert" style={styles.error} type="error">
          {error}
        </Text>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { justifyContent: 'center' },
    row: { flexDirection: 'row', alignItems: 'center' },
    frame: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      height: 58,
      borderWidth: 1,
      borderRadius: 6,
      borderColor: colors.border2,
      backgroundColor: colors.fill,
    },
    frameWithLeft: { paddingLeft: 2 * metrics.gridStep },
    focusedFrame: { borderColor: colors.headText, backgroundColor: colors.snackFill2 },
    errorFrame: { borderColor: colors.error },
    text: {
      flex: 1,
      height: '100%',
      minWidth: 0,
      paddingLeft: 2 * metrics.gridStep,
      paddingRight: 6 * metrics.gridStep,
      fontFamily: fonts.regular,
      fontSize: 16,
      color: colors.bodyText,
    },
    // A long one takes the room of the icon that clears the field.
    placeholder: { paddingRight: metrics.gridStep },
    icon: { position: 'absolute', right: 2 * metrics.gridStep },
    error: { marginTop: 2, marginBottom: metrics.gridStep },
    cancel: { paddingVertical: metrics.gridStep, paddingLeft: 2 * metrics.gridStep },
  });
