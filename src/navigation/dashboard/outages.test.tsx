import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { configService } from '@/config/configService';
import { plainApiClient } from '@/services/http/plainApiClient';
import { updateOutageConfig } from '@/store/menu/slice';
import { login } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { until } from '@/testing/waits';

import { outageDashboardService } from './outageDashboardService';
import { useSignedInDuties } from './useSignedInDuties';

beforeAll(() => configService.init());

const get = jest.spyOn(plainApiClient, 'get');
const [CRUDE, PRODUCTS, FUELS] = ['serviceline=Crude%20Oil', 'quicksight?serviceline', 'Fuels'];

/** Answers as for a user who may open the pages whose routes contain one of the texts. */
const allow = (...texts: string[]) =>
  get.mockImplementation(async (url) => {
    const route = decodeURIComponent(url.split('url=')[1] ?? '');
    return { data: { route, isAuthorized: texts.some((text) => route.includes(text)) } };
  });

test.each([
  [[CRUDE, PRODUCTS, FUELS], FUELS],
  [[CRUDE, PRODUCTS], PRODUCTS],
  [[CRUDE], CRUDE],
])('of the pages %j the user gets the one with "%s"', async (texts, expected) => {
  allow(...texts);
  const config = await outageDashboardService.authorizedUrl('token');
  expect(config?.route).toContain(expected);
});

test('a failure is told without the token', async () => {
  const failure = Object.assign(new Error('Request failed'), {
    config: { headers: { Authorization: 'Bearer secret' } },
    response: { status: 500 },
  });
  get.mockRejectedValue(failure);
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});

  const { store, actions } = createTestStore();
  const user = { token: { access_token: 'secret' }, internalUser: false, isLMEUser: false };
  store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>{children}</Provider>
  );
  renderHook(() => useSignedInDuties(true), { wrapper });
  await until(() => log.mock.calls.length);

  expect(log.mock.calls).toEqual([['Error fetching outage URL:', 'Request failed', 500]]);
  expect(actions.map(({ type }) => type)).not.toContain(updateOutageConfig.type);
});
