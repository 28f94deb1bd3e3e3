import { getDevicePushTokenAsync } from 'expo-notifications';

import { callVendorService } from '../vendors/vendorService';
import { setPushUser } from './pushService';

jest.mock('expo-notifications', () => ({ getDevicePushTokenAsync: jest.fn() }));
jest.mock('../vendors/vendorService', () => ({ callVendorService: jest.fn() }));
jest.mock('../network/serviceAddress', () => ({ isLocalService: () => false }));

test.each([
  ['with its token', async () => ({ type: 'android', data: 'abc' }) as const, 'abc'],
  ['without one', () => Promise.reject(new Error('No google-services.json')), undefined],
])('the push service hears of the user of a phone %s', async (_, getToken, token) => {
  jest.mocked(getDevicePushTokenAsync).mockImplementation(getToken);
  await setPushUser('somebody');
  expect(callVendorService).toHaveBeenLastCalledWith('push/user', {
    body: { user: 'somebody', token, socket: expect.any(String) },
  });
});
