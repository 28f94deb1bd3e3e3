import { configureStore, createAction } from '@reduxjs/toolkit';

import { createSaveOnceRead } from './createSaveOnceRead';

const ask = createAction('ask');
const answer = createAction<'read' | 'failed'>('answer');

function openLists() {
  const store = configureStore({
    reducer: (lists: string = 'unread', action) => {
      if (ask.match(action)) return 'asked';
      return answer.match(action) ? action.payload : lists;
    },
  });
  const saveOnceRead = createSaveOnceRead(store, {
    isRead: (lists) => lists === 'read',
    hasFailed: (lists) => lists === 'failed',
    fetch: ask,
  });
  const saved: string[] = [];
  const save = (id: string) => saveOnceRead(id, () => saved.push(id));
  return { store, save, saved };
}

test('saves all that was pressed before the lists had come, and each once', () => {
  const { store, save, saved } = openLists();
  save('oil');
  save('gas');
  save('oil');
  expect(saved).toEqual([]);
  store.dispatch(answer('read'));
  expect(saved).toEqual(['oil', 'gas']);
});

test('saves nothing without the lists, but can be asked again', () => {
  const { store, save, saved } = openLists();
  save('oil');
  store.dispatch(answer('failed'));
  expect(saved).toEqual([]);
  save('oil');
  store.dispatch(answer('read'));
  expect(saved).toEqual(['oil']);
});
