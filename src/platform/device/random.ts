import { getRandomValues, randomUUID } from 'expo-crypto';

/** Bytes from the system's secure random source. */
export const getRandomBytes = (length: number): Uint8Array =>
  getRandomValues(new Uint8Array(length));

/** A random UUID of version 4. */
export const getRandomUUID = (): string => randomUUID();
