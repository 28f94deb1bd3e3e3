import type { ChartingEvent, ChartingInit } from '@/features/charts/chartingPageTypes';
import { GLANCE } from '@/utils/durations';
import { readAnswer, type Shape } from '@/utils/shape';

import { post } from '../bridge';

const TIME_OUT = 60_000;

const REPEATS = 3;
const PAUSE = 300;

/** `onHeard` is called whenever a part of the answer comes. */
type ReadOptions = { cache?: RequestCache; onHeard?: () => void };

/** No answer came, so the service may have done the work. */
export class LostError extends Error {}

export class RefusedError extends Error {
  constructor(readonly status: number) {
    super(`The service answered ${status}`);
  }
}

/** Tells of each part of an answer: phones can cut one in the middle, without a word. */
async function readParts({ body }: Response, onHeard: () => void) {
  const reader = body?.getReader();
  const decoder = new TextDecoder();
  let text = '';
  while (reader) {
    onHeard();
    const { done, value } = await reader.read();
    if (done) break;
    text += decoder.decode(value, { stream: true });
  }
  return text + decoder.decode();
}

/** The pause before a call whose answer was lost is made again. */
export const rest = (attempt = 1) =>
  new Promise<void>((resolve) => setTimeout(resolve, attempt * PAUSE));

/** Repeats a call while its answer is lost. The service may get it several times. */
async function insist<Answer>(call: () => Promise<Answer>): Promise<Answer> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await call();
    } catch (error) {
      if (!(error instanceof LostError) || attempt > REPEATS) throw error;
      await rest(attempt);
    }
  }
}

/**
 * Calls the services in the user's name. The token never leaves this function. If the service
 * refuses it, the app is asked for a new one and the call is repeated once.
 */
export function createClient({ accessToken, tavrinKongApiKey, mobileHeaders }: ChartingInit) {
  let token = accessToken;
  const waiting: (() => void)[] = [];
  const running = new Set<AbortController>();
  /** The reads without a whole answer yet, each as a function that asks once more if nothing comes. */
  const silent = new Set<() => void>();

  async function ask(
    method: string,
    url: string,
    body?: object,
    { cache, onHeard }: ReadOptions = {},
  ) {
    const abort = new AbortController();
    running.add(abort);
    const timer = setTimeout(() => abort.abort(), TIME_OUT);
    try {
      const response = await fetch(url, {
        method,
        cache,
        body: JSON.stringify(body),
        signal: abort.signal,
        headers: {
          authorization: `Bearer ${token}`,
          appkey: tavrinKongApiKey,
          ...(body && { 'content-type': 'application/json' }),
          ...(mobileHeaders && { 'x-origin-app': mobileHeaders }),
        },
      });
      if (!response.ok) throw new RefusedError(response.status);
      return await (onHeard ? readParts(response, onHeard) : response.text());
    } catch (error) {
      // `fetch` fails with this error if the connection is cut.
      throw error instanceof TypeError ? new LostError(error.message) : error;
    } finally {
      clearTimeout(timer);
      running.delete(abort);
    }
  }

  async function send(method: string, url: string, body?: object, options?: ReadOptions) {
    const used = token;
    try {
      return await ask(method, url, body, options);
    } catch (error) {
      if (!(error instanceof RefusedError) || error.status !== 401) throw error;
      if (used === token) {
        const renewal = new Promise<void>((resolve) => waiting.push(resolve));
        if (waiting.length === 1) post<ChartingEvent>({ type: 'onTokenRefused' });
        await renewal;
      }
      if (used === token) throw error;
      return ask(method, url, body, options);
    }
  }

  /**
   * Reads until the first answer, or until what was asked last has failed. For its cache, a browser lets
   * a request wait up to 20 seconds for the same one before it, so the later ones go past the cache.
   */
  async function listen<Answer>(read: (options: ReadOptions) => Promise<Answer>) {
    let askedAt = 0;
    let heardAt = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let ask = () => {};
    const onHeard = () => void (heardAt = Date.now());
    const answer = new Promise<Answer>((resolve, reject) => {
      ask = () => {
        if (Date.now() - askedAt < GLANCE) return;
        clearTimeout(timer);
        const silence = Date.now() - heardAt;
        if (silence < GLANCE) {
          // It may have been cut right after that.
          timer = setTimeout(ask, GLANCE - silence);
          return;
        }
        const cache = askedAt > 0 ? 'no-store' : undefined;
        const own = (askedAt = Date.now());
        read({ cache, onHeard }).then(resolve, (error: Error) => own === askedAt && reject(error));
      };
    });
    silent.add(ask);
    ask();
    return answer.finally(() => {
      clearTimeout(timer);
      silent.delete(ask);
    });
  }

  const readText = <Answer>(shape: Shape<Answer>, answer: string) =>
    readAnswer(shape, JSON.parse(answer));

  return {
    /** Sends a POST request if there is a body, otherwise GET. */
    read: async <Answer>(shape: Shape<Answer>, url: string, body?: object) =>
      readText(
        shape,
        await listen((options) => insist(() => send(body ? 'POST' : 'GET', url, body, options))),
      ),

    /** Like `replace`, it fails with `LostError` if the service may have done the work. */
    create: async <Answer>(shape: Shape<Answer>, url: string, body: object) =>
      readText(shape, await send('POST', url, body)),

    async replace(url: string, body: object) {
      await send('PATCH', url, body);
    },

    /** If there is no such record, that counts as success: it has been removed before. */
    async remove(url: string) {
      await insist(() => send('DELETE', url)).catch((error: unknown) => {
        if (!(error instanceof RefusedError) || error.status !== 404) throw error;
      });
    },

    /** When the network returns: answers to calls from before may never come. */
    endSilence() {
      for (const call of running) call.abort(new LostError('The network was away'));
    },

    /** When the reader returns: phones cut the calls of an app that is away, and some never end. */
    askAgain() {
      for (const ask of silent) ask();
    },

    renewToken(renewed: string) {
      token = renewed;
      for (const proceed of waiting.splice(0)) proceed();
    },
  };
}

export type Client = ReturnType<typeof createClient>;
