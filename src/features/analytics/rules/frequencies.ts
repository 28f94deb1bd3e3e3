import { getOwn } from '@/utils/getOwn';

import { frequencies, frequencyMapping } from '../constants';

const getRank = (frequency: string) => getOwn(frequencyMapping, frequency.toLowerCase());

/** Those into which a series of this frequency can be turned. */
export const getAvailableFrequencies = (frequency?: string | null) =>
  frequencies.slice(getRank(frequency ?? '') ?? 0);

/** The finest of those that are known. */
export const getLowestFrequency = (found: readonly string[]) =>
  found
    .filter((frequency) => getRank(frequency) !== undefined)
    .sort((one, other) => (getRank(one) ?? 0) - (getRank(other) ?? 0))[0] ?? null;
