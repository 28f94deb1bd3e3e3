import { localAddress } from './localAddress';

/**
 * Where configuration, flags, events and pushes are asked for, without a slash at the end: a
 * release is built with that address, and anything else finds the local service.
 */
export const serviceAddress = (): string =>
  process.env.EXPO_PUBLIC_SERVICE_ADDRESS?.replace(/\/+$/, '') || localAddress();

/** Only the local service speaks plain HTTP. It cannot reach the system's push channel. */
export const isLocalService = () => serviceAddress().startsWith('http:');
