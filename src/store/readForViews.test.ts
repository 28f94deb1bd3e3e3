import { QueryClient, QueryObserver } from '@tanstack/react-query';

import { readForViews } from './readForViews';

test.each([
  ['whoever opens another view of a load that fails gets one of his own', true, 'answer'],
  ['whoever stays sees that it has failed', false, undefined],
])('%s', async (_what, opens, expected) => {
  const client = new QueryClient();
  let fail = () => {};
  const first = new Promise<string>((_resolve, reject) => (fail = () => reject(new Error('500'))));
  const ask = jest.fn(async () => 'answer').mockReturnValueOnce(first);
  const openView = () =>
    new QueryObserver(client, {
      queryKey: ['shared'],
      queryFn: (context) => readForViews(context, ask),
      retry: false,
    }).subscribe(() => {});

  const close = [openView()];
  if (opens) close.push(openView());
  fail();
  await client
    .getQueryCache()
    .find({ queryKey: ['shared'] })
    ?.promise?.catch(() => {});
  expect(client.getQueryData(['shared'])).toBe(expected);
  expect(ask).toHaveBeenCalledTimes(opens ? 2 : 1);
  for (const one of close) one();
  client.clear();
});
