import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { queryClient } from '@/store/queryClient';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { findQueryTarget, listDataSets } from './dataSets';
import { loadCounts, loadPage } from './loads';
import { createDataSetClient, upstreamApi } from './service';
import { updateQueryOffset, upstreamDataReducer } from './slice';
import { useUpstreamGrid } from './useUpstreamData';

// Hooks need no page, so the renderer for phones is used.
Object.assign(globalThis, { IS_REACT_NATIVE_TEST_ENVIRONMENT: true });

const service = setUpTestService();

async function open(name: string) {
  await signInTestUser(createTestStore().store);
  const dataSets = listDataSets(await upstreamApi.getEndpointsInformationApi());
  const url = dataSets.find((one) => one.kind === name)?.entryPoint ?? '';
  const client = createDataSetClient(url);
  return { client, name, fields: await client.getFields() };
}

test('tables are counted in the order of the schema', async () => {
  const counts = await loadCounts(await open('Well'));
  expect(counts?.[0]).toEqual({ name: 'Well', count: 2870 });
  expect(counts?.slice(1, 3).map(({ name }) => name)).toEqual([
    'Formation Top',
    'Directional Survey',
  ]);
});

test('a page is ordered by the key of its table, and shows the columns that have a label', async () => {
  const rows = await loadPage(await open('Well Permit'), 2);

  expect(rows).toHaveLength(50);
  expect(rows?.[0]?.defaultItem).toMatchObject({
    name: 'Permit',
    value: expect.stringMatching(/ 201$/),
  });
  expect((await service.getRequests(/graphql/)).at(-1)?.body?.variables).toEqual({
    offset: 200,
    first: 100,
    filter: '[]',
    order: '{"permit_pres_permit_id":"asc"}',
    distinct: false,
  });
});

test('the rows come in three pages, one of which is asked for again after a failure', async () => {
  const { store } = createTestStore({ reducers: { upstreamData: upstreamDataReducer } });
  await signInTestUser(store);
  const dataSets = listDataSets(await upstreamApi.getEndpointsInformationApi());
  const dataSet = dataSets.find(({ kind }) => kind === 'Well Permit');
  if (!dataSet) throw new Error('There are no permits');
  const client = new QueryClient({ defaultOptions: queryClient.getDefaultOptions() });
  const { result } = renderHook(() => useUpstreamGrid(dataSet), {
    wrapper: ({ children }: PropsWithChildren) => (
      <Provider store={store}>
        <QueryClientProvider client={client}>{children}</QueryClientProvider>
      </Provider>
    ),
  });
  const showNext = () => act(() => void store.dispatch(updateQueryOffset({ action: 'incr' })));
  const untilRows = (count: number) =>
    waitFor(() => expect(result.current.rows).toHaveLength(count));

  await untilRows(100);
  await service.setAnswers([{ path: 'graphql', status: 500, times: 1 }]);
  showNext();
  await waitFor(() => expect(result.current).toMatchObject({ hasFailed: true, hasMore: true }));
  act(() => result.current.retry());
  await untilRows(200);
  showNext();
  await untilRows(250);
  expect(result.current.hasMore).toBe(false);
});

test('a token that the service no longer takes is renewed', async () => {
  await service.setAnswers([{ path: 'graphql', status: 401, times: 1 }]);
  expect((await open('Well')).fields).not.toEqual([]);
  const tokens = (await service.getRequests(/graphql/)).map(({ headers }) => headers.authorization);
  expect(new Set(tokens).size).toBe(2);
});

test('an answer with errors is a failure, though its status is 200', async () => {
  const source = await open('Well');
  const body = { data: { queryInput: [] }, errors: [{ message: 'Timeout' }] };
  await service.setAnswers([{ path: 'graphql', body }]);
  await expect(loadPage(source, 0)).rejects.toThrow('refused');
});

test.each([
  ['{"dataType":"well-EU"}', 'Upstream', 'Well (EU)'],
  ['{"dataType":"rigs-EU"}', 'Upstream', 'Rigs'],
  ['{"dataType":"ports-"}', 'Shipping', undefined],
  ['no JSON', undefined, undefined],
  ['null', undefined, undefined],
])('the saved query %s chooses %s and %s', (filter, dataType, dataSet) => {
  const target = findQueryTarget({ name: 'Mine', filter }, [
    { id: 'well-US', name: 'Well', dataType: 'Upstream', graphQlEndpoint: 'us' },
    { id: 'well-EU', name: 'Well', dataType: 'Upstream', graphQlEndpoint: 'eu' },
    { id: 'rigs-US', name: 'Rigs', dataType: 'Upstream', graphQlEndpoint: 'rigs' },
    { id: 'ports-US', name: 'Ports', dataType: 'Shipping', graphQlEndpoint: 'ports' },
  ]);
  expect([target.dataType?.name, target.dataSet?.name]).toEqual([dataType, dataSet]);
});
