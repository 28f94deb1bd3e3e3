import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { BiometricIcon } from '../pictures/BiometricIcon';
import { Icon } from '../pictures/Icon';
import { TextInput, type TextInputProps } from './TextInput';

export type PasswordTextInputProps = Omit<TextInputProps, 'renderRight' | 'secureTextEntry'> & {
  /** Called by the device's biometric icon, which is only shown with it. */
  onBiometricIconPress?: () => void;
};

const ICON_SIZE = 21;

/** A `TextInput` for secrets, with an eye that shows them. */
export function PasswordTextInput({ onBiometricIconPress, ...rest }: PasswordTextInputProps) {
  const colors = useAppColors();
  const [isHidden, setIsHidden] = useState(true);

  const renderRight = () => (
    <View style={styles.icons}>
      {onBiometricIconPress && (
        <BiometricIcon
          accessibilityLabel="use biometrics login"
          color={colors.fadeText}
          containerStyle={styles.biometric}
          hitSlop={metrics.hitSlopExtraSmall}
          onPress={onBiometricIconPress}
          size={ICON_SIZE}
          testId="button-biometric-login"
        />
      )}
      <Icon
        accessibilityLabel={`${isHidden ? 'hide' : 'show'} ${rest.placeholder || 'password'}`}
        color={colors.fadeText}
        hitSlop={metrics.hitSlopExtraSmall}
        name={isHidden ? 'Tavrin/crossed_out_eye' : 'Tavrin/eye'}
        onPress={() => setIsHidden(!isHidden)}
        // The label and the icon say how the text is now, not what a press would do.
        selected
        size={ICON_SIZE}
        testId="button-pwd-visibility"
      />
    </View>
  );

  return (
    <TextInput
      {...rest}
      accessibilityHint={isIOS ? undefined : '  '}
      autoCapitalize="none"
      autoCorrect={false}
      renderRight={renderRight}
      secureTextEntry={isHidden}
    />
  );
}

const styles = StyleSheet.create({
  icons: { flexDirection: 'row', alignItems: 'center', paddingLeft: metrics.gridStep },
  biometric: { marginRight: 2 * metrics.gridStep },
});
