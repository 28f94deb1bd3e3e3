import axios, {
  type AxiosAdapter,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
} from 'axios';

import { onNetworkReturn } from '@/services/onNetworkReturn';

import { isRepeatable } from './repeats';

/** How long a call waits for its answer each time before it is sent again. */
const PATIENCE_IN_MS = [10_000, 20_000, 15_000];

/** One that has more time than most, such as that for a document, is then sent again regularly. */
const LATER_PATIENCE_IN_MS = 30_000;

function getPatience({ timeout = 0 }: InternalAxiosRequestConfig) {
  const times = Math.floor(timeout / LATER_PATIENCE_IN_MS) - 2;
  return [...PATIENCE_IN_MS, ...Array<number>(Math.max(0, times)).fill(LATER_PATIENCE_IN_MS)];
}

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

/**
 * How many calls may go on beside their repeats. A phone opens few connections to one host, and
 * calls of before a tunnel must not take up all of them.
 */
const MOST_KEPT = 2;
const kept = new Set<AbortController>();

/** Posts that may be repeated only read. */
const isWrite = ({ method = 'get' }: InternalAxiosRequestConfig) => !/^(get|post)$/i.test(method);

type Write = { data: unknown; end: Promise<unknown> };

/** Writes with an attempt that may still reach the service although they are over, by address. */
const lateWrites = new Map<string, Write>();

/**
 * A silent line delivers what was sent on it about as long after its return as it was gone, or never.
 * So the next write does not wait longer than that, although the attempts may have more time.
 */
function noteLateWrite(
  config: InternalAxiosRequestConfig,
  attempts: readonly Promise<void>[],
  duration: number,
) {
  const address = axios.getUri(config);
  let timer: ReturnType<typeof setTimeout>;
  const last = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, duration);
  });
  const all = Promise.all([lateWrites.get(address)?.end, ...attempts]);
  const end = Promise.race([all, last]).then(() => {
    clearTimeout(timer);
    if (lateWrites.get(address) === write) lateWrites.delete(address);
  });
  const write: Write = { data: config.data, end };
  lateWrites.set(address, write);
}

/** Otherwise a late attempt would undo what is written now. The same content needs no such care. */
async function waitForLateWrite(config: InternalAxiosRequestConfig) {
  const late = lateWrites.get(axios.getUri(config));
  if (late && late.data !== config.data) await late.end;
}

/**
 * Sends the call, and once more in each silence and when the device has a network again. The service
 * may need that long for its answer, so the earlier attempts go on if there is room for them, and the
 * first answer counts.
 */
function sendUntilAnswered(
  send: AxiosAdapter,
  config: InternalAxiosRequestConfig,
): Promise<AxiosResponse> {
  const beginning = Date.now();
  const attempts = new Set<AbortController>();
  const ends: Promise<void>[] = [];
  let stopWaiting = () => {};
  let withdraw = () => {};

  const giveUp = (attempt: AbortController) => {
    attempts.delete(attempt);
    kept.delete(attempt);
    attempt.abort();
  };
  const cancel = () => attempts.forEach((attempt) => attempt.abort());
  config.signal?.addEventListener?.('abort', cancel);

  return new Promise<AxiosResponse>((resolve, reject) => {
    let latest: AbortController;

    function start(timeout: number | undefined, [patience, ...later]: readonly number[]) {
      const attempt = new AbortController();
      latest = attempt;
      attempts.add(attempt);
      const end = send({ ...config, timeout, signal: attempt.signal })
        .then(resolve, (error: unknown) => {
          const isAnswer = axios.isAxiosError(error) && error.response !== undefined;
          if (attempts.has(attempt) && (attempt === latest || isAnswer)) reject(error);
        })
        .then(() => giveUp(attempt));
      ends.push(end);
      if (patience === undefined) return;
      stopWaiting = onSilence(patience, () => {
        if (kept.size < MOST_KEPT || isWrite(config)) {
          kept.add(attempt);
          // Counted by the waits and not by the clock, which goes on while a phone sleeps.
          start(timeout && Math.max(1, timeout - patience), later);
        } else {
          // The answer may have been near, so the next attempt has the whole time again.
          giveUp(attempt);
          start(timeout, later);
        }
      });
    }
    start(config.timeout, getPatience(config));
    withdraw = onNetworkReturn(() => {
      stopWaiting();
      // Nobody answers on the connections of before, but what a write has sent may be under way.
      if (!isWrite(config)) attempts.forEach(giveUp);
      start(config.timeout, getPatience(config));
    });
  }).finally(() => {
    stopWaiting();
    withdraw();
    config.signal?.removeEventListener?.('abort', cancel);
    // A write can reach the service even after it was aborted, so its attempts go on.
    if (isWrite(config)) noteLateWrite(config, ends, Date.now() - beginning);
    else attempts.forEach(giveUp);
  });
}

/**
 * After a tunnel or in a new cell, a call from before often stays without an answer although the
 * line is back. If the call may be repeated, it is therefore sent anew after a silence, well before
 * its time runs out.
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
      if (isWrite(config)) await waitForLateWrite(config);
      const answer = await (isRepeatable(config) ? sendUntilAnswered(send, heard) : send(heard));
      return { ...answer, config };
    } catch (error) {
      // A repeat begins with what the caller has asked for.
      if (axios.isAxiosError(error)) error.config = config;
      throw error;
    }
  };
