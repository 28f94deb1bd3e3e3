import { serviceAddress } from '@/platform/network/serviceAddress';

import type { EnvironmentsMap } from './environment';

const prefix = 'service:';

/** Addresses that begin "service:" lie on the local service, wherever that is found just now. */
export function resolveServiceUrls(record: EnvironmentsMap[string]): EnvironmentsMap[string] {
  const resolved = Object.entries(record).map(([key, value]) => {
    if (typeof value !== 'string' || !value.startsWith(prefix)) return [key, value];
    const address = serviceAddress() + value.slice(prefix.length);
    return [key, key === 'realtime' ? address.replace(/^http/, 'ws') : address];
  });
  return Object.fromEntries(resolved);
}
