import {
  KeyboardAvoidingView as NativeKeyboardAvoidingView,
  type KeyboardAvoidingViewProps as NativeProps,
} from 'react-native';

export type KeyboardAvoidingViewProps = NativeProps & {
  /** The vertical offset on iPhones. */
  iosOffset?: number;
};

/** Keeps its content clear of the on-screen keyboard. */
export function KeyboardAvoidingView({ iosOffset = 88, ...rest }: KeyboardAvoidingViewProps) {
  return <NativeKeyboardAvoidingView keyboardVerticalOffset={iosOffset} {...rest} />;
}
