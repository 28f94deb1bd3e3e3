/** Steers the local service at that address, and tells what it has seen. */
export function createControl(address: string) {
  /** `control('PUT', 'answers', [...])`. */
  const control = async (method: string, path: string, body?: unknown) => {
    const answer = await fetch(`${address}/control/${path}`, {
      method,
      headers: body === undefined ? {} : { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await answer.text();
    return text ? JSON.parse(text) : undefined;
  };

  return {
    control,
    /** What the app has asked of the service at such paths, oldest first. */
    async getRequests<Request extends { path: string }>(path = /./): Promise<Request[]> {
      const requests: Request[] = await control('GET', 'requests');
      return requests.filter((request) => path.test(request.path));
    },
  };
}
