import { createAction, createReducer, type UnknownAction } from '@reduxjs/toolkit';

import { createTestStore } from '@/testing/createTestStore';

import { type ChangeQueue, changeQueue } from './changeQueue';
import { untilKept } from './untilKept';
import { login, logout, switchToOffline } from './user/slice';

const add = createAction('add');
const accept = createAction<number>('accept');
const refuse = createAction<number>('refuse');
const holdBack = createAction('hold-back');

const queueReducer = createReducer(changeQueue.getDefaults<object>(), (builder) => {
  builder
    .addCase(add, (queue) => changeQueue.add(queue, { kind: 'create' }))
    .addCase(accept, (queue, { payload }) => changeQueue.dropUpTo(queue, payload))
    .addCase(refuse, (queue, { payload }) => changeQueue.refuseUpTo(queue, payload))
    .addCase(holdBack, changeQueue.holdBack)
    .addCase(logout, () => changeQueue.getDefaults<object>());
});

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test.each<[what: string, actions: UnknownAction[], isKept: boolean]>([
  ['is accepted after an earlier one was refused', [refuse(1), accept(2)], true],
  ['is refused', [accept(1), refuse(2)], false],
  ['waits for a connection', [holdBack()], true],
  ['is made in offline mode', [switchToOffline()], true],
  ['is left behind at a sign-out', [logout()], false],
  ['gets no answer for long', [], true],
])('a change that %s', async (_what, actions, isKept) => {
  const { store } = createTestStore();
  let queue: ChangeQueue<object> = queueReducer(undefined, { type: 'start' });
  const dispatch = (action: UnknownAction) => {
    queue = queueReducer(queue, action);
    store.dispatch(action);
  };
  const user = {
    email: 'news@example.com',
    internalUser: false,
    isLMEUser: false,
    token: { access_token: 'token' },
  };
  dispatch(login({ user, method: 'credentials', isTablet: false }));
  dispatch(add());
  dispatch(add());

  const kept = untilKept(store, () => queue);
  for (const action of actions) dispatch(action);
  jest.advanceTimersByTime(10_000);
  expect(await kept).toBe(isKept);
});
