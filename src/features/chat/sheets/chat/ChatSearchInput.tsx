import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { InputHandle } from '@/components/inputs/Input';
import { SearchInput } from '@/components/inputs/SearchInput';
import { t } from '@/i18n/t';
import { returnToField } from '@/platform/accessibility/returnToField';
import { getTypedQuestion } from '@/store/menu/selectors';
import { setChatData } from '@/store/menu/slice';
import { metrics } from '@/theme/metrics';

type ChatSearchInputProps = { disabled: boolean; onSubmit: (question: string) => void };

/** The bar in which a question is typed. It is kept with the chat, which a push or a link closes. */
export function ChatSearchInput({ disabled, onSubmit }: ChatSearchInputProps) {
  const dispatch = useDispatch();
  const text = useSelector(getTypedQuestion);
  const setText = (question: string) => void dispatch(setChatData({ question }));
  const field = useRef<InputHandle>(null);

  const submit = () => {
    if (text.trim()) onSubmit(text);
    setText('');
  };
  const submitByKey = () => {
    submit();
    // This puts the keyboard of a phone away. Any other stays, for the next question.
    field.current?.blur();
    returnToField(field.current);
  };

  return (
    <SearchInput
      blurOnSubmit={false}
      disabled={disabled}
      isCancelExist={false}
      leftIcon={false}
      onChangeText={setText}
      onClearPress={submit}
      onSubmitEditing={submitByKey}
      placeholder={t('chat.search')}
      ref={field}
      style={styles.bar}
      testID="chat-input"
      value={text}
    />
  );
}

const styles = StyleSheet.create({
  bar: { height: 90, paddingHorizontal: 2 * metrics.gridStep },
});
