import type { Task } from 'redux-saga';
import { fork } from 'typed-redux-saga';

/**
 * The running loads of the pages. A new load only cancels another if both fill the same part of a
 * page.
 */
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
    /** For a page that is reset, and can no longer use the answers. */
    cancelAll(id: string) {
      pages.get(id)?.forEach((task) => task.cancel());
      pages.delete(id);
    },
  };
}

export type PageLoads = ReturnType<typeof createPageLoads>;
