import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type KeyboardTypeOptions, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { inputValidation } from '@/utils/inputValidation';
import { toWords } from '@/utils/straightenQuotes';

import { Input, type InputHandle } from './Input';

export type InputKeywordProps = {
  /** The keyword to start with; a later change replaces the text. */
  initialValue?: string;
  placeHolder?: string;
  /** Receives the keyword to apply. */
  onSubmit?: (text: string) => void;
  /**
   * Receives the keyword while it is being typed. For a refused text it receives the last accepted
   * one.
   */
  onEdit?: (text: string) => void;
  /** The error text, which the caller keeps. */
  error: string;
  setError: (text: string) => void;
  renderLeft?: (colors: Palette) => ReactNode;
  keyboardType?: KeyboardTypeOptions;
  style?: StyleProp<ViewStyle>;
};

const isRefused = inputValidation.checkInjection;

/**
 * The keyword field. It refuses texts that look like a script, and passes the others on at submit.
 */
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
  /** The keyword from before the typing began. */
  const [settled, setSettled] = useState(initialValue);
  const [seenInitialValue, setSeenInitialValue] = useState(initialValue);
  if (initialValue !== seenInitialValue) {
    setSeenInitialValue(initialValue);
    const isEcho = initialValue === (isRefused(text) ? settled : toWords(text));
    if (!isEcho) {
      setText(initialValue);
      setSettled(initialValue);
    }
  }

  // "Cancel" clears the field and leaves it at once, with no render between the two.
  const latestText = useRef(text);
  const check = useEffectEvent((shown: string) => {
    latestText.current = shown;
    setError(isRefused(shown) ? t('common.error.containRoundBrackets') : '');
  });
  useEffect(() => check(text), [text]);

  const handOver = (keyword: string) => {
    setSettled(keyword);
    onSubmit?.(keyword);
  };
  /** A keyword that was only looked at stays as it was saved. */
  const toKeyword = (shown: string) => (shown === initialValue ? shown : toWords(shown));
  const submit = () => {
    if (error) return;
    const keyword = toKeyword(latestText.current);
    setText(keyword);
    handOver(keyword);
  };
  // The field shows what is typed: another text would move the cursor to its end.
  const edit = (typed: string) => {
    latestText.current = typed;
    setText(typed);
    onEdit?.(isRefused(typed) ? settled : toKeyword(typed));
  };
  const cancel = (field: InputHandle) => {
    field.clear();
    field.blur();
  };

  return (
    <Input
      errorWhenFocused
      autoCapitalize="none"
      autoCorrect={false}
      error={error}
      inputContainerStyle={styles.frame}
      {...(keyboardType && { keyboardType })}
      maxLength={AppConstants.MAX_INPUT_CHARS}
      onBlur={submit}
      onCancelPress={cancel}
      onChangeText={edit}
      onClearPress={() => handOver('')}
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
