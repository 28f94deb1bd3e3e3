import { once } from 'node:events';
import type { AddressInfo } from 'node:net';

import { WebSocket, WebSocketServer } from 'ws';

import { configService } from '@/config/configService';
import { login, logout, refreshTokenSuccess, switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { loseNetwork } from '@/testing/loseNetwork';
import { until } from '@/testing/waits';

import { createSocketClient, SocketState, socketEvents } from './createSocketClient';
import { DataType } from './dataType';

// Unlike a browser's, the WebSocket of jsdom drops what is sent right before it is closed.
Object.assign(globalThis, { WebSocket });

/** A service that answers nothing by itself. */
let server: WebSocketServer;
let connections: { socket: WebSocket; token: string; received: Frame[] }[];
let items: unknown[];
let stopListening: () => void;
let store: ReturnType<typeof createTestStore>['store'];

type Frame = { action: string; correlationId?: string; [name: string]: unknown };

beforeEach(async () => {
  connections = [];
  items = [];
  ({ store } = createTestStore());
  server = new WebSocketServer({ port: 0 });
  server.on('connection', (socket) => {
    const received: Frame[] = [];
    socket.on('message', (data) => received.push(JSON.parse(String(data))));
    connections.push({ socket, token: socket.protocol, received });
  });
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  await configService.init();
  const environment = { ...configService.getEnv(), realtime: `ws://localhost:${port}` };
  jest.spyOn(configService, 'getEnv').mockReturnValue(environment);
  stopListening = socketEvents.addItemListener((item) => items.push(item));
});

afterEach(async () => {
  stopListening();
  jest.restoreAllMocks();
  for (const { socket } of connections) socket.terminate();
  await new Promise((resolve) => server.close(resolve));
});

/** The connection with this number, after the client has sent this many frames over it. */
async function getConnection(number: number, frames = 1) {
  await until(() => (connections[number - 1]?.received.length ?? 0) >= frames);
  const connection = connections[number - 1]!;
  return {
    ...connection,
    send: (frame: object) => connection.socket.send(JSON.stringify({ statusCode: 200, ...frame })),
  };
}

const answer = (channelId: string) => ({ action: 'subscribe', metadata: { channelId } });
const news = (channelId: string, id: string) => ({
  action: 'data',
  metadata: { channelId },
  message: { id, contentType: 'News', contentGroup: 'Oil', publication: 'Daily' },
});
const ids = () => items.map((item) => (item as { id: string }).id);

test('only good frames of the own channel arrive', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const client = createSocketClient({ dataType: DataType.Articles });
  const disconnect = client.connect({ contentType: 'News' });
  const { socket, send } = await getConnection(1);

  send(news('c1', 'before the answer'));
  send({ ...answer('c0'), statusCode: 201 });
  send({ ...answer('c1'), statusCode: '200' });
  send({ ...news('c1', 'with an error'), statusCode: 201 });
  send(news('c0', 'foreign'));
  socket.send('{"statusCode":200,');
  send({ action: 'data', metadata: { channelId: 'c1' }, message: { properties: {} } });
  send(news('c1', 'good'));

  await until(() => items.length);
  expect(ids()).toEqual(['good']);
  expect(client.getChannel()).toBe('c1');
  expect(warn).toHaveBeenCalledWith('articles::msg:statusCode is not 200 data');

  disconnect();
  const { received } = await getConnection(1, 2);
  expect(received[1]).toEqual({
    action: 'unsubscribe',
    dataType: 'articles',
    metadata: { channelId: 'c1' },
  });
  expect(client.getState()).toBe(SocketState.CLOSED);
});

test('a closed socket opens again, subscribes anew and still hears its earlier channel', async () => {
  const states: number[] = [];
  const disconnect = createSocketClient({
    dataType: DataType.LMESession,
    checkLMESession: (state) => states.push(state),
  }).connect();
  const first = await getConnection(1);
  first.send(answer('c1'));
  first.socket.close(1012);

  const second = await getConnection(2);
  second.send(news('c1', 'late'));
  second.send(answer('c2'));
  second.send(news('c2', 'new'));
  await until(() => items.length === 2);

  expect(ids()).toEqual(['late', 'new']);
  const [before, after] = [first, second].map(({ received }) => received[0]);
  expect(after).toEqual({ ...before, correlationId: expect.any(String) });
  expect(after?.correlationId).not.toBe(before?.correlationId);
  expect(states[0]).toBe(SocketState.OPEN);
  expect(states.at(-1)).toBe(SocketState.OPEN);
  expect(states.length).toBe(3);

  disconnect();
  expect(states.length).toBe(3);
});

test('a lost socket opens with the token of now, and tells that items may have been missed', async () => {
  const user = { token: { access_token: 'first' }, internalUser: false, isLMEUser: false };
  store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  const onMissed = jest.fn();
  const client = createSocketClient({ dataType: DataType.Articles, onMissed });
  const disconnect = client.multipleConnection({ contentTypes: ['News', 'Flash'] });
  const first = await getConnection(1, 2);
  expect(first.token).toBe('first');
  first.send(answer('c1'));
  first.send(answer('c2'));
  first.send(news('c2', 'heard'));
  await until(() => items.length);
  expect(onMissed).not.toHaveBeenCalled();

  store.dispatch(
    refreshTokenSuccess({ token: { access_token: 'renewed' }, shouldUpdateStorageTokens: true }),
  );
  first.socket.close(1012);
  const second = await getConnection(2, 2);
  expect(second.token).toBe('renewed');
  second.send(answer('c3'));
  second.send(news('c3', 'between the answers'));
  await until(() => items.length === 2);
  expect(onMissed).not.toHaveBeenCalled();
  second.send(answer('c4'));
  await until(() => onMissed.mock.calls.length === 1);
  disconnect();
});

