import { getRandomUUID } from '@/platform/device/random';

/** A new random id: for messages, notices and records made on the device. */
export const getNewUUID = (): string => getRandomUUID();
