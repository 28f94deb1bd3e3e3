import axios, { type AxiosAdapter } from 'axios';

import { createTurns } from './createTurns';

/** By address. */
const takeTurn = createTurns();

/**
 * A write replaces what the record holds, so a slow one could undo the next. Those to one address
 * are therefore sent one after the other.
 */
export const inTurn =
  (send: AxiosAdapter): AxiosAdapter =>
  async (config) =>
    /^(get|post)$/i.test(config.method ?? 'get')
      ? send(config)
      : takeTurn(axios.getUri(config), () => send(config));
