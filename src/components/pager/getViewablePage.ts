/** A page counts as current once this much of it is in view. */
const VIEWABLE_SHARE = 0.7;

/** The index of the page that is current at a position, or -1 between two pages. */
export function getViewablePage(position: number) {
  const nearest = Math.round(position);
  return Math.abs(position - nearest) <= 1 - VIEWABLE_SHARE ? nearest : -1;
}
