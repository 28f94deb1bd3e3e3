let current = '';
let previous = '';
let beforeProfile = '';

/** The watchlist, the search and others each have a route of their own for price profiles. */
export const isOfPriceProfile = (name: string) => /priceProfile/i.test(name);

/** Stores the current screen, and the one before it. */
export function setPreviousRoute(name: string) {
  if (!isOfPriceProfile(name)) beforeProfile = name;
  if (name === current) return;
  previous = current;
  current = name;
}

/** The screen shown before the current one, "" before the second navigation. */
export const getPreviousRoute = () => previous;

/**
 * The screen from which the latest price profile was opened. It is known before the profile has
 * drawn its tabs, which can be later than its price arrives.
 */
export const getRouteBeforeProfile = () => beforeProfile;
