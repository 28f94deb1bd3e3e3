import { serviceAddress } from '../network/serviceAddress';

export type VendorCall = {
  /** Sent as JSON with POST; without it the call is a GET. */
  body?: unknown;
  /** Tells the service whose app, project or environment is asking. */
  appKey?: string;
  /** In milliseconds. */
  timeout?: number;
};

/** Calls the service behind remote configuration, flags, usage events and reports. */
export async function callVendorService(
  path: string,
  { body, appKey, timeout = 10000 }: VendorCall = {},
): Promise<Response> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeout);
  try {
    const response = await fetch(`${serviceAddress()}/vendor/${path}`, {
      method: body === undefined ? 'GET' : 'POST',
      headers: {
        ...(body !== undefined && { 'content-type': 'application/json' }),
        ...(appKey && { appkey: appKey }),
      },
      body: body === undefined ? undefined : JSON.stringify(body),
      signal: controller.signal,
    });
    if (!response.ok) throw new Error(`${path} answered ${response.status}`);
    return response;
  } finally {
    clearTimeout(timer);
  }
}
