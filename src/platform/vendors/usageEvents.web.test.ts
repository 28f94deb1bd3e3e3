import { setUpTestService } from '@/testing/setUpTestService';
import { until } from '@/testing/waits';

import { createUsageClient } from './usageEvents';

const service = setUpTestService();

test('events that could not be sent arrive later under the user who made them', async () => {
  const getEvents = () => service.control<object[]>('GET', 'events');
  const client = createUsageClient();
  await service.setAnswers([{ path: '/events', status: 500 }]);
  await client.setUserId('A');
  await client.logEvent('read');
  await until(async () => (await service.getRequests(/events/))[0]?.status);
  await client.setUserId(null);
  await client.logEvent('typed');
  await client.setUserId('B');

  await service.setAnswers([]);
  await client.logEvent('login');
  await until(async () => (await getEvents()).length === 3);

  const [read, typed, login] = await getEvents();
  expect(read).toMatchObject({ name: 'read', userId: 'A' });
  expect(typed).not.toHaveProperty('userId');
  expect(login).toMatchObject({ name: 'login', userId: 'B' });
});
