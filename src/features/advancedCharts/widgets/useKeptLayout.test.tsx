import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { useKeptLayout } from './useKeptLayout';

const service = setUpTestService();

test('a layout that could not be looked up is no empty one, and can be asked for again', async () => {
  await signInTestUser(createTestStore().store);
  await service.setAnswers([{ path: 'advancedChartingLayout', status: 500 }]);
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const widget = { widgetId: 'one', layoutName: 'Mine' };
  const { result } = renderHook(() => useKeptLayout(widget), { wrapper });
  await waitFor(() => expect(result.current.onRetry).toBeDefined());
  expect(result.current.kept).toBeUndefined();

  const layout = {
    id: 'a',
    configKey: { chartType: 'AdvancedCharting', name: 'Mine' },
    payload: {},
  };
  const body = { results: [layout] };
  await service.setAnswers([{ path: '/configurations/advancedChartingLayout', body }]);
  act(() => result.current.onRetry?.());
  await waitFor(() => expect(result.current.kept).toMatchObject({ layoutId: 'a' }));
});
