import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  ScrollView,
  StyleSheet,
  type TextInput as NativeTextInput,
  View,
} from 'react-native';
import { useSelector } from 'react-redux';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { PasswordTextInput } from '@/components/inputs/PasswordTextInput';
import { TextInput } from '@/components/inputs/TextInput';
import { LogoImage } from '@/components/pictures/LogoImage';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { translator } from '@/i18n/translator';
import { returnToField } from '@/platform/accessibility/returnToField';
import { runOnNextFrame } from '@/platform/device/appLife';
import { isSessionExpire } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';
import { validateEmail } from '@/utils/validateEmail';

import { AuthError } from '../authErrors';
import { getBiometricChoice } from '../biometricLogin';
import { DebugGestureGate } from '../components/DebugGestureGate';
import { LoginFooter } from '../components/LoginFooter';
import { WebLinkButton } from '../components/WebLinkButton';
import { useBiometricLoginAvailable } from '../useBiometricLoginAvailable';
import { useCheckUpdateAvailable } from '../useCheckUpdateAvailable';

type LoginFormProps = {
  /** Rejects with the error of the sign-in, which the user has already seen. */
  onLoginPress: (credentials: { email: string; password: string }) => Promise<void>;
  onBiometricLoginPress: () => void;
};

/** In English the form has a wording of its own; the other languages have one for all forms. */
const getInvalidEmailMessage = () =>
  translator.locale.startsWith('en') ? undefined : t('forgotPassword.invalidEmailMessage');

const openDebugMenu = () => NavigationService.getOverlayManager()?.show({ id: Overlays.EnvSwitch });

export function LoginForm({ onLoginPress, onBiometricLoginPress }: LoginFormProps) {
  const styles = useThemeStyle(styleCreator);
  const emailRef = useRef<NativeTextInput>(null);
  const passwordRef = useRef<NativeTextInput>(null);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [submitAllowed, setSubmitAllowed] = useState(true);
  const [failureCount, setFailureCount] = useState(0);

  const isBiometricLoginAvailable = useBiometricLoginAvailable();
  const hasSessionExpired = useSelector(isSessionExpire);
  // The account that biometrics open can be a colleague's.
  const isOwn = useSelector(getBiometricChoice);
  const isUpdateAvailable = useCheckUpdateAvailable(false);

  const emailError = validateEmail(email, getInvalidEmailMessage());
  const canSubmit = !emailError && !!email && !!password && submitAllowed;

  const canStart = isBiometricLoginAvailable && isOwn;
  const startBiometricLogin = useEffectEvent(onBiometricLoginPress);
  useEffect(() => {
    if (!canStart || !hasSessionExpired || isUpdateAvailable) return;
    return runOnNextFrame(startBiometricLogin);
  }, [canStart, hasSessionExpired, isUpdateAvailable]);

  const handleEmailChange = (text: string) => {
    setEmail(text);
    setError('');
    setSubmitAllowed(true);
  };

  const handlePasswordChange = (text: string) => {
    setPassword(text);
    setSubmitAllowed(true);
  };

  const handleSubmit = async () => {
    if (!canSubmit) return;
    Keyboard.dismiss();
    try {
      await onLoginPress({ email, password });
    } catch (failure) {
      // The same credentials would be refused again, and bring the account closer to its lock.
      if (failure instanceof AuthError) setSubmitAllowed(false);
      setFailureCount((count) => count + 1);
    }
  };

  // After a sign-out the keyboard goes on here.
  useEffect(() => returnToField(emailRef.current), []);

  useEffect(() => {
    // Not before the button is drawn as disabled, because it may have the focus until then.
    if (failureCount > 0) returnToField(passwordRef.current);
  }, [failureCount]);

  const handleBiometricPress = () => {
    Keyboard.dismiss();
    onBiometricLoginPress();
  };

  return (
    <KeyboardAvoidingView keyboardVerticalOffset={0} style={styles.container}>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={styles.form}>
          <DebugGestureGate onPatternMatch={openDebugMenu}>
            <LogoImage
              accessibilityLabel={AppConstants.LOGIN_LOGO}
              style={styles.logo}
              variant="1"
            />
          </DebugGestureGate>

          <TextInput
            autoCapitalize="none"
            autoComplete="username"
            autoCorrect={false}
            containerStyle={styles.field}
            error={error}
            innerRef={emailRef}
            keyboardType="email-address"
            onBlur={() => setError(emailError)}
            onChangeText={handleEmailChange}
            onSubmitEditing={() => passwordRef.current?.focus()}
            placeholder={t('loginScreen.textInputPlaceholders.email')}
            returnKeyType="next"
            submitBehavior="submit"
            testId="email-input"
            textContentType="emailAddress"
            value={email}
          />
          <PasswordTextInput
            autoComplete="current-password"
            containerStyle={styles.field}
            innerRef={passwordRef}
            onBiometricIconPress={isBiometricLoginAvailable ? handleBiometricPress : undefined}
            onChangeText={handlePasswordChange}
            onSubmitEditing={handleSubmit}
            placeholder={t('loginScreen.textInputPlaceholders.password')}
            returnKeyType="go"
            testId="password-input"
            textContentType="password"
            value={password}
          />

          <ActionButton
            containerStyle={styles.button}
            disabled={!canSubmit}
            onPress={handleSubmit}
            testId="button-login"
            title={t('loginScreen.loginButtonLabel')}
            type={ActionButtonType.Danger}
          />

          <View style={styles.links}>
            <WebLinkButton
              containerStyle={styles.link}
              testId="button-url-support"
              title={t('loginScreen.button.contactSupport')}
              type="link"
              url={configService.get('url_support')}
            />
            <WebLinkButton
              containerStyle={styles.link}
              testId="button-forgot-password"
              title={t('loginScreen.button.forgotPassword')}
              type="link"
              url={configService.getResetPasswordUrl()}
            />
          </View>
        </View>

        <LoginFooter />
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styleCreator = () =>
  StyleSheet.create({
    container: { flex: 1 },
    content: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 3 * metrics.gridStep },
    form: {
      flex: 1,
      justifyContent: 'center',
      width: '100%',
      paddingVertical: 2 * metrics.gridStep,
    },
    form_$tablet: {
      flex: 1,
      justifyContent: 'center',
      width: 346,
      paddingVertical: 4 * metrics.gridStep,
    },
    logo: { alignSelf: 'center', width: 160, height: 120, marginBottom: 5 * metrics.gridStep },
    logo_$tablet: {
      alignSelf: 'center',
      width: 200,
      height: 150,
      marginBottom: 6 * metrics.gridStep,
    },
    field: { marginBottom: 3 * metrics.gridStep },
    button: { flex: 0, marginTop: 2 * metrics.gridStep },
    links: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      columnGap: 2 * metrics.gridStep,
      marginTop: 2 * metrics.gridStep,
    },
    link: { paddingVertical: metrics.gridStep },
  });
