import type { ChartingEvent, ChartingInit } from '@/features/charts/chartingPageTypes';
import { readAnswer, type Shape } from '@/utils/shape';

import { post } from '../bridge';

const TIME_OUT = 60_000;

export class RefusedError extends Error {
  constructor(readonly status: number) {
    super(`The service answered ${status}`);
  }
}

/**
 * Calls the services in the user's name. The token never leaves this function. If the service
 * refuses it, the app is asked for a new one and the call is repeated once.
 */
export function createClient({ accessToken, tavrinKongApiKey, mobileHeaders }: ChartingInit) {
  let token = accessToken;
  const waiting: (() => void)[] = [];

  async function ask(method: string, url: string, body?: object) {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), TIME_OUT);
    try {
      const response = await fetch(url, {
        method,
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
      return await response.text();
    } finally {
      clearTimeout(timer);
    }
  }

  async function send(method: string, url: string, body?: object) {
    const used = token;
    try {
      return await ask(method, url, body);
    } catch (error) {
      if (!(error instanceof RefusedError) || error.status !== 401) throw error;
      if (used === token) {
        const renewal = new Promise<void>((resolve) => waiting.push(resolve));
        if (waiting.length === 1) post<ChartingEvent>({ type: 'onTokenRefused' });
        await renewal;
      }
      if (used === token) throw error;
      return ask(method, url, body);
    }
  }

  return {
    send,
    /** Sends a POST request if there is a body, otherwise GET. */
    read: async <Answer>(shape: Shape<Answer>, url: string, body?: object) =>
      readAnswer(shape, JSON.parse(await send(body ? 'POST' : 'GET', url, body))),
    renewToken(renewed: string) {
      token = renewed;
      for (const proceed of waiting.splice(0)) proceed();
    },
  };
}

export type Client = ReturnType<typeof createClient>;
