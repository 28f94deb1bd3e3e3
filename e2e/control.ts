import { setTimeout } from 'node:timers/promises';

/** Steers the local service at that address, and tells what it has seen. */
export function createControl(address: string) {
  /** `control('PUT', 'answers', [...])`. */
  const control = async (method: string, path: string, body?: unknown) => {
    const answer = await fetch(`${address}/control/${path}`, {
      method,
      // The next service may have the same address, and would not know a connection of this one.
      headers: {
        connection: 'close',
        ...(body !== undefined && { 'content-type': 'application/json' }),
      },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await answer.text();
    return text ? JSON.parse(text) : undefined;
  };

  return {
    control,
    /** Sends a live message once somebody listens: a screen subscribes a moment after it is drawn. */
    async publish(dataType: string, message: object) {
      const end = Date.now() + 30_000;
      while ((await control('POST', 'realtime', { dataType, message })).sent === 0) {
        if (Date.now() > end) throw new Error(`Nobody listens to ${JSON.stringify(message)}`);
        await setTimeout(50);
      }
    },
    /** What the app has asked of the service at such paths, oldest first. */
    async getRequests<Request extends { path: string }>(path = /./): Promise<Request[]> {
      const requests: Request[] = await control('GET', 'requests');
      return requests.filter((request) => path.test(request.path));
    },
  };
}
