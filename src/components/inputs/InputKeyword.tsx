import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { type KeyboardTypeOptions, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { inputValidation } from '@/utils/inputValidation';

import { Input, type InputHandle } from './Input';

export type InputKeywordProps = {
  /** The keyword to start with; a later change replaces the text. */
  initialValue?: string;
  placeHolder?: string;
  /** Receives the keyword to apply. */
  onSubmit?: (text: string) => void;
  /** Receives the keyword while it is being typed. */
  onEdit?: (text: string) => void;
  /** The caller holds the error text. */
  error: string;
  setError: (text: string) => void;
  renderLeft?: (colors: Palette) => ReactNode;
  keyboardType?: KeyboardTypeOptions;
  style?: StyleProp<ViewStyle>;
};

/** The keyword field: it refuses what looks like a script call and hands the text over on submit. */
export function InputKeyword({
  initialValue = '',
  placeHolder = '',
  onSubmit,
  onEdit,
  error,
  setError,
  renderLeft,
  keyboardType,
  style,
}: InputKeywordProps) {
  const [text, setText] = useState(initialValue);
  const [seenInitialValue, setSeenInitialValue] = useState(initialValue);
  if (initialValue !== seenInitialValue) {
    setSeenInitialValue(initialValue);
    setText(initialValue);
  }

  const check = useEffectEvent((keyword: string) =>
    setError(inputValidation.checkInjection(keyword) ? t('common.error.containRoundBrackets') : ''),
  );
  useEffect(() => check(text), [text]);

  const submit = () => {
    if (!error) onSubmit?.(text);
  };
  const edit = (keyword: string) => {
    setText(keyword);
    if (!inputValidation.checkInjection(keyword)) onEdit?.(keyword);
  };
  const cancel = (field: InputHandle) => {
    field.clear();
    field.blur();
  };

  return (
    <Input
      errorWhenFocused
      error={error}
      inputContainerStyle={styles.frame}
      {...(keyboardType && { keyboardType })}
      maxLength={AppConstants.MAX_INPUT_CHARS}
      onBlur={submit}
      onCancelPress={cancel}
      onChangeText={edit}
      onClearPress={() => onSubmit?.('')}
      onSubmitEditing={submit}
      placeholder={placeHolder}
      renderLeft={renderLeft}
      style={style}
      testID="keyword-input"
      value={text}
    />
  );
}

const styles = StyleSheet.create({
  frame: { height: 48, marginVertical: metrics.gridStep, paddingLeft: 0 },
});
