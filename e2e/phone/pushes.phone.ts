import {
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  type NotificationResponse,
} from 'expo-notifications';
import { Platform } from 'react-native';

import { journey } from './harness/journey';

const extras = { dataType: 'Pricing', symbol: 'GEG248' };
const request =
  Platform.OS === 'ios'
    ? { content: { data: null }, trigger: { type: 'push', payload: { aps: {}, ...extras } } }
    : { content: { data: extras }, trigger: { type: 'push' } };
const tap = { notification: { request } } as unknown as NotificationResponse;

journey(
  'the push that started the app opens its price, and the next one shows a banner',
  async ({ signIn, see, seeNo, press, until, control, getRequests }) => {
    await signIn();
    await see('Assessed Date');
    await see(/Henry Hub/);

    const next = { extras: { dataType: 'Pricing', symbol: 'PCX001' } };
    // The app may not have connected to the service yet.
    await until(async () => (await control('POST', 'push', next)).sent > 0);
    await see({ id: 'push-banner' });
    await press('Dubai', -1);
    await seeNo({ id: 'push-banner' });
    await see(/PCX001/);

    // The service knows whose alerts to push, although this phone never gets a token.
    type Named = { path: string; body: { user: string | null } };
    await until(async () => (await getRequests<Named>(/push\/user/)).at(-1)?.body.user);
  },
  {
    isSignedIn: false,
    prepare() {
      jest.mocked(getLastNotificationResponse).mockReturnValueOnce(tap);
      jest.mocked(getDevicePushTokenAsync).mockReturnValue(new Promise(() => {}));
    },
  },
);
