import { Alert } from 'react-native';

export type AlertButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
};

export type AlertOptions = {
  /** Whether a press outside or the back button closes it; off unless asked for. */
  cancelable?: boolean;
  onDismiss?: () => void;
};

/** Shows a system alert over everything else; a press on any button closes it. */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = false, onDismiss }: AlertOptions = {},
): void {
  Alert.alert(title, message, buttons, { cancelable, onDismiss });
}
