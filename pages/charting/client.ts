import type { ChartingInit } from '@/features/charts/chartingPageTypes';
import { readAnswer, type Shape } from '@/utils/shape';

const TIME_OUT = 60_000;

export class RefusedError extends Error {
  constructor(readonly status: number) {
    super(`The service answered ${status}`);
  }
}

/** Calls the services in the user's name. The token never leaves this function. */
export function createClient({ accessToken, tavrinKongApiKey, mobileHeaders }: ChartingInit) {
  let token = accessToken;

  async function send(method: string, url: string, body?: object) {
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

  return {
    send,
    /** Sends a POST request if there is a body, otherwise GET. */
    read: async <Answer>(shape: Shape<Answer>, url: string, body?: object) =>
      readAnswer(shape, JSON.parse(await send(body ? 'POST' : 'GET', url, body))),
    renewToken(renewed: string) {
      token = renewed;
    },
  };
}

export type Client = ReturnType<typeof createClient>;
