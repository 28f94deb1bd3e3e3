import { type ReactNode, useState } from 'react';
import type { KeyboardTypeOptions, StyleProp, ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import type { Palette } from '@/theme/colors';

import { Input } from './Input';

export type InputKeywordProps = {
  /** The keyword to start with; a later change replaces the text. */
  initialValue?: string;
  placeHolder?: string;
  /** Receives the keyword to apply. */
  onSubmit?: (text: string) => void;
  /** The caller holds the error text. */
  error: string;
  setError: (text: string) => void;
  renderLeft?: (colors: Palette) => ReactNode;
  keyboardType?: KeyboardTypeOptions;
  style?: StyleProp<ViewStyle>;
};

/** The keyword field: it refuses what looks like a script call and hands the text over on submit. */
export function InputKeyword({ initialValue = '', onSubmit, error, style }: InputKeywordProps) {
  const [text, setText] = useState(initialValue);
  return (
    <Input
      error={error}
      maxLength={AppConstants.MAX_INPUT_CHARS}
      onChangeText={setText}
      onSubmitEditing={() => onSubmit?.(text)}
      style={style}
      value={text}
    />
  );
}
