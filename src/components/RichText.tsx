import { type StyleProp, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native';

import { Text, type TextProps } from './Text';

export type RichTextProps = Omit<TextProps, 'children' | 'containerStyle'> & {
  /** May hold inline tokens between "<{" and "}>" or "<<" and ">>". */
  children: string;
  /** Style of the wrapping view. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Handed to the support e-mail that a `reportSupportError` token opens. */
  error?: unknown;
  pointerEvents?: ViewProps['pointerEvents'];
  getInlineActionStyle?: (id: string) => StyleProp<TextStyle>;
  onInlineActionPress?: (id: string) => void;
};

export function RichText({ children, containerStyle, ...rest }: RichTextProps) {
  return (
    <View style={containerStyle}>
      <Text {...rest}>{children}</Text>
    </View>
  );
}
