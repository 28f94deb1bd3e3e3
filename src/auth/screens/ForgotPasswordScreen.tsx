import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { TextInput } from '@/components/inputs/TextInput';
import { Text } from '@/components/text/Text';
import { useLoader } from '@/hooks/useLoader';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { validateEmail } from '@/utils/validateEmail';

import { FormScreen } from '../components/FormScreen';
import { useForgotPassword } from '../useForgotPassword';

const validate = (email: string) => validateEmail(email, t('forgotPassword.invalidEmailMessage'));

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.ForgotPassword]: { email?: string } | undefined;
  }
}

export function ForgotPasswordScreen({ route }: ScreenProps<typeof MAIN_ROUTES.ForgotPassword>) {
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
    <FormScreen
      canSubmit={canSubmit}
      onSubmit={handleSubmit}
      submitTitle={t('forgotPassword.submitButton')}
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
    </FormScreen>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    title: { marginTop: metrics.gridStep, fontSize: 16, color: colors.label },
    message: { marginVertical: metrics.gridStep, lineHeight: 20, color: colors.bodyText },
  });
