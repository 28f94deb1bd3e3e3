import { dequal } from 'dequal';
import type { Task } from 'redux-saga';
import { call, fork, type SagaGenerator } from 'typed-redux-saga';

import { noteReaderReturn } from './onReaderReturn';

/**
 * Reads what a load needs, and once more if that fails after its reader has come back: he hears no
 * word about the first failure.
 */
export type Read = <Answer>(ask: () => Promise<Answer>) => SagaGenerator<Answer>;

type Load = { task?: Task; question?: unknown; hasReturned: boolean };

function createRead(load: Load): Read {
  return function* read(ask) {
    try {
      return yield* call(ask);
    } catch (error) {
      if (load.hasReturned) return yield* call(ask);
      // Whoever comes from now on needs another load.
      load.question = undefined;
      throw error;
    }
  };
}

/**
 * The running loads of a feature, by what they are for (`id`) and the part of it that they fill. A new
 * load cancels only the last one of its part.
 */
export function createLoads() {
  const running = new Map<string, Map<string, Load>>();
  const isRunning = (id: string, part: string) =>
    running.get(id)?.get(part)?.task?.isRunning() ?? false;

  return {
    /**
     * With an equal `question`, the load that is on its way goes on, and hears that its reader has come
     * back. The question has all that the answer depends on. What must be new has none.
     */
    *start(id: string, part: string, run: (read: Read) => Generator, question?: unknown) {
      const parts = running.get(id) ?? new Map<string, Load>();
      running.set(id, parts);
      const before = parts.get(part);
      const isAsked = question !== undefined && dequal(before?.question, question);
      if (before && isAsked && isRunning(id, part)) {
        before.hasReturned = true;
        noteReaderReturn();
        return;
      }
      before?.task?.cancel();
      const begun: Load = { question, hasReturned: false };
      parts.set(part, begun);
      begun.task = yield* fork(run, createRead(begun));
    },
    isRunning,
    /** For what can no longer use the answers, or needs newer ones. */
    cancelAll(id: string) {
      running.get(id)?.forEach(({ task }) => task?.cancel());
      running.delete(id);
    },
  };
}

export type Loads = ReturnType<typeof createLoads>;
