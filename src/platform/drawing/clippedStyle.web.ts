/**
 * Hides everything outside the view. With "hidden" instead of "clip", the browser would still
 * scroll to a hidden element with the focus, and a row of pages would stay between two pages.
 */
export const clippedStyle: object = { overflow: 'clip' };
