/** In milliseconds. */
export const DAY = 24 * 3600 * 1000;
