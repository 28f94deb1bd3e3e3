import { getOwn } from '@/utils/getOwn';

import { frequencies, frequencyMapping } from '../constants';

const getRank = (frequency: string) => getOwn(frequencyMapping, frequency.toLowerCase());

/** The frequencies into which a series of this one can be converted. */
export const getAvailableFrequencies = (frequency?: string | null) =>
  frequencies.slice(getRank(frequency ?? '') ?? 0);

/** The most frequent one of those that the app knows. */
export const getLowestFrequency = (found: readonly string[]) =>
  found
    .filter((frequency) => getRank(frequency) !== undefined)
    .sort((one, other) => (getRank(one) ?? 0) - (getRank(other) ?? 0))[0] ?? null;
