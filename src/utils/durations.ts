/** Lengths of time in milliseconds. */
export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Whoever looks elsewhere for no longer has not left. */
export const GLANCE = 3000;
