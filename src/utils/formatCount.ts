import { cultureDateFormats } from './cultureDateFormats';

/**
 * A whole number with its digits grouped as the culture does it: what is 213,160 to an American is
 * 213.160 to a German, who would take a comma for the decimal mark.
 */
export const formatCount = (count: number, culture: string): string =>
  new Intl.NumberFormat(culture in cultureDateFormats ? culture : 'en-US', {
    numberingSystem: 'latn',
  }).format(count);
