import { journey } from './harness/journey';

// Set up, but it does not recognise the user.
jest.mock('expo-local-authentication', () => ({
  AuthenticationType: { FACIAL_RECOGNITION: 2 },
  isEnrolledAsync: async () => true,
  supportedAuthenticationTypesAsync: async () => [2],
  authenticateAsync: async () => ({ success: false, error: 'authentication_failed' }),
  cancelAuthenticate: async () => {},
}));

journey(
  'a wrong password is refused, and so is a strange face, and the right password leads to the news',
  async ({ type, press, see, signIn }) => {
    await type({ id: 'email-input' }, 'full@example.com');
    await type({ id: 'password-input' }, 'wrong');
    await press({ id: 'button-login' });
    await see(/Login attempt failed/);
    await signIn();
    await press({ id: 'accept-button' });
    await see({ id: 'news-item' });

    await press({ id: 'tab-button-menu' });
    await press({ id: /^settings-menu-button/ });
    await press({ id: 'item-sign-out' });
    await press({ id: /^button-biometric-login/ });
    await see('Unable to proceed with biometrics at the moment');
  },
  { isSignedIn: false },
);
