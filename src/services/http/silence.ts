import axios, { type AxiosAdapter, type InternalAxiosRequestConfig } from 'axios';

import { isRepeatable } from './repeats';

/** How long a call waits for its answer before it is sent anew, and then once more. */
const PATIENCE_IN_MS = [10_000, 20_000];

/** A line on which nothing has arrived for so long is not merely slow. */
const SILENCE_IN_MS = 4000;

/**
 * When something last arrived, for whichever call. On a slow line calls wait for each other, and
 * none of them may be sent twice for that.
 */
let lastArrival = 0;

const noteArrival = () => {
  lastArrival = Date.now();
};

/**
 * Calls back in the first silence after so long a wait. Returns a function that stops waiting.
 */
function onSilence(patience: number, callBack: () => void) {
  const start = Date.now();
  let timer: ReturnType<typeof setTimeout>;
  const check = () => {
    const left = Math.max(start + patience, lastArrival + SILENCE_IN_MS) - Date.now();
    if (left > 0) timer = setTimeout(check, left);
    else callBack();
  };
  check();
  return () => clearTimeout(timer);
}

/** Sends the call. The result is undefined if it was given up because the line is silent. */
async function sendUntilSilence(
  send: AxiosAdapter,
  config: InternalAxiosRequestConfig,
  patience: number,
) {
  const attempt = new AbortController();
  const abort = () => attempt.abort();
  let isSilent = false;
  const stopWaiting = onSilence(patience, () => {
    isSilent = true;
    abort();
  });
  config.signal?.addEventListener?.('abort', abort);
  try {
    return await send({ ...config, signal: attempt.signal });
  } catch (error) {
    if (isSilent && axios.isCancel(error)) return undefined;
    throw error;
  } finally {
    stopWaiting();
    config.signal?.removeEventListener?.('abort', abort);
  }
}

/**
 * After a tunnel or in a new cell, a call from before often stays without an answer although the
 * line is back. If the call may be repeated, it is therefore sent anew after a silence, well before
 * its time runs out. On a silent line its caller waits no longer than for a single call.
 */
export const withoutSilence =
  (send: AxiosAdapter): AxiosAdapter =>
  async (config) => {
    const heard: InternalAxiosRequestConfig = {
      ...config,
      onDownloadProgress(event) {
        noteArrival();
        config.onDownloadProgress?.(event);
      },
    };
    try {
      for (const patience of isRepeatable(config) ? PATIENCE_IN_MS : []) {
        const answer = await sendUntilSilence(send, heard, patience);
        if (answer) return { ...answer, config };
        // Counted by the waits and not by the clock, which goes on while a phone sleeps.
        if (heard.timeout) heard.timeout = Math.max(1, heard.timeout - patience);
      }
      return { ...(await send(heard)), config };
    } catch (error) {
      // A repeat begins with what the caller has asked for.
      if (axios.isAxiosError(error)) error.config = config;
      throw error;
    }
  };
