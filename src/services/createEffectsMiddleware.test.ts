import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { takeEvery, takeLatest } from 'typed-redux-saga';

import { performanceAgent } from '@/platform/vendors/performanceAgent';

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
