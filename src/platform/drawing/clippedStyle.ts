/** Shows nothing outside the view. */
export const clippedStyle: object = { overflow: 'hidden' };
