import { createHash } from 'node:crypto';
import { WebSocket } from 'ws';

import { getToken } from '../src/testing/getToken';
import { until } from '../src/testing/waits';
import { startService } from './startService';

test('a push reaches all devices of its user, and nobody else', async () => {
  const service = await startService();
  const send = async (path: string, body: object) =>
    fetch(service.address + path, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        authorization: `Bearer ${await getToken(service.address)}`,
      },
      body: JSON.stringify(body),
    });
  const heard: string[] = [];
  const open = async (socket: string, email: string | null) => {
    const user = email && createHash('md5').update(email).digest('hex');
    await send('/vendor/push/user', { user, socket });
    const address = `${service.address.replace('http', 'ws')}/vendor/push`;
    const device = new WebSocket(address, socket);
    device.on('message', () => heard.push(socket));
    await new Promise((resolve) => device.once('open', resolve));
    return device;
  };
  const devices = [
    await open('1', 'full@example.com'),
    await open('2', 'full@example.com'),
    await open('3', 'news@example.com'),
    await open('4', null),
  ];

  await send('/core/tavrin-platform/heards/v1/alert', {
    Type: 'Pricing',
    KeyValues: [{ Key: 'symbol', Values: ['GEG248'] }],
    DeliveryMethods: ['PushNotification'],
  });
  const message = { symbol: 'GEG248', value: 3.21, dateTime: new Date().toISOString() };
  await send('/control/realtime', { dataType: 'pricing', message });

  await until(() => heard.length > 1);
  expect(heard.sort()).toEqual(['1', '2']);
  for (const device of devices) device.close();
  await service.close();
});
