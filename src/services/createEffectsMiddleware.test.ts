import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { take, takeEvery, takeLatest } from 'typed-redux-saga';

import { performanceAgent } from '@/platform/vendors/performanceAgent';
import { callApart } from '@/store/callApart';

import { createEffectsMiddleware } from './createEffectsMiddleware';

test('a worker that throws is reported, and its own watcher and the others go on', () => {
  const report = jest.spyOn(performanceAgent, 'reportWarning');
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const heard: string[] = [];
  function worker({ type }: UnknownAction) {
    heard.push(type);
    if (type === 'odd') throw new TypeError('no such member');
  }
  const effects = createEffectsMiddleware();
  const store = configureStore({ reducer: () => null, middleware: (get) => get().concat(effects) });
  effects.run(function* () {
    yield* takeLatest('odd', worker);
    yield* takeEvery('good', worker);
  });

  for (const type of ['odd', 'good', 'odd']) store.dispatch({ type });

  expect(heard).toEqual(['odd', 'good', 'odd']);
  expect(report).toHaveBeenCalledWith({
    message: 'Fault in effect worker: TypeError: no such member',
  });
});

test('a loop goes on after a step that throws', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const done: string[] = [];
  function* step({ type }: UnknownAction) {
    yield* take('go on');
    if (type === 'odd') throw new TypeError('no such member');
    done.push(type);
  }
  const effects = createEffectsMiddleware();
  const store = configureStore({ reducer: () => null, middleware: (get) => get().concat(effects) });
  effects.run(function* () {
    while (true) yield* callApart(step, yield* take(['odd', 'good']));
  });

  // The first "good" comes while the loop still waits for its step.
  for (const type of ['odd', 'good', 'go on', 'good', 'go on']) store.dispatch({ type });

  expect(done).toEqual(['good']);
});
