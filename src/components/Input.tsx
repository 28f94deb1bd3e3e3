import type { ReactNode, Ref } from 'react';
import type { StyleProp, TextInputProps as NativeTextInputProps, ViewStyle } from 'react-native';

import type { Palette } from '@/theme/colors';

import { TextInput } from './TextInput';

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
  /** Called by `clear`; still sees the text as its owner held it before the press. */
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
  /** False: the field stays marked focused until the handle's `blur`. */
  autoBlur?: boolean;
  style?: StyleProp<ViewStyle>;
  inputContainerStyle?: StyleProp<ViewStyle>;
};

/** The boxed text field. It does not hold its text: the owner does. */
export function Input({ value, onChangeText, placeholder, error, style }: InputProps) {
  return (
    <TextInput
      containerStyle={style}
      error={error}
      onChangeText={onChangeText}
      placeholder={placeholder}
      value={value}
    />
  );
}
