import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { getDashboardsStructure, getTopicQuicksight } from './service';

const service = setUpTestService();
beforeEach(() => signInTestUser(createTestStore().store));

test.each([
  [false, false, 'outages-us'],
  [true, false, 'outages-us-dark'],
  [true, true, 'outages-cac'],
])('dark: %s, in China: %s opens %s', async (isDark, isInChina, id) => {
  const { url } = await getTopicQuicksight('Crude Oil', 'Refinery Outages', isDark, isInChina);
  expect(url.split('/').at(-1)).toBe(id);
});

test('a topic without a dashboard, and an address that is a script, open nothing', async () => {
  await expect(getTopicQuicksight('Crude Oil', 'Dubai', false, false)).rejects.toThrow('no dash');
  await service.setAnswers([{ path: 'quicksight', body: { url: 'javascript:alert(1)' } }]);
  await expect(getTopicQuicksight('Crude Oil', 'Refinery Outages', false, false)).rejects.toThrow(
    'Wrong data',
  );
});

test('the name of a dashboard reaches the service whole', async () => {
  await service.setAnswers([{ path: 'powerbi', body: {} }]);
  await getDashboardsStructure('S&D #1');
  expect((await service.getRequests(/powerbi/))[0]?.query).toEqual({ dashboardName: 'S&D #1' });
});
