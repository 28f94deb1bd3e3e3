import type { Task } from 'redux-saga';
import { fork } from 'typed-redux-saga';

/** The loads that run for the pages. One ends another only if both fill the same part of a page. */
export function createPageLoads() {
  const pages = new Map<string, Map<string, Task>>();

  return {
    *start(id: string, part: string, load: () => Generator) {
      const tasks = pages.get(id) ?? new Map<string, Task>();
      pages.set(id, tasks);
      tasks.get(part)?.cancel();
      tasks.set(part, yield* fork(load));
    },
    isRunning: (id: string, part: string) => pages.get(id)?.get(part)?.isRunning() ?? false,
    /** For a page that starts afresh, and has no place for the answers. */
    cancelAll(id: string) {
      pages.get(id)?.forEach((task) => task.cancel());
      pages.delete(id);
    },
  };
}

export type PageLoads = ReturnType<typeof createPageLoads>;
