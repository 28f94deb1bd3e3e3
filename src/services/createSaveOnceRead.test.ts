import { configureStore, createAction } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import { eventBus } from '@/hub/eventBus';
import { findConnection, leaveOfflineDialog } from '@/store/user/slice';

import { createSaveOnceRead } from './createSaveOnceRead';

const ask = createAction('ask');
const answer = createAction('answer');
const fail = createAction<unknown>('fail');
const noConnection = { message: AppConstants.NETWORK_ERROR };

function openLists() {
  const asked: string[] = [];
  const store = configureStore({
    reducer: (isRead: boolean = false, action) => {
      if (ask.match(action)) asked.push(action.type);
      return isRead || answer.match(action);
    },
    middleware: (getDefault) => getDefault().concat(eventBus.middleware),
  });
  const saveOnceRead = createSaveOnceRead(store, { isRead: (isRead) => isRead, fetch: ask, fail });
  const saved: string[] = [];
  const save = (id: string) => saveOnceRead(id, () => saved.push(id));
  return { store, save, saved, asked };
}

test('saves all that was pressed before the lists had come, and each once', () => {
  const { store, save, saved } = openLists();
  save('oil');
  save('gas');
  save('oil');
  expect(saved).toEqual([]);
  store.dispatch(answer());
  expect(saved).toEqual(['oil', 'gas']);
});

test('reads the lists again once the offline dialog has found a connection', () => {
  const { store, save, saved, asked } = openLists();
  save('oil');
  store.dispatch(fail(noConnection));
  store.dispatch(findConnection());
  expect(asked).toHaveLength(2);
  store.dispatch(answer());
  expect(saved).toEqual(['oil']);
});

test('saves what was pressed as soon as the lists have come, though the offline dialog is open', () => {
  const { store, save, saved, asked } = openLists();
  save('oil');
  store.dispatch(fail(noConnection));
  store.dispatch(answer());
  expect(saved).toEqual(['oil']);
  store.dispatch(findConnection());
  expect(saved).toEqual(['oil']);
  expect(asked).toHaveLength(1);
});

test.each([
  ['the service has refused the lists', [fail({ message: 'Refused' })]],
  ['the offline dialog was closed', [fail(noConnection), leaveOfflineDialog()]],
])('saves nothing by itself after %s, but can be asked again', (_end, actions) => {
  const { store, save, saved } = openLists();
  save('oil');
  for (const action of actions) store.dispatch(action);
  store.dispatch(answer());
  expect(saved).toEqual([]);
  save('oil');
  store.dispatch(answer());
  expect(saved).toEqual(['oil']);
});
