import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type LayoutChangeEvent,
  Pressable,
  type ScrollView,
  StyleSheet,
  type TextInput as NativeTextInput,
  View,
} from 'react-native';

import { PasswordTextInput } from '@/components/inputs/PasswordTextInput';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { Text } from '@/components/text/Text';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useKbVisible } from '@/hooks/device/useKbVisible';
import { useLoader } from '@/hooks/useLoader';
import type { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { runOnNextFrame } from '@/platform/device/appLife';
import { metrics } from '@/theme/metrics';

import { FormScreen } from '../components/FormScreen';
import { PasswordRuleItem } from './PasswordRuleItem';
import { type PasswordRuleName, passwordRules } from './passwordRules';
import { ChangePasswordErrorCode, useChangePassword } from './useChangePassword';

const requirements: { label: TextKey; rules: PasswordRuleName[] }[] = [
  { label: 'changePassword.rules.length', rules: ['min', 'max'] },
  { label: 'changePassword.rules.lowerCaseLetter', rules: ['lowercase'] },
  { label: 'changePassword.rules.upperCaseLetter', rules: ['uppercase'] },
  { label: 'changePassword.rules.numberAndNoSpaces', rules: ['digits', 'spaces'] },
  { label: 'changePassword.rules.noSpecificWords', rules: ['not'] },
];

const SCROLL_MARGIN = 6 * metrics.gridStep;

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.ChangePassword]: undefined;
  }
}

function ChangePasswordScreen() {
  const { isTablet } = useTabletContext();
  const { visible: isKeyboardVisible } = useKbVisible();
  const { loading, errorCode, onSubmit } = useChangePassword();
  useLoader(loading);

  const scrollRef = useRef<ScrollView>(null);
  const currentRef = useRef<NativeTextInput>(null);
  const newRef = useRef<NativeTextInput>(null);
  const [currentPassword, setCurrentPassword] = useState('');
  const [newPassword, setNewPassword] = useState('');
  const [isNewFocused, setNewFocused] = useState(false);
  const [scrollTarget, setScrollTarget] = useState(0);

  const failedRules = passwordRules.validate(newPassword);
  const canSubmit = failedRules.length === 0 && !!currentPassword && !loading;

  const handleSubmit = () => {
    if (!canSubmit) return;
    Keyboard.dismiss();
    onSubmit();
  };

  const handleInputsLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setScrollTarget(nativeEvent.layout.height / 2 + SCROLL_MARGIN);

  useEffect(() => {
    if (errorCode !== ChangePasswordErrorCode.wrongCurrentPassword) return;
    return runOnNextFrame(() => {
      setCurrentPassword('');
      currentRef.current?.focus();
    });
  }, [errorCode]);

  // Brings the requirements into view while the user makes up a password.
  useEffect(() => {
    if (!isKeyboardVisible || !isNewFocused) return;
    return runOnNextFrame(() => scrollRef.current?.scrollTo({ y: scrollTarget, animated: true }));
  }, [isKeyboardVisible, isNewFocused, scrollTarget]);

  return (
    <FormScreen
      canSubmit={canSubmit}
      onSubmit={handleSubmit}
      scrollRef={scrollRef}
      submitStyle={isTablet && styles.tabletButton}
      submitTitle={t('changePassword.submitButton')}
    >
      <Pressable accessible={false} onPress={Keyboard.dismiss}>
        <View onLayout={handleInputsLayout} style={styles.section}>
          <Text accessibilityRole="header" type="header">
            {t('changePassword.inputsTitle')}
          </Text>
          <PasswordTextInput
            autoComplete="current-password"
            innerRef={currentRef}
            onChangeText={setCurrentPassword}
            onSubmitEditing={() => newRef.current?.focus()}
            placeholder={t('changePassword.currentPlaceholder')}
            returnKeyType="next"
            submitBehavior="submit"
            testId="current-password-input"
            textContentType="password"
            value={currentPassword}
          />
          <PasswordTextInput
            autoComplete="new-password"
            innerRef={newRef}
            maxLength={passwordRules.getPasswordMaxLength()}
            onBlur={() => setNewFocused(false)}
            onChangeText={setNewPassword}
            onFocus={() => setNewFocused(true)}
            onSubmitEditing={handleSubmit}
            placeholder={t('changePassword.newPlaceholder')}
            returnKeyType="send"
            testId="new-password-input"
            textContentType="newPassword"
            value={newPassword}
          />
        </View>
        <View style={styles.section}>
          <Text accessibilityRole="header" style={styles.requirementsTitle} type="header">
            {t('changePassword.requirementsTitle')}
          </Text>
          {requirements.map(({ label, rules }) => (
            <PasswordRuleItem
              key={label}
              isPassed={!!newPassword && !rules.some((rule) => failedRules.includes(rule))}
              label={t(label)}
            />
          ))}
        </View>
      </Pressable>
    </FormScreen>
  );
}

export const ChangePassword = SafeAreaViewHOC(ChangePasswordScreen);

const styles = StyleSheet.create({
  section: { marginBottom: 3 * metrics.gridStep },
  requirementsTitle: { marginBottom: metrics.gridStep },
  tabletButton: { alignSelf: 'center', width: metrics.tabletSubmitWidth },
});
