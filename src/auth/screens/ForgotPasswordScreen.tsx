import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { ActionButton } from '@/components/ActionButton';
import { KeyboardAvoidingView } from '@/components/KeyboardAvoidingView';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { useLoader } from '@/hooks/useLoader';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { validateEmail } from '@/utils/validateEmail';

import { useForgotPassword } from '../useForgotPassword';

type ForgotPasswordScreenProps = {
  route: { params?: { email?: string } };
};

const validate = (email: string) => validateEmail(email, t('forgotPassword.invalidEmailMessage'));

export function ForgotPasswordScreen({ route }: ForgotPasswordScreenProps) {
  const styles = useThemeStyle(styleCreator);
  const [email, setEmail] = useState(route.params?.email ?? '');
  const [message, setMessage] = useState(() => validate(email));
  const { loading, onSubmit } = useForgotPassword();
  useLoader(loading);

  const canSubmit = !!email && !validate(email) && !loading;

  const handleChange = (text: string) => {
    setEmail(text);
    setMessage('');
  };

  const handleSubmit = () => {
    if (!canSubmit) return;
    Keyboard.dismiss();
    onSubmit();
  };

  return (
    <KeyboardAvoidingView
      behavior={isIOS ? 'padding' : undefined}
      keyboardVerticalOffset={60}
      style={styles.container}
    >
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <Text isBold accessibilityRole="header" style={styles.title}>
          {t('forgotPassword.headTitle')}
        </Text>
        <Text style={styles.message}>{t('forgotPassword.headMessage')}</Text>
        <TextInput
          autoCapitalize="none"
          autoComplete="email"
          autoCorrect={false}
          error={message}
          keyboardType="email-address"
          onBlur={() => setMessage(validate(email))}
          onChangeText={handleChange}
          onSubmitEditing={handleSubmit}
          placeholder={t('forgotPassword.inputPlaceholder')}
          returnKeyType="send"
          testId="email-input"
          textContentType="emailAddress"
          value={email}
        />
      </ScrollView>
      <SafeAreaView edges={['bottom']} style={styles.footer}>
        <ActionButton
          containerStyle={styles.button}
          disabled={!canSubmit}
          onPress={handleSubmit}
          testId="submit-button"
          title={t('forgotPassword.submitButton')}
          type="danger"
        />
      </SafeAreaView>
    </KeyboardAvoidingView>
  );
}

const FORM_WIDTH = 472;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { flex: 1, backgroundColor: colors.panel },
    content: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: FORM_WIDTH,
      padding: 2 * metrics.gridStep,
    },
    title: { marginTop: metrics.gridStep, fontSize: 16, color: colors.label },
    message: { marginVertical: metrics.gridStep, lineHeight: 20, color: colors.bodyText },
    footer: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: FORM_WIDTH,
      padding: 2 * metrics.gridStep,
    },
    button: { flex: 0 },
  });
