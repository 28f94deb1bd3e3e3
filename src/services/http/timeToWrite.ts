import type { AxiosAdapter, AxiosError } from 'axios';

import { isTimeout } from './callEnd';
import { isRepeatable } from './repeats';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** Whether a save begins with this read, so that somebody waits who has pressed a button. */
    isForSave?: boolean;
  }
}

/** The configuration of such a read. */
export const forSave = { isForSave: true };

/** For the service's work, and the way there and back. */
const SHORTEST_MS = 15_000;

/** On the slowest line that is still of use, after a user's text has been encoded. */
const CHARACTERS_PER_MS = 3;

/**
 * A small write that has no answer by then was swallowed by the line, and its form should be usable
 * again soon. But a record of some years takes minutes on a slow line, and if it were cut off, it
 * would never be saved.
 *
 * What a save reads first is asked for once more instead. It goes past the cache of a browser, which
 * would hold it back as long as the same call of a page is without an answer.
 */
export const withTimeToWrite =
  (send: AxiosAdapter): AxiosAdapter =>
  (config) => {
    if (config.isForSave) {
      config.headers.set('Cache-Control', 'no-cache');
      const read = () => send({ ...config, timeout: SHORTEST_MS });
      return read().catch((error: AxiosError) => {
        if (!isTimeout(error)) throw error;
        return read();
      });
    }
    if (isRepeatable(config)) return send(config);
    const { length } = String(config.data ?? '');
    return send({ ...config, timeout: SHORTEST_MS + Math.ceil(length / CHARACTERS_PER_MS) });
  };
