import type { StyleProp, ViewStyle } from 'react-native';

import { TextInput } from '@/components/inputs/TextInput';
import { AppConstants } from '@/constants/appConstants';

import { findShiftFault, withoutLeadingZeros } from '../shift';

type ShiftFieldProps = {
  label: string;
  value: string;
  /** Receives the text as it was typed, since leaving out a sign would make another number of it. */
  onChange: (text: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Takes the number of assessments by which a series is moved, and says what is wrong with it. */
export const ShiftField = ({ label, value, onChange, containerStyle }: ShiftFieldProps) => (
  <TextInput
    selectTextOnFocus
    accessibilityLabel={label}
    containerStyle={containerStyle}
    error={findShiftFault(value)}
    keyboardType="number-pad"
    maxLength={AppConstants.MAX_INPUT_CHARS}
    onChangeText={(text) => onChange(withoutLeadingZeros(text))}
    testId="shiftby"
    textContentType="none"
    value={value}
  />
);
