import createSagaMiddleware, { type EffectMiddleware } from 'redux-saga';
import { call, effectTypes, type ForkEffect } from 'redux-saga/effects';

import { isRecord } from '@/utils/shape';

import { reportFault } from './reportFault';

const isFork = (effect: unknown): effect is ForkEffect =>
  isRecord(effect) && effect.type === effectTypes.FORK;

/** `takeEvery` and similar effects fork their workers, so every worker passes through here. */
const containFaults: EffectMiddleware = (run) => (effect: unknown) => {
  if (!isFork(effect)) return run(effect);
  const { context, fn } = effect.payload;

  function* contained(...args: unknown[]): Generator {
    try {
      return yield call({ context, fn }, ...args);
    } catch (error) {
      reportFault(`effect ${fn.name}`, error);
      if (__DEV__) console.error(error);
    }
  }
  return run({ ...effect, payload: { ...effect.payload, fn: contained } });
};

/**
 * Runs the effects. When a forked task throws, the error is reported and only that task ends: its
 * watcher and the rest of its feature go on, and a `join` of the task returns nothing.
 */
export const createEffectsMiddleware = () =>
  createSagaMiddleware({ effectMiddlewares: [containFaults] });
