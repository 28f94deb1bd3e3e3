import 'fake-indexeddb/auto';

import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';

import { AuthError } from './authErrors';
import { useLogin } from './useLogin';

const service = setUpTestService();

test('another press while a sign-in runs begins no second one', async () => {
  const { store } = createTestStore();
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  const { result } = renderHook(useLogin, { wrapper });
  const press = () => result.current.handleLogin({ email: 'full@example.com', password: 'guess' });

  await act(async () => {
    const outcomes = await Promise.allSettled([press(), press()]);
    expect(outcomes).toMatchObject(Array(2).fill({ reason: expect.any(AuthError) }));
  });
  expect(await service.getRequests(/authn$/)).toHaveLength(1);
  await act(() => press().catch(() => {}));
  expect(await service.getRequests(/authn$/)).toHaveLength(2);
});
