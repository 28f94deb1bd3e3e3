import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { SearchInput } from '@/components/inputs/SearchInput';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type ChatSearchInputProps = { disabled: boolean; onSubmit: (question: string) => void };

/** The bar in which a question is typed. */
export function ChatSearchInput({ disabled, onSubmit }: ChatSearchInputProps) {
  const [text, setText] = useState('');

  const submit = () => {
    if (text.trim()) onSubmit(text);
    setText('');
  };

  return (
    <SearchInput
      disabled={disabled}
      isCancelExist={false}
      leftIcon={false}
      onChangeText={setText}
      onClearPress={submit}
      onSubmitEditing={submit}
      placeholder={t('chat.search')}
      style={styles.bar}
      testID="chat-input"
      value={text}
    />
  );
}

const styles = StyleSheet.create({
  bar: { height: 90, paddingHorizontal: 2 * metrics.gridStep },
});
