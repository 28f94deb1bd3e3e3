import { dequal } from 'dequal';
import type { Task } from 'redux-saga';
import { fork } from 'typed-redux-saga';

import { noteReaderReturn } from '@/services/onReaderReturn';

type PageLoad = { task?: Task; request?: unknown; hasReturned: boolean };

/**
 * The running loads of the pages. A new load only cancels another if both fill the same part of a
 * page.
 */
export function createPageLoads() {
  const pages = new Map<string, Map<string, PageLoad>>();
  const isRunning = (id: string, part: string) =>
    pages.get(id)?.get(part)?.task?.isRunning() ?? false;

  return {
    /**
     * With a `request`, the load for the same one goes on, if it is on its way, and hears that its
     * reader has returned.
     */
    *start(
      id: string,
      part: string,
      load: (hasReturned: () => boolean) => Generator,
      request?: unknown,
    ) {
      const parts = pages.get(id) ?? new Map<string, PageLoad>();
      pages.set(id, parts);
      const before = parts.get(part);
      if (before && request && isRunning(id, part) && dequal(before.request, request)) {
        before.hasReturned = true;
        noteReaderReturn();
        return;
      }
      before?.task?.cancel();
      const begun: PageLoad = { request, hasReturned: false };
      parts.set(part, begun);
      begun.task = yield* fork(load, () => begun.hasReturned);
    },
    isRunning,
    /** For a page that is reset, and can no longer use the answers. */
    cancelAll(id: string) {
      pages.get(id)?.forEach(({ task }) => task?.cancel());
      pages.delete(id);
    },
  };
}

export type PageLoads = ReturnType<typeof createPageLoads>;
