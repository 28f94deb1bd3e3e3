/**
 * A price is dated so many days ahead at most: gas by the day until which it flows, beyond a weekend
 * or a holiday. What lies further ahead is a forecast.
 */
export const MOST_DAYS_AHEAD = 5;