describe('a connection on which nothing arrives', () => {
  beforeEach(() => {
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  });
  afterEach(() => jest.useRealTimers());

  const reach = async (isReached: () => unknown) => {
    while (!isReached()) await jest.advanceTimersByTimeAsync(10);
  };
  async function answerConnection(number: number) {
    await reach(() => connections[number - 1]?.received.length);
    const connection = await getConnection(number);
    connection.send(answer(`c${number}`));
    return connection;
  }
  /** The connection with this number, which must be opened after so many minutes. */
  async function replaceAfter(minutes: number, number: number) {
    await jest.advanceTimersByTimeAsync(minutes * 60_000 - 10_000);
    expect(connections).toHaveLength(number - 1);
    return answerConnection(number);
  }

  test('is not given up while it opens slowly', async () => {
    const admit: (() => void)[] = [];
    server.options.verifyClient = (_request, answer) => admit.push(() => answer(true));
    const disconnect = createSocketClient({ dataType: DataType.Articles }).connect();
    await reach(() => admit.length);
    await jest.advanceTimersByTimeAsync(15_000);
    expect(admit).toHaveLength(1);
    admit[0]?.();
    await answerConnection(1);
    disconnect();
  });

  test('is replaced, and tells what may be missing', async () => {
    const onMissed = jest.fn();
    const disconnect = createSocketClient({ dataType: DataType.Articles, onMissed }).connect();
    const first = await answerConnection(1);
    await jest.advanceTimersByTimeAsync(100_000);
    first.send(news('c1', 'in a quiet hour'));
    await reach(() => items.length);
    expect(onMissed).not.toHaveBeenCalled();

    await replaceAfter(2, 2);
    await reach(() => onMissed.mock.calls.length);
    disconnect();
  });

  test('is replaced later each time that the next is as quiet, up to ten minutes, until the channel is busy', async () => {
    const disconnect = createSocketClient({ dataType: DataType.Articles }).connect();
    await answerConnection(1);
    await replaceAfter(2, 2);
    await replaceAfter(4, 3);
    await replaceAfter(8, 4);
    await replaceAfter(10, 5);
    const { send } = await replaceAfter(10, 6);
    send(news('c6', 'in the morning'));
    send(news('c6', 'right after'));
    await reach(() => items.length === 2);
    await replaceAfter(2, 7);
    expect(connections).toHaveLength(7);
    disconnect();
  });

  test('stays where it tells of the end of the session, which hardly ever comes', async () => {
    const disconnect = createSocketClient({ dataType: DataType.LMESession }).connect();
    await answerConnection(1);
    await jest.advanceTimersByTimeAsync(10 * 60_000);
    expect(connections).toHaveLength(1);
    disconnect();
  });
});

test('live items go on as soon as the device has a network again', async () => {
  const onMissed = jest.fn();
  const disconnect = createSocketClient({ dataType: DataType.Articles, onMissed }).connect();
  (await getConnection(1)).send(answer('c1'));
  loseNetwork().end();
  (await getConnection(2)).send(answer('c2'));
  await until(() => onMissed.mock.calls.length);
  expect(connections).toHaveLength(2);
  disconnect();
});

test('a client that takes over from another tells that items may have been missed meanwhile', async () => {
  const onMissed = jest.fn();
  const client = createSocketClient({ dataType: DataType.Pricing, onMissed, isContinued: true });
  const disconnect = client.connect({ symbols: ['A', 'B'] });
  const { send } = await getConnection(1);
  expect(onMissed).not.toHaveBeenCalled();
  send(answer('c1'));
  await until(() => onMissed.mock.calls.length === 1);
  disconnect();
});

test('a first subscription that took long tells that items may have been missed meanwhile', async () => {
  const onMissed = jest.fn();
  const disconnect = createSocketClient({ dataType: DataType.Articles, onMissed }).connect();
  const { send } = await getConnection(1);
  expect(onMissed).not.toHaveBeenCalled();
  const { now } = Date;
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 5000);
  send(answer('c1'));
  await until(() => onMissed.mock.calls.length === 1);
  disconnect();
});

test('each content type has a subscription of its own, which is left by itself', async () => {
  const client = createSocketClient({ dataType: DataType.Articles });
  const disconnect = client.multipleConnection({ contentTypes: ['News', 'Flash'] });
  const { received, send } = await getConnection(1, 2);
  expect(received.map(({ criteria }) => criteria)).toMatchObject([
    { values: ['News'] },
    { values: ['Flash'] },
  ]);

  send(answer('c1'));
  send(answer('c2'));
  send(news('c1', 'news'));
  send(news('c2', 'flash'));
  await until(() => items.length === 2);

  disconnect();
  await getConnection(1, 4);
  expect(received.slice(2).map(({ metadata }) => metadata)).toEqual([
    { channelId: 'c1' },
    { channelId: 'c2' },
  ]);
});

test('the end of the sign-in closes a socket that nobody has disconnected, for good', async () => {
  store.dispatch(switchToOffline());
  const client = createSocketClient({ dataType: DataType.Pricing });
  client.connect({ symbols: ['A'] });
  await until(() => connections[0]?.received.length);

  store.dispatch(logout());
  client.connect({ symbols: ['A'] });

  await until(() => server.clients.size === 0);
  expect(connections).toHaveLength(1);
  expect(client.getState()).toBe(SocketState.CLOSED);
});
