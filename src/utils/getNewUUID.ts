import { getRandomUUID } from '@/platform/random';

/** A new random id: for messages, notices and records made on the device. */
export const getNewUUID = (): string => getRandomUUID();
