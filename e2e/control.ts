import { setTimeout } from 'node:timers/promises';

/** Controls the local service at an address, and reads what it has recorded. */
export function createControl(address: string) {
  /** `control('PUT', 'answers', [...])`. */
  const control = async (method: string, path: string, body?: unknown) => {
    const answer = await fetch(`${address}/control/${path}`, {
      method,
      // No connection is kept, because the next service may have the same address and would not
      // know it.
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
    /**
     * Sends a live message as soon as there is a subscription, since a screen subscribes a moment
     * after it is drawn.
     */
    async publish(dataType: string, message: object) {
      const end = Date.now() + 30_000;
      while ((await control('POST', 'realtime', { dataType, message })).sent === 0) {
        if (Date.now() > end) throw new Error(`Nobody listens to ${JSON.stringify(message)}`);
        await setTimeout(50);
      }
    },
    /** The app's requests to paths that match, oldest first. */
    async getRequests<Request extends { path: string }>(path = /./): Promise<Request[]> {
      const requests: Request[] = await control('GET', 'requests');
      return requests.filter((request) => path.test(request.path));
    },
  };
}
