import type { AxiosAdapter } from 'axios';

import { isRepeatable } from './repeats';

/** For the service's work, and the way there and back. */
const SHORTEST_MS = 15_000;

/** On the slowest line that is still of use, after a user's text has been encoded. */
const CHARACTERS_PER_MS = 3;

/**
 * A small write that has no answer by then was swallowed by the line, and its form should be usable
 * again soon. But a record of some years takes minutes on a slow line, and if it were cut off, it
 * would never be saved.
 */
export const withTimeToWrite =
  (send: AxiosAdapter): AxiosAdapter =>
  (config) => {
    if (isRepeatable(config)) return send(config);
    const { length } = String(config.data ?? '');
    return send({ ...config, timeout: SHORTEST_MS + Math.ceil(length / CHARACTERS_PER_MS) });
  };
