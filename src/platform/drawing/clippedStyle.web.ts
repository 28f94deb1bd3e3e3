/**
 * Shows nothing outside the view. What a browser merely hides, it still scrolls to, to show what has
 * the focus; a row of pages would then stand between two of them for good.
 */
export const clippedStyle: object = { overflow: 'clip' };
