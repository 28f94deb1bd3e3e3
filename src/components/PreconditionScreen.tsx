import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';

import type { ActionButtonProps } from './ActionButton';
import { Text } from './Text';

export type PreconditionScreenProps = {
  title?: string;
  message?: string;
  titleStyle?: StyleProp<TextStyle>;
  messageStyle?: StyleProp<TextStyle>;
  renderIcon?: () => ReactNode;
  actions?: readonly ActionButtonProps[];
  /** Shows an activity indicator in place of icon, texts and actions. */
  loading?: boolean;
};

/** The full-screen message that stands before the app until something has happened. */
export function PreconditionScreen({ title, message }: PreconditionScreenProps) {
  return (
    <View>
      <Text>{title}</Text>
      <Text>{message}</Text>
    </View>
  );
}
