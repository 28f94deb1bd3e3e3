import axios, { type AxiosAdapter } from 'axios';

/** By address; each settles when the write has ended, successfully or not. */
const lastWrites = new Map<string, Promise<unknown>>();

/**
 * A write replaces what the record holds, so a slow one could undo the next. Those to one address
 * are therefore sent one after the other.
 */
export const inTurn =
  (send: AxiosAdapter): AxiosAdapter =>
  async (config) => {
    if (/^(get|post)$/i.test(config.method ?? 'get')) return send(config);

    const address = axios.getUri(config);
    const write = Promise.resolve(lastWrites.get(address)).then(() => send(config));
    const end = write
      .catch(() => {})
      .then(() => {
        if (lastWrites.get(address) === end) lastWrites.delete(address);
      });
    lastWrites.set(address, end);
    return write;
  };
