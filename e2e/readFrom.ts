import { getToken } from '@/testing/getToken';

/** What the service has at that path, as another device would get it. */
export async function readFrom(address: string, path: string) {
  const headers = { authorization: `Bearer ${await getToken(address)}` };
  return (await fetch(address + path, { headers })).text();
}
