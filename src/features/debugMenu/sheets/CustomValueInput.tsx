import { useState } from 'react';
import { View } from 'react-native';

import { TextInput, type TextInputProps } from '@/components/inputs/TextInput';
import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';

import { type CustomValueType, parseValue } from '../parseValue';

type CustomValueInputProps = Omit<TextInputProps, 'id' | 'defaultValue'> & {
  type: CustomValueType;
  id: string;
  defaultValue: string | number;
};

/** A value that applies until the app ends. Every accepted keystroke stores it. */
export function CustomValueInput({ type, id, defaultValue, ...input }: CustomValueInputProps) {
  const [text, setText] = useState(() => String(configService.getCustomValue(id, defaultValue)));

  const handleChange = (typed: string) => {
    if (!typed.trim()) {
      setText('');
      return;
    }
    const value = parseValue(type, typed);
    if (value === undefined) return;
    setText(String(value));
    configService.setCustomOverride(id, value);
  };

  return (
    <View>
      <Text brandColor="label">{id}</Text>
      <TextInput
        accessibilityLabel={id}
        testId={id}
        {...input}
        onChangeText={handleChange}
        value={text}
      />
    </View>
  );
}
