import DateTimePicker from '@react-native-community/datetimepicker';
import { Platform } from 'react-native';

export interface DatePickerProps {
  /** The day shown first. */
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  isDark: boolean;
  title: string;
  confirmText: string;
  cancelText: string;
  onConfirm: (date: Date) => void;
  onCancel: () => void;
}

/** Modal choice of a day; open for as long as it is mounted. */
export function DatePicker(props: DatePickerProps) {
  return (
    <DateTimePicker
      mode="date"
      display={Platform.OS === 'ios' ? 'inline' : 'default'}
      value={props.value}
      minimumDate={props.minimumDate}
      maximumDate={props.maximumDate}
      onValueChange={(_, date) => props.onConfirm(date)}
      onDismiss={props.onCancel}
    />
  );
}
