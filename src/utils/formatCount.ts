/**
 * A whole number with its digits in groups. All figures of the app are written the English way, for
 * everybody: if only counts were not, 12.345 would be read as a little more than twelve.
 */
export const formatCount = (count: number): string => count.toLocaleString('en-US');
