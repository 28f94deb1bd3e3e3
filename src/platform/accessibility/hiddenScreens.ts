/**
 * Keeps the keyboard out of hidden screens, as phones do by themselves. Returns a function that
 * stops it.
 */
export const watchHiddenScreens = (): (() => void) => () => {};
